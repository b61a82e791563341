/** The three ways to the AI service. Each ends in a result, never in an exception. */
import { LAUNCHER, START_COMMAND } from '../../kit/server-start';
import {
  type AiRequestOptions,
  type AiResult,
  failure,
  type HostChatReply,
  type HostSender,
  hostChatMessage,
} from './contract';
import { postChat } from './post';
import { type ChatReply, readChatReply, withoutThoughts } from './reply';

declare const AI_CHAT_ADDRESS: string;

const INVALID_KEY = 'API Key 无效或已过期(401)';
const EMPTY_ANSWER = 'AI 未返回可用内容';

const reasonOf = (fault: unknown): string => String((fault as Error | undefined)?.message ?? fault ?? '');
const withDetail = (text: string, detail: string): string => (detail ? `${text}:${detail}` : text);

function answered(reply: ChatReply): AiResult | undefined {
  return reply.success && reply.answer
    ? { ok: true, content: reply.answer, finish_reason: reply.finishReason }
    : undefined;
}

function nativeFault({ success, status, fault }: ChatReply): string {
  if (status === 401) return withDetail(INVALID_KEY, fault);
  if (status === 402) return withDetail('DeepSeek 账户余额不足(402)', fault);
  if (status === 429) return '请求过于频繁(429),请稍后重试';
  if (!success) return withDetail(`AI 接口返回 HTTP ${status}`, fault);
  return fault || EMPTY_ANSWER;
}

function proxyFault({ success, status, fault }: ChatReply): string {
  if (status === 401) return fault || INVALID_KEY;
  if (status === 404) {
    return `本地代理 /api/ds 不可用(404)。请用「${LAUNCHER}」或 ${START_COMMAND} 启动后再访问本页。`;
  }
  if (status === 405) return '本地代理拒绝了该请求(405)';
  if (status === 502) return fault || '本地服务器无法连接 DeepSeek(502)';
  if (!success) return withDetail(`本地代理返回 HTTP ${status}`, fault);
  return fault || EMPTY_ANSWER;
}

/** Phone shell: the page calls the AI service itself. */
export async function requestNative(options: AiRequestOptions): Promise<AiResult> {
  let response: Response;
  try {
    response = await postChat(AI_CHAT_ADDRESS, options);
  } catch (fault) {
    return failure(reasonOf(fault));
  }
  try {
    const reply = await readChatReply(response);
    return answered(reply) ?? failure(nativeFault(reply));
  } catch (fault) {
    return failure(`AI 响应解析失败:${reasonOf(fault)}`);
  }
}

/** Any browser: the companion server that served the page relays the request. */
export async function requestProxy(options: AiRequestOptions): Promise<AiResult> {
  let response: Response;
  try {
    response = await postChat('/api/ds', options, {
      Accept: options.stream ? 'text/event-stream' : 'application/json',
    });
  } catch (fault) {
    return failure(reasonOf(fault));
  }
  try {
    const reply = await readChatReply(response);
    return answered(reply) ?? failure(proxyFault(reply));
  } catch {
    // some other server than ours answered with a page
    return failure(
      `本地代理 /api/ds 未就绪(返回了非 JSON 内容)。请用「${LAUNCHER}」启动,而不是直接打开 html 文件。`,
    );
  }
}

function hostResult(reply: HostChatReply | null | undefined): AiResult {
  if (!reply) return failure('宿主无响应');
  if (reply._timeout) return failure('AI 请求超时(请稍后重试或检查网络)');
  if (!reply.ok) return failure(reply.err || 'AI 请求失败');
  if (typeof reply.content !== 'string') return failure('宿主返回内容为空');
  return {
    ok: true,
    content: withoutThoughts(reply.content),
    finish_reason: String(reply.finish_reason || ''),
  };
}

/** Desktop host: it sends the request; the page's own sender keeps the time. */
export async function requestHost(
  options: AiRequestOptions,
  sender: HostSender | undefined,
): Promise<AiResult> {
  if (!sender) return failure('桌面宿主通道未注册(页面脚本加载顺序异常)');
  try {
    return hostResult(await sender(hostChatMessage(options)));
  } catch (fault) {
    return failure(`宿主通道异常:${reasonOf(fault)}`);
  }
}
