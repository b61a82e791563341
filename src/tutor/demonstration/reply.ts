/** What the AI answers when it is asked for a demonstration. */
import { readAiJson } from '../../kit/ai-json';
import { isRecord } from '../../kit/kinds-of-value';
import type { Demonstration } from '../canvas/player';

/** `none`: there is nothing to show. */
export type Reply = Demonstration | { mode: 'none'; reason: string };

const trimmedText = (value: unknown): string => String(value ?? '').trim();

/** An error says in the user's words what is wrong. */
export function readReply(text: string): Reply {
  const reply = readAiJson(text);
  const { mode, template, params, scene, caption, reason } = isRecord(reply) ? reply : {};
  if (mode === 'none') return { mode, reason: trimmedText(reason) };
  if (mode === 'scene') return { mode, scene, caption: trimmedText(caption) };
  if (mode === 'template' && template) {
    return { mode, template: trimmedText(template), params, caption: trimmedText(caption) };
  }
  throw new Error('AI 调度格式异常');
}
