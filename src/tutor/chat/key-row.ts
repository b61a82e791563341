/** The row in which the user types the key for the AI service. The key is never shown again. */
import { AI_KEY } from '../../kit/ai-choice';
import { isForInputMethod } from '../../kit/input/input-method';
import { isSecondPress } from '../../kit/input/same-press';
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

  function save(): void {
    const key = keyInput.value.trim();
    if (key && !localStore.write(AI_KEY, key)) {
      bubbles.add('err', '浏览器没能保存 API Key(本地存储已满或不可用)。');
      return;
    }
    keyInput.value = '';
    keyRow.hidden = true;
    bubbles.clearHints();
    askField.focus();
  }

  /** when Enter below the question has brought the row */
  let askedAt = Number.NEGATIVE_INFINITY;
  keyRow.addEventListener('submit', event => {
    event.preventDefault();
    save();
  });
  keyInput.addEventListener('keydown', event => {
    if (event.key !== 'Enter' || isForInputMethod(event)) return;
    event.preventDefault(); // the row would be submitted as well
    if (keyInput.value || !isSecondPress(event, askedAt)) save();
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
