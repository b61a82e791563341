/** Asks for the user's key of the AI service when none is stored. The key is never shown again. */
import { AI_KEY } from '../../kit/ai-choice';
import { localStore } from '../../kit/storage';
import type { PanelElements } from '../elements';
import type { Bubbles } from './bubbles';

const MISSING = '尚未设置 DeepSeek API Key:请在下方输入框填写 sk-… 并点「保存」(与拓题共用,仅存本机)。';

/** Whether the service has refused the stored key: the user then needs the row to type another. */
export const isKeyRefused = (reason: string): boolean => /401|api key/i.test(reason);

/** Returns what shows the row. */
export function wireKeyRow({ keyRow, keyInput, ask }: PanelElements, bubbles: Bubbles): () => void {
  keyRow.addEventListener('submit', event => {
    event.preventDefault();
    const key = keyInput.value.trim();
    if (key && !localStore.write(AI_KEY, key)) {
      bubbles.add('err', '浏览器没能保存 API Key(本地存储已满或不可用)。');
      return;
    }
    keyInput.value = '';
    keyRow.hidden = true;
    bubbles.clearHints();
    ask.focus();
  });
  return () => {
    keyRow.hidden = false;
    if (!bubbles.endsInHint()) bubbles.add('err', MISSING, true);
    keyInput.focus();
  };
}
