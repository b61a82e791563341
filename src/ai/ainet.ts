/** `YCAi`: the one door through which every AI request of the pages goes. */
import { hostChannel } from '../kit/host';
import type { AiAccess } from '../page';
import { type AiRequestOptions, type AiResult, failure, type HostSender } from './access/contract';
import { requestHost, requestNative, requestProxy } from './access/routes';

function isNativeShell(): boolean {
  try {
    const shell = window.PhoneShell;
    if (!shell) return false;
    if (typeof shell.isNative === 'function') return Boolean(shell.isNative());
    return Boolean(shell.platform) && shell.platform !== 'web';
  } catch {
    return false; // a shell that fails its own test isn't one to rely on
  }
}

const hasHost = hostChannel() !== undefined;
const isNative = !hasHost && isNativeShell();
const mode = hasHost ? 'host' : isNative ? 'native' : 'proxy';

const DESCRIPTIONS = {
  host: '模式A·桌面宿主代发',
  native: '模式B·手机壳直连 AI 服务',
  proxy: '模式C·本地代理 POST /api/ds',
};

let hostSender: HostSender | undefined;

async function request(options: AiRequestOptions = {}): Promise<AiResult> {
  const asked = options ?? {};
  if (!asked.messages?.length) return failure('内部错误:请求缺少 messages');
  if (!asked.key) return failure('未设置 DeepSeek API Key(请在页面里填入后保存)');
  if (mode === 'host') return requestHost(asked, hostSender);
  return mode === 'native' ? requestNative(asked) : requestProxy(asked);
}

const access: AiAccess = {
  mode,
  hasHost,
  isNative,
  setHostSender(sender) {
    if (typeof sender === 'function') hostSender = sender;
  },
  request,
  describe: () => DESCRIPTIONS[mode],
};

window.YCAi = access;
