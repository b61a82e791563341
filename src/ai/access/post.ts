import { type AiRequestOptions, chatCompletionBody } from './contract';

const TIMEOUT_MS = 60000;

/** What a browser can't send with a request; it comes along when a key is pasted with a blank or a comma of Chinese text. */
const UNSENDABLE = /[^\x20-\x7E]/;

function faultText(fault: unknown, timeout: number): string {
  const { name = '', message = '' } = (fault ?? {}) as { name?: string; message?: string };
  if (name === 'AbortError' || /abort/i.test(message)) {
    return `AI 请求超时(${Math.round(timeout / 1000)} 秒无响应),请检查网络后重试`;
  }
  return `网络请求失败:${message || '未知错误'}`;
}

/**
 * Posts a chat request. The time-out ends with the reply's head: a long answer may take its time.
 * Throws a readable reason when no reply comes.
 */
export async function postChat(
  address: string,
  options: AiRequestOptions,
  headers: Record<string, string> = {},
): Promise<Response> {
  if (UNSENDABLE.test(options.key!)) {
    throw new Error('API Key 含有多余的字符(如中文标点),请重新粘贴后保存');
  }
  const timeout = options.timeout || TIMEOUT_MS;
  const abort = typeof AbortController === 'function' ? new AbortController() : undefined;
  const timer = abort && window.setTimeout(() => abort.abort(), timeout);
  try {
    return await fetch(address, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/json',
        Authorization: `Bearer ${options.key}`,
        ...headers,
      },
      body: JSON.stringify(chatCompletionBody(options)),
      signal: abort?.signal,
    });
  } catch (fault) {
    throw new Error(faultText(fault, timeout));
  } finally {
    window.clearTimeout(timer);
  }
}
