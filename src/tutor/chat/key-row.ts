/** The row in which the user types the key for the AI service. The key is never shown again. */
import { AI_KEY } from '../../kit/ai-choice';
import { SAME_PRESS } from '../../kit/input/same-press';
import { localStore } from '../../kit/storage';
import type { Bubbles } from '../bubbles';
import type { PanelElements } from '../elements';

const MISSING = '尚未设置 DeepSeek API Key:请在下方输入框填写 sk-… 并点「保存」(与拓题共用,仅存本机)。';

export interface KeyRow {
  show(): void;
  /** shows it because no key is stored */
  askForKey(): void;
}

export function createKeyRow({ keyRow, keyInput, askField }: PanelElements, bubbles: Bubbles): KeyRow {
  const show = () => {
    keyRow.hidden = false;
  };

  let askedAt = Number.NEGATIVE_INFINITY;
  keyRow.addEventListener('submit', event => {
    event.preventDefault();
    const key = keyInput.value.trim();
    if (!key && event.timeStamp - askedAt < SAME_PRESS) return; // Enter was pressed twice below the question
    if (key && !localStore.write(AI_KEY, key)) {
      bubbles.add('err', '浏览器没能保存 API Key(本地存储已满或不可用)。');
      return;
    }
    keyInput.value = '';
    keyRow.hidden = true;
    bubbles.clearHints();
    askField.focus();
  });

  return {
    show,
    askForKey() {
      show();
      bubbles.hint(MISSING);
      keyInput.focus();
      askedAt = performance.now();
    },
  };
}
