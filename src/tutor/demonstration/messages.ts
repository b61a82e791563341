/** What a request for a demonstration sends to the AI. */
import type { ChatMessage } from '../../ai/access/contract';
import type { Demonstration } from '../canvas/player';
import type { ConversationEntry } from '../conversation';
import { dispatcherRules } from './protocol';

interface Subject {
  question: string;
  /** empty while there is none */
  answer: string;
}

const latestQuestion = (entries: readonly ConversationEntry[]): string =>
  entries.findLast(entry => entry.role === 'user')?.content ?? '';

/** The latest answer with its question; before the first answer, what the user has typed or asked. */
export function subjectOf(entries: readonly ConversationEntry[], typed: string): Subject {
  const answered = entries.findLastIndex(entry => entry.role === 'assistant');
  if (answered < 0) return { question: typed || latestQuestion(entries), answer: '' };
  return { question: latestQuestion(entries.slice(0, answered)), answer: entries[answered].content };
}

/** `shown` is on the canvas already: the user may want it changed. `fault` is why the last answer couldn't be drawn. */
export function demonstrationMessages(
  { question, answer }: Subject,
  context: string,
  shown: Demonstration | undefined,
  fault: string,
): ChatMessage[] {
  const onCanvas = shown ? `\n画布上现在的图(提问若是要修改它,就在它上面改):${JSON.stringify(shown)}` : '';
  const again = fault ? `\n你上一次的回答没能画出来:${fault}` : '';
  return [
    { role: 'system', content: dispatcherRules(window.YC_TEMPLATES?.manifest ?? []) },
    {
      role: 'user',
      content: `最近提问:${question}\nAI 回答:${answer || '(无)'}\n${context}${onCanvas}${again}`,
    },
  ];
}

/** Tells the tutor what the student sees moving. */
export const shownLine = (shown: Demonstration | undefined): string =>
  shown
    ? `画布上正在播放动态演示「${shown.caption || (shown.mode === 'template' && shown.template) || '示意图'}」。学生说"慢一点""再画一条"这类话时,指的多半是这幅图:请他再点一次「🎬 动态演示」,图会按他的话修改。`
    : '';
