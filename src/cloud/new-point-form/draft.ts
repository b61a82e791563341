import { isRecord } from '../../kit/kinds-of-value';
import { sessionStore } from '../../kit/storage';
import type { RelatedPoints } from './related-points';

/** The board stands before the colour, which follows it. */
const KEPT = ['nnBoard', 'nnColor', 'nnName', 'nnImp', 'nnKeys', 'nnContent'];

interface Draft {
  fields: Record<string, string>;
  links: string[];
}

/** Nothing where there is none, or a damaged one. */
function readDraft(key: string): Draft | null {
  try {
    const draft = JSON.parse(sessionStore.read(key) ?? 'null');
    return isRecord(draft?.fields) && Array.isArray(draft.links) ? draft : null;
  } catch {
    return null;
  }
}

type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;

/** A half-written point outlives a reload and a visit to other pages and subjects, as long as its tab lives. */
export function keepDraft(form: HTMLElement, subject: string, related: RelatedPoints): void {
  const key = `yc_new_point:${subject}`;
  const fields = KEPT.map(id => form.querySelector<Field>(`#${id}`)!);
  const keep = () => {
    const values = fields.map(field => [field.id, field.value]);
    const draft: Draft = { fields: Object.fromEntries(values), links: related.ids() };
    sessionStore.write(key, JSON.stringify(draft));
  };

  const draft = readDraft(key);
  if (draft) {
    for (const field of fields) {
      if (field.value === draft.fields[field.id]) continue;
      field.value = draft.fields[field.id];
      for (const type of ['input', 'change']) field.dispatchEvent(new Event(type, { bubbles: true }));
    }
    draft.links.forEach(related.pick);
  }
  // a press picks related points, and a click colours
  for (const type of ['input', 'change', 'mousedown', 'click']) form.addEventListener(type, keep);
}
