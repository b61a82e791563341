/**
 * The desktop host shows pages in windows without a frame: the page draws the buttons and the title bar, and
 * asks the host to move, minimise, maximise and close the window. Without a host nothing here has an effect.
 */
import { element } from './element';
import { hostChannel } from './host';
import { capture } from './input/capture';
import { takeFlicks } from './input/flicks';

type WindowOperation = 'min' | 'max' | 'close';

function post(message: { op: WindowOperation | 'move'; dx?: number; dy?: number }): void {
  try {
    hostChannel()?.postMessage({ kind: 'wnd', ...message });
  } catch {
    // the window then stays as it is; the user can try again
  }
}

export const askWindow = (op: WindowOperation): void => post({ op });

/** Of a double click on the button that maximises and restores, the first press counts: a second would undo it. */
export function wireSizeButtons(minimise: string, maximise: string): void {
  document.getElementById(minimise)?.addEventListener('click', () => askWindow('min'));
  document.getElementById(maximise)?.addEventListener('click', ({ detail }) => {
    if (detail < 2) askWindow('max');
  });
}

/** Moves the window by so many screen pixels. */
export const moveWindow = (dx: number, dy: number): void => post({ op: 'move', dx, dy });

/** Same size as the screen, but for this many pixels: the window is maximised. */
const TOLERANCE = 4;
const CHECK_EVERY = 1000;

const fillsScreen = (): boolean =>
  Math.abs(window.innerWidth - window.screen.availWidth) < TOLERANCE &&
  Math.abs(window.innerHeight - window.screen.availHeight) < TOLERANCE;

/** Draws the window's edge, with square corners while the window fills the screen. */
export function drawWindowEdge(): void {
  const update = () => document.documentElement.classList.toggle('maxed', fillsScreen());
  update();
  window.addEventListener('resize', update);
  setInterval(update, CHECK_EVERY);
  if (!document.querySelector('.winedge')) document.body.append(element('div', 'winedge'));
}

interface TitleBar {
  bar: HTMLElement;
  /** selector of what is used by itself and never moves the window */
  except: string;
  /** the pointer was put down */
  grab?(event: PointerEvent): void;
  /** receives each movement of the pointer, in screen pixels */
  move(dx: number, dy: number, event: PointerEvent): void;
  /** the pointer was let go */
  end?(): void;
}

/** What stands in a title bar to be clicked or typed into. */
export const CONTROLS = 'button, input, select, a, textarea';

/** The window follows the pointer that holds the title bar; a double click maximises or restores it. */
export function dragByTitleBar({ bar, except, grab, move, end }: TitleBar): void {
  const isExcepted = (event: Event) => Boolean((event.target as Element).closest(except));
  // in screen pixels: the window moves under the pointer, which would feed back into the page's own
  let last: { x: number; y: number } | undefined;

  takeFlicks(bar, () => last !== undefined);
  bar.addEventListener('pointerdown', event => {
    if (isExcepted(event)) return;
    last = { x: event.screenX, y: event.screenY };
    grab?.(event);
    event.preventDefault();
    capture(bar, event);
  });
  bar.addEventListener('pointermove', event => {
    if (!last) return;
    const [dx, dy] = [event.screenX - last.x, event.screenY - last.y];
    last = { x: event.screenX, y: event.screenY };
    move(dx, dy, event);
  });
  for (const type of ['pointerup', 'pointercancel'] as const) {
    bar.addEventListener(type, () => {
      if (!last) return;
      last = undefined;
      end?.();
    });
  }
  bar.addEventListener('dblclick', event => {
    if (!isExcepted(event)) askWindow('max');
  });
}
