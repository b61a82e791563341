/** The AI service, asked with the user's own key. */
import type { AiRequestOptions, ChatMessage } from '../../ai/access/contract';
import { chosenModel, type ModelChoice, storedKey } from '../../kit/ai-choice';
import type { Bubbles } from '../bubbles';
import type { KeyRow } from './key-row';

type AskOptions = Pick<AiRequestOptions, 'json' | 'max_tokens' | 'temperature'> & {
  /** instead of the stored choice */
  model?: ModelChoice;
};

export interface Ai {
  /** false where no key is stored: the user is then asked for it */
  ensureKey(): boolean;
  /** the answer's text; a failure carries a reason that the user can read */
  ask(messages: ChatMessage[], options?: AskOptions): Promise<string>;
}

/** An answer that reached its limit ends with its last whole paragraph: half a formula can't be set. */
const cutOff = (text: string): string =>
  `${text.slice(0, text.lastIndexOf('\n\n') + 1 || undefined)}\n(回答太长,到这里被截断了。想接着看,请说「继续」。)`;

const isAboutKey = (reason: string): boolean => /401|api key/i.test(reason);

export function createAi(keyRow: KeyRow, bubbles: Bubbles): Ai {
  async function answer(messages: ChatMessage[], options: AskOptions): Promise<string> {
    if (!window.YCAi?.request) throw new Error('AI 调用层未加载(js/ainet 缺失)');
    const { model = chosenModel(), json = false, max_tokens = 2400, temperature = 0.3 } = options;
    const key = storedKey(); // read anew: another window may have changed it
    const result = await window.YCAi.request({ key, json, ...model, messages, max_tokens, temperature });
    if (result.ok)
      return !json && result.finish_reason === 'length' ? cutOff(result.content) : result.content;
    if (isAboutKey(result.err)) keyRow.show();
    throw new Error(result.err || 'AI 请求失败');
  }

  return {
    ensureKey() {
      if (storedKey()) return true;
      keyRow.askForKey();
      return false;
    },
    ask: (messages, options = {}) => bubbles.during(answer(messages, options)),
  };
}
