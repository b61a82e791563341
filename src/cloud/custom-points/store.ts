/**
 * The user's own points in the browser's storage: one key a point, so that windows and subjects never
 * overwrite each other's points. Nothing here changes a record that it didn't write.
 */

import { isRecord } from '../../kit/kinds-of-value';
import type { SubjectCode } from '../../kit/knowledge';
import { localStore } from '../../kit/storage';
import type { CustomPoint, StoredRecord } from './record';

const CUSTOM_PREFIX = 'yc_custom_point_v2:';
/** one list for all subjects, from earlier versions; only read */
const LEGACY_KEY = 'yc_custom_points_v1';

function parsed(text: string | null): unknown {
  try {
    return text === null ? undefined : JSON.parse(text);
  } catch {
    return undefined; // a damaged record stays in storage and hides no other
  }
}

/** All stored records of all subjects; a point's own key wins over the old list. */
export function readStoredRecords(): StoredRecord[] {
  const records = new Map<string, StoredRecord>();
  const legacy = parsed(localStore.read(LEGACY_KEY));
  for (const record of Array.isArray(legacy) ? legacy : []) {
    if (isRecord(record) && typeof record.id === 'string')
      records.set(`${record.subject || ''}:${record.id}`, record);
  }
  for (const key of localStore.keys().filter(name => name.startsWith(CUSTOM_PREFIX))) {
    const record = parsed(localStore.read(key));
    if (isRecord(record) && typeof record.id === 'string' && typeof record.subject === 'string') {
      records.set(`${record.subject}:${record.id}`, record);
    }
  }
  return [...records.values()];
}

/** False when the browser refused to store the point. */
export function storePoint(point: CustomPoint, subject: SubjectCode): boolean {
  const { id, name, board, importance, core, keywords, content, links, customColor } = point;
  const record = { id, name, board, subject, importance, core, keywords, content, links, customColor };
  return localStore.write(`${CUSTOM_PREFIX}${subject}:${id}`, JSON.stringify(record));
}

export function removeAllStoredPoints(): void {
  localStore.remove(LEGACY_KEY);
  for (const key of localStore.keys()) if (key.startsWith(CUSTOM_PREFIX)) localStore.remove(key);
}
