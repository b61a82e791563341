/** The user's key for the AI service: it stays in this browser, and none of it is ever shown. */
import { AI_KEY, storedKey } from '../../kit/ai-choice';
import type { HostRequest } from '../../kit/host-requests';
import { isSecondPress } from '../../kit/input/same-press';
import { localStore } from '../../kit/storage';
import { forgetBatch } from '../last-batch';
import { elements } from './elements';
import { setStatus, tag } from './notices';

const EMPTY_FIELD = 'sk-…(保存在本机,用于 AI 联网出题)';
const KEY_STORED = '(已保存,输入新值可替换)';

const showPlaceholder = (hasKey: boolean) => {
  elements.keyInput.placeholder = hasKey ? KEY_STORED : EMPTY_FIELD;
};

/** Shows whether a key is stored, and returns it. */
export function keyState(): string {
  const key = storedKey();
  elements.keyState.textContent = key ? '已保存 ✓' : '未设置 — AI 出题需 Key';
  elements.keyState.className = key ? 'ok' : 'bad';
  return key;
}

function saveKey(): void {
  const key = elements.keyInput.value.trim();
  if (!localStore.write(AI_KEY, key)) {
    setStatus('保存失败:浏览器不允许本页存储数据', 'err');
    return; // the typed key stays in its field
  }
  elements.keyInput.value = '';
  keyState();
  showPlaceholder(Boolean(key));
  setStatus(key ? 'Key 已保存于本机。' : '已清除本机保存的 Key。');
}

const WIPED = 'API 已一键清除:本机 Key 与运行记录均已删除,不留记录。';

/** Removes the key first, whatever the host then answers about its run logs. */
async function wipe(request: HostRequest | undefined): Promise<boolean> {
  const hadKey = Boolean(storedKey());
  localStore.remove(AI_KEY);
  forgetBatch();
  elements.keyInput.value = '';
  keyState();
  showPlaceholder(false);

  const report = (failure: string, note = ''): boolean => {
    if (failure) setStatus(`清除失败:${failure}`, 'err');
    else setStatus(WIPED + note);
    tag(failure ? 'wipe-err' : 'wiped');
    return !failure;
  };
  if (!request) return report('', '(网页版无法清理宿主日志)');
  try {
    const reply = await request({ kind: 'wipe', hadKey });
    if (reply._timeout) return report('超时');
    return report(reply.ok ? '' : reply.err || '未知错误');
  } catch {
    return report('无法连接桌面宿主');
  }
}

/** `request`: only with a desktop host */
export function setUpKeyForm(request: HostRequest | undefined): void {
  elements.keyForm.addEventListener('submit', event => {
    event.preventDefault();
    saveKey();
  });
  // a second press, also of Enter, would forget the key that the first has saved
  let pressedAt = Number.NEGATIVE_INFINITY;
  elements.saveKey.addEventListener('click', event => {
    if (!elements.keyInput.value && isSecondPress(event, pressedAt)) event.preventDefault();
    pressedAt = event.timeStamp;
  });
  elements.keyInput.addEventListener('keydown', ({ key }) => {
    if (key !== 'Enter') pressedAt = Number.NEGATIVE_INFINITY; // the next press means what has been typed
  });
  window.__apiClear = () => wipe(request);
  elements.clearKey.addEventListener('click', () => void window.__apiClear!());
  showPlaceholder(Boolean(keyState()));
}
