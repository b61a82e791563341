/** What the player did, kept across visits: the newest 500 entries. */
import { localStore } from '../kit/storage';

interface Operation {
  t: number;
  op: string;
  [field: string]: unknown;
}

const KEY = 'yc_ps_oplog';
const MOST = 500;

function stored(): Operation[] {
  try {
    const list: unknown = JSON.parse(localStore.read(KEY) ?? '[]');
    return Array.isArray(list) ? list.slice(-MOST) : [];
  } catch {
    return []; // a damaged log is replaced by the next save
  }
}

export type OperationLog = ReturnType<typeof createOperationLog>;

export function createOperationLog() {
  let entries = stored();
  const save = () => localStore.write(KEY, JSON.stringify(entries));
  return {
    add(op: string, data: Record<string, unknown> = {}): void {
      entries = [...entries, { t: Date.now(), op, ...data }].slice(-MOST);
      save();
    },
    newest: (n: number): Operation[] => entries.slice(-n),
    clear(): void {
      entries = [];
      save();
    },
  };
}
