import { readAiJson } from '../../kit/ai-json';
import type { Question } from '../contract';

/** The questions of a reply, alone or in an object. Fails without them. */
export function parseAI(text: string | null | undefined): Question[] {
  const reply = readAiJson(String(text ?? '')) as Question[] | { questions?: unknown };
  const questions = Array.isArray(reply) ? reply : reply.questions;
  if (!Array.isArray(questions)) throw new Error('no list of questions in the reply');
  return questions;
}
