import type { Question } from '../contract';

/** The questions of a reply, unchanged; text around the JSON object doesn't matter. Fails without them. */
export function parseAI(text: string | null | undefined): Question[] {
  const reply = String(text ?? '');
  const start = reply.indexOf('{');
  const end = reply.lastIndexOf('}');
  if (start < 0 || end < start) throw new Error('no JSON object in the reply');
  const parsed = JSON.parse(reply.slice(start, end + 1)) as { questions?: unknown };
  if (!Array.isArray(parsed.questions)) throw new Error('no list of questions in the reply');
  return parsed.questions;
}
