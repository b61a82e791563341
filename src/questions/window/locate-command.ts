/** Asks a main window in another tab or window to select a point. */
import {
  ACK_KEY,
  COMMAND_KEY,
  COUNTER_KEY,
  type LocateAck,
  type LocateCommand,
  parseRecord,
  writeRecord,
} from '../../kit/live-state';
import { localStore } from '../../kit/storage';

let issued = 0;

export function writeCommand(kw: string): void {
  const stored = Number.parseInt(localStore.read(COUNTER_KEY) ?? '', 10) || 0;
  issued = Math.max(issued, stored) + 1;
  localStore.write(COUNTER_KEY, String(issued));
  writeRecord<LocateCommand>(COMMAND_KEY, { type: 'locate', kw, seq: issued, t: Date.now() });
}

/** The main window's slowest answer takes 3600 ms. */
const ANSWERED_AFTER = 3800;

/** Reports once when the main window has looked for the point in vain; no answer is no failure. */
export function watchForFailure(kw: string, failed: () => void): void {
  setTimeout(() => {
    const ack = parseRecord<LocateAck>(localStore.read(ACK_KEY) ?? '');
    if (ack?.kw === kw && ack.ok === false) failed();
  }, ANSWERED_AFTER);
}
