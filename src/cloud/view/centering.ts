import { type Box, freePart } from './free-part';
import { prefersStill } from './motion';
import type { Stage } from './stage';

/** The way that is left shrinks to a third in this time, s: all but done with the panels' own slide. */
const PACE = 0.08;
/** px */
const ARRIVED = 0.2;

/** In a narrower part the line of advice at the bottom would be a column of words, px. */
const LEAST_TIP = 200;

function placeTip({ left, right }: Box): void {
  const tip = document.getElementById('tip');
  if (!tip) return;
  tip.style.setProperty('--free-left', `${left}px`);
  tip.style.setProperty('--free-width', `${right - left}px`);
  tip.hidden = right - left < LEAST_TIP;
}

/** Draws what the camera looks at in the middle of the canvas's free part. */
export interface Centering {
  /** finds the free part anew; it happens by itself, but a little after a panel has opened or closed */
  measure(): void;
  /** `step` in seconds */
  advance(step: number): void;
}

export function createCentering(stage: Stage): Centering {
  const { canvas, middle, project } = stage;
  const panels = ['leftPanel', 'detailPanel']
    .map(id => document.getElementById(id))
    .filter(panel => panel !== null);
  let goal = { x: 0, y: 0 };

  function measure(): void {
    const { left, top, width, height } = canvas.getBoundingClientRect();
    // where the panels come to rest, not where their slide has got to
    const covered = panels
      .filter(panel => panel.classList.contains('open'))
      .map(({ offsetLeft, offsetTop, offsetWidth, offsetHeight }) => ({
        left: offsetLeft - left,
        top: offsetTop - top,
        right: offsetLeft - left + offsetWidth,
        bottom: offsetTop - top + offsetHeight,
      }));
    const free = freePart({ left: 0, top: 0, right: width, bottom: height }, covered);
    stage.free = free;
    placeTip(free);
    goal = { x: (free.left + free.right - width) / 2, y: (free.top + free.bottom - height) / 2 };
  }

  const sizes = new ResizeObserver(measure);
  const classes = new MutationObserver(measure);
  for (const panel of panels) {
    sizes.observe(panel);
    classes.observe(panel, { attributeFilter: ['class'] });
  }
  sizes.observe(canvas);

  return {
    measure,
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
