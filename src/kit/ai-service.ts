/** Where the AI service is reached: the setting `AI_BASE_URL`, else the service's public address. */
const DEFAULT_AI_BASE_URL = 'https://api.deepseek.com';
const CHAT_PATH = '/chat/completions';

const LOOPBACK = new Set(['127.0.0.1', 'localhost', '[::1]']);

/** Plain http would show the user's key to everyone on the way, so it is taken for this computer only. */
export function aiServiceAddress(setting: string | undefined): URL {
  const address = new URL(setting || DEFAULT_AI_BASE_URL);
  const acceptable =
    address.protocol === 'https:' || (address.protocol === 'http:' && LOOPBACK.has(address.hostname));
  if (!acceptable) throw new Error(`AI_BASE_URL must be an https address: ${address.origin}`);
  return address;
}

/** The service's chat address below its base address. */
export const chatAddress = (base: URL): string => base.href.replace(/\/+$/, '') + CHAT_PATH;
