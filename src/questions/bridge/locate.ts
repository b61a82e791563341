/** Selects the point that the question window names, through the page's own search. */
import {
  ACK_KEY,
  COMMAND_KEY,
  type LocateAck,
  type LocateCommand,
  parseRecord,
  readLiveState,
  writeRecord,
} from '../../kit/live-state';
import { localStore } from '../../kit/storage';
import { snap } from './heartbeat';

/** ms before each look at the search results; the search itself starts 250 ms after typing */
const ATTEMPTS = [300, 500, 900, 1500];

const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

/** The point of this name, else the best hit: more important points may hold the word as well. */
function bestResult(kw: string): HTMLElement | undefined {
  const rows = [...document.querySelectorAll<HTMLElement>('#searchResults [data-id]')];
  return rows.find(row => row.querySelector('.r-name')?.textContent === kw) ?? rows[0];
}

async function pickResult(kw: string): Promise<boolean> {
  for (const delay of ATTEMPTS) {
    await pause(delay);
    const row = bestResult(kw);
    if (!row) continue;
    row.click();
    return true;
  }
  return false;
}

/** False where there is no search box; what comes of it is written as an acknowledgement. */
export function executeLocate(kw: string): boolean {
  const search = document.getElementById('searchInput') as HTMLInputElement | null;
  if (!search) return false;
  search.value = kw;
  search.dispatchEvent(new Event('input', { bubbles: true }));
  void pickResult(kw).then(ok => writeRecord<LocateAck>(ACK_KEY, { kw, ok, t: Date.now() }));
  return true;
}

/** A command may be this much older than the page, in ms. */
const GRACE = 500;

/** Runs each command once; what was written for an earlier page is dropped. */
export function createCommandPoll(pageStart: number): () => void {
  let handled = 0;
  return () => {
    const text = localStore.read(COMMAND_KEY);
    if (!text) return;
    const command = parseRecord<LocateCommand>(text);
    if (command === undefined) return;
    // the question window works in the subject of the latest heartbeat: another main window's, perhaps
    const followed = readLiveState().subject;
    if (followed && followed !== snap().subject) return;
    const seq = Number(command?.seq);
    if (!(seq > handled)) {
      localStore.remove(COMMAND_KEY);
      return;
    }
    handled = seq;
    const { t, type, kw } = command!;
    if (!t || t < pageStart - GRACE) return;
    localStore.remove(COMMAND_KEY);
    if (type === 'locate' && kw) executeLocate(kw);
  };
}
