/**
 * Reads a reply of the AI service. It may be the browser's own response or the phone shell's, which can
 * come already parsed, with other names for status and body.
 */
interface ShellReply {
  ok?: boolean;
  status?: number;
  statusCode?: number;
  data?: unknown;
  json?: () => Promise<unknown>;
}

interface ChatBody {
  choices?: { message?: { content?: unknown }; finish_reason?: unknown }[];
  error?: { message?: unknown };
  message?: unknown;
  data?: ChatBody;
}

export interface ChatReply {
  status: number;
  success: boolean;
  /** the answer's text, empty when there is none */
  answer: string;
  finishReason: string;
  /** what the service says went wrong, empty when it says nothing */
  fault: string;
}

const MAX_FAULT_TEXT = 300;

function statusOf(reply: ShellReply): number {
  if (typeof reply.status === 'number') return reply.status;
  if (typeof reply.statusCode === 'number') return reply.statusCode;
  if (typeof reply.ok === 'boolean') return reply.ok ? 200 : 0;
  return 0;
}

const messageOf = (fault: unknown): string => (fault as Error | undefined)?.message ?? '';

async function bodyOf(reply: ShellReply): Promise<unknown> {
  if (typeof reply.json !== 'function') return 'data' in reply ? reply.data : reply;
  let reading: Promise<unknown>;
  try {
    reading = reply.json();
  } catch (fault) {
    throw new Error(`读取响应失败:${messageOf(fault)}`);
  }
  try {
    return await reading;
  } catch (fault) {
    throw new Error(`返回内容不是合法 JSON(${messageOf(fault) || '解析失败'})`);
  }
}

/** Some models think aloud before they answer. */
export const withoutThoughts = (answer: string): string =>
  answer.replace(/^\s*<think>[\s\S]*?<\/think>\s*/, '');

function answerOf(body: ChatBody): string {
  const direct = body.choices?.[0]?.message?.content;
  const answer = typeof direct === 'string' ? direct : body.data?.choices?.[0]?.message?.content;
  return withoutThoughts(String(answer ?? ''));
}

const finishOf = (body: ChatBody): string =>
  String(body.choices?.[0]?.finish_reason || body.data?.choices?.[0]?.finish_reason || '');

/** Throws a readable reason when the body can't be read. */
export async function readChatReply(raw: unknown): Promise<ChatReply> {
  const reply = raw as ShellReply;
  const status = statusOf(reply);
  const success = typeof reply.ok === 'boolean' ? reply.ok : status >= 200 && status <= 299;
  const content = await bodyOf(reply);
  if (typeof content === 'string') {
    return { status, success, answer: '', finishReason: '', fault: content.slice(0, MAX_FAULT_TEXT) };
  }
  const body = (content ?? {}) as ChatBody;
  return {
    status,
    success,
    answer: answerOf(body),
    finishReason: finishOf(body),
    fault: String(body.error?.message || body.message || ''),
  };
}
