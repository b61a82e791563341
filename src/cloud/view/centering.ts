import { type Box, freePart } from './free-part';
import { prefersStill } from './motion';
import type { Stage } from './stage';

/** The way that is left shrinks to a third in this time, s: all but done with the panels' own slide. */
const PACE = 0.08;
/** px */
const ARRIVED = 0.2;

/** In a narrower part the line of advice at the bottom would be a column of words, px. */
const LEAST_TIP = 200;

/** Short notices stand in the free part's middle too. */
function placeNotices({ left, right }: Box): void {
  const [tip, toast] = ['tip', 'toast'].map(id => document.getElementById(id));
  for (const notice of [tip, toast]) {
    notice?.style.setProperty('--free-left', `${left}px`);
    notice?.style.setProperty('--free-width', `${right - left}px`);
  }
  if (tip) tip.hidden = right - left < LEAST_TIP;
}

/** Draws what the camera looks at in the middle of the canvas's free part. */
export interface Centering {
  /** finds the free part anew; it happens by itself, but a little after a panel has opened or closed */
  follow(): void;
  /** `step` in seconds */
  advance(step: number): void;
}

export function createCentering(stage: Stage): Centering {
  const { canvas, middle, project } = stage;
  const panels = ['leftPanel', 'detailPanel']
    .map(id => document.getElementById(id))
    .filter(panel => panel !== null);
  let whole: Box = stage.free;
  /** where each panel rests when it is open; read only after a layout, or a chosen point would wait for one */
  const places = new Map<HTMLElement, Box>();
  let goal = { x: 0, y: 0 };

  function follow(): void {
    if (!places.size) return; // nothing has been laid out yet
    const open = panels.filter(panel => panel.classList.contains('open'));
    const covered = open.map(panel => places.get(panel)!);
    const free = freePart(whole, covered);
    stage.free = free;
    placeNotices(free);
    goal = { x: (free.left + free.right - whole.right) / 2, y: (free.top + free.bottom - whole.bottom) / 2 };
  }

  function measure(): void {
    const { left, top, width, height } = canvas.getBoundingClientRect();
    whole = { left: 0, top: 0, right: width, bottom: height };
    for (const panel of panels) {
      const x = panel.offsetLeft - left;
      const y = panel.offsetTop - top;
      places.set(panel, { left: x, top: y, right: x + panel.offsetWidth, bottom: y + panel.offsetHeight });
    }
    follow();
  }

  const sizes = new ResizeObserver(measure);
  const classes = new MutationObserver(follow);
  sizes.observe(canvas);
  for (const panel of panels) {
    sizes.observe(panel);
    classes.observe(panel, { attributeFilter: ['class'] });
  }

  return {
    follow,
    advance(step) {
      const x = goal.x - middle.x;
      const y = goal.y - middle.y;
      if (!x && !y) return;
      const isThere = Math.hypot(x, y) < ARRIVED || prefersStill();
      const part = isThere ? 1 : 1 - Math.exp(-step / PACE);
      middle.x += part * x;
      middle.y += part * y;
      project();
    },
  };
}
