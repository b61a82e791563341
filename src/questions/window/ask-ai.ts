import type { AiResult, ChatMessage } from '../../ai/access/contract';
import { chosenModel } from '../../kit/ai-choice';

const DEFAULT_TOKENS = 4000;
/** low, so that fewer numbers, years and paper names are made up */
const TEMPERATURE = 0.25;

/** Asks for a JSON answer; the messages must say so too. Never fails. */
export async function dsAsk(messages: ChatMessage[], key: string, maxTokens?: number): Promise<AiResult> {
  if (!window.YCAi?.request) return { ok: false, err: 'AI 调用层未加载(js/ainet.js 缺失)' };
  return window.YCAi.request({
    key,
    json: true,
    ...chosenModel(),
    messages,
    max_tokens: maxTokens || DEFAULT_TOKENS,
    temperature: TEMPERATURE,
  });
}
