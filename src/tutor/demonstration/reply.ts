/** What the AI answers when it is asked for a demonstration. */
import { readAiJsonSoFar } from '../../kit/ai-json';
import { isRecord } from '../../kit/kinds-of-value';
import type { Demonstration } from '../canvas/player';

export interface Reply {
  /** `none`: there is nothing to show */
  choice: Demonstration | { mode: 'none'; reason: string };
  /** false: the AI had to stop in the middle */
  isWhole: boolean;
}

const trimmedText = (value: unknown): string => String(value ?? '').trim();

/** An error says in the user's words what is wrong. */
export function readReply(text: string): Reply {
  const { value, isWhole } = readAiJsonSoFar(text);
  return { choice: choiceOf(isRecord(value) ? value : {}), isWhole };
}

function choiceOf(reply: Record<string, unknown>): Reply['choice'] {
  const { mode, template, params, caption, reason, anim, defs, objects } = reply;
  if (mode === 'none') return { mode, reason: trimmedText(reason) };
  if (mode === 'scene') {
    const scene = reply.scene ?? (objects && { anim, defs, objects }); // an AI may forget the braces around it
    return { mode, scene, caption: trimmedText(caption) };
  }
  if (mode === 'template' && template) {
    return { mode, template: trimmedText(template), params, caption: trimmedText(caption) };
  }
  throw new Error('AI 调度格式异常');
}
