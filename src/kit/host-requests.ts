import { hostChannel } from './host';

export interface HostReply {
  ok?: boolean;
  err?: string;
  /** the sender's own mark: the host did not answer in time */
  _timeout?: boolean;
  [field: string]: unknown;
}

/** Time for an answer that an AI has to write, in ms. */
export const AI_ANSWER_TIMEOUT = 180000;

export type HostRequest = <Message extends { kind: string }>(payload: Message) => Promise<HostReply>;

/**
 * A sender of requests that the desktop host answers. Each has its own list of waiting requests; all of them
 * count with the page's one counter, so that a reply finds its request among several senders. Replies are
 * never changed: the other senders read them too. Fails at once when the message can't be posted.
 *
 * timeout  ms until a request ends with the mark `_timeout`
 */
export function createHostSender(timeout: number): HostRequest {
  const waiting = new Map<unknown, (reply: HostReply) => void>();
  const channel = hostChannel();
  channel?.addEventListener('message', event => {
    const reply = event.data as HostReply | null | undefined;
    if (reply) waiting.get(reply._seq)?.(reply);
  });

  return payload =>
    new Promise((resolve, reject) => {
      if (!channel) throw new Error('no desktop host');
      const number = (window.__ycSeq ?? 0) + 1;
      window.__ycSeq = number;
      const end = () => {
        clearTimeout(timer);
        waiting.delete(number);
      };
      const complete = (reply: HostReply) => {
        end();
        resolve(reply);
      };
      const timer = setTimeout(() => complete({ _timeout: true }), timeout);
      waiting.set(number, complete);
      try {
        channel.postMessage({ ...payload, _seq: number });
      } catch (fault) {
        end();
        reject(fault);
      }
    });
}
