import type { AiRequestOptions, ChatMessage } from '../../ai/access/contract';
import { chosenModel, type ModelChoice } from '../../kit/ai-choice';

type AskOptions = Pick<AiRequestOptions, 'json' | 'max_tokens' | 'temperature'> & {
  /** instead of the stored choice */
  model?: ModelChoice;
};

/** The answer's text; a failure carries a reason that the user can read. */
export async function askAi(messages: ChatMessage[], key: string, options: AskOptions = {}): Promise<string> {
  if (!window.YCAi?.request) throw new Error('AI 调用层未加载(js/ainet 缺失)');
  const { model = chosenModel(), json, max_tokens = 2400, temperature = 0.3 } = options;
  const result = await window.YCAi.request({ key, json, ...model, messages, max_tokens, temperature });
  if (!result.ok) throw new Error(result.err || 'AI 请求失败');
  return result.content;
}
