/** ⤢ hands the conversation of the floating panel over to a window of its own. */
import type { Bubbles } from '../bubbles';
import type { Conversation } from '../conversation';
import { onClick, type PanelElements } from '../elements';
import { logToHost } from '../host-log';
import { forgetHandover, handOver } from './handover';
import { openOwnWindow } from './own-window';

const NOT_STORED =
  '⚠ 对话内容过大,独立窗口里只带过去文字部分(图片不迁移),但这次连文字也没能写进浏览器本地存储(配额已满或本地存储不可用)—— 新窗口会是空会话,请留在本窗继续。';
const REFUSED = '浏览器拦截了新窗口';

/** ms in which the new window has read its record; what is left then is removed */
const READ_WITHIN = 8000;

/** `stay` keeps the conversation in this window, where no other can be opened. */
export function wireDetach(
  { context }: PanelElements,
  conversation: Conversation,
  bubbles: Bubbles,
  stay: () => void,
): void {
  let cleaning: ReturnType<typeof setTimeout> | undefined;

  onClick('xwDetach', () => {
    clearTimeout(cleaning);
    const { count, withPicture, isStored } = handOver(conversation, context.textContent);
    if (!isStored) bubbles.add('err', NOT_STORED);
    logToHost(`DETACH:conv=${count} imgDropped=${withPicture} store=${isStored ? 'ok' : 'FAIL'}`);
    try {
      if (!openOwnWindow()) throw new Error(REFUSED);
      cleaning = setTimeout(forgetHandover, READ_WITHIN);
    } catch (fault) {
      forgetHandover();
      stay();
      bubbles.add('err', `无法打开独立窗口:${(fault as Error).message || '未知错误'}`);
    }
  });
  window.addEventListener('pagehide', forgetHandover);
}
