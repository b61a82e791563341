/** What callers hand to the AI access object and what they get back. */
import type { HostReply } from '../../kit/host-requests';

export type ContentBlock =
  { type: 'text'; text: string } | { type: 'image_url'; image_url: { url: string; detail: 'high' } };

export interface ChatMessage {
  role: 'system' | 'user' | 'assistant';
  content: string | ContentBlock[];
}

export interface AiRequestOptions {
  /** the user's own key for the AI service; it is sent and never kept */
  key?: string;
  messages?: ChatMessage[];
  model?: string;
  max_tokens?: number;
  temperature?: number | null;
  /** asks for a JSON object as the answer */
  json?: boolean;
  /** asks the service for a streamed answer (not on the host route) */
  stream?: boolean;
  thinking?: { type: 'enabled' | 'disabled' };
  /** ms until the answer must have begun (not on the host route) */
  timeout?: number;
}

export type AiResult = { ok: true; content: string; finish_reason: string } | { ok: false; err: string };

export const failure = (err: string): AiResult => ({ ok: false, err });

/** What the desktop host is asked to send for the page. */
interface HostChatMessage {
  kind: 'ds';
  key: string;
  json: boolean;
  model: string;
  messages: ChatMessage[];
  max_tokens: number;
  temperature: number;
  thinking?: { type: 'enabled' | 'disabled' };
}

export interface HostChatReply extends HostReply {
  content?: unknown;
  finish_reason?: unknown;
}

export type HostSender = (message: HostChatMessage) => HostChatReply | Promise<HostChatReply>;

const DEFAULT_MODEL = 'deepseek-chat';
const DEFAULT_TOKENS = 2400;
const DEFAULT_TEMPERATURE = 0.3;

const sharedFields = (options: AiRequestOptions) => ({
  model: options.model || DEFAULT_MODEL,
  messages: options.messages ?? [],
  max_tokens: options.max_tokens || DEFAULT_TOKENS,
  temperature: options.temperature ?? DEFAULT_TEMPERATURE,
});

/** The JSON document that the AI service expects. */
export const chatCompletionBody = (options: AiRequestOptions) => ({
  ...sharedFields(options),
  ...(options.json && { response_format: { type: 'json_object' } }),
  ...(options.stream && { stream: true }),
  ...(options.thinking && { thinking: options.thinking }),
});

export function hostChatMessage(options: AiRequestOptions): HostChatMessage {
  const { model, messages, max_tokens, temperature } = sharedFields(options);
  return {
    kind: 'ds',
    key: options.key ?? '',
    json: Boolean(options.json),
    model,
    messages,
    max_tokens,
    temperature,
    ...(options.thinking && { thinking: options.thinking }),
  };
}
