import { hostChannel } from '../kit/host';

/** A line for the desktop host's log. */
export function logToHost(line: string): void {
  try {
    hostChannel()?.postMessage({ kind: 'note', text: line.slice(0, 240) });
  } catch {
    // the log is for checks only
  }
}
