import { drawContext } from '../drawing';
import { apart } from '../picture/apart';
import { INK } from '../picture/palette';
import type { Cavity, ChemistryPen } from './contract';

const LIQUID = 'rgba(120,180,220,.45)';
const SURFACE = 'rgba(60,110,150,.7)';

function trace(c: CanvasRenderingContext2D, cavity: Cavity): void {
  c.beginPath();
  if (cavity.r && cavity.r > 0) {
    const { cx, y, r, h } = cavity;
    c.moveTo(cx - r, y);
    c.lineTo(cx - r, y + h - r);
    c.arc(cx, y + h - r, r, Math.PI, 0, true);
    c.lineTo(cx + r, y);
  } else {
    const { x, y, w, h } = cavity as { x: number; y: number; w: number; h: number };
    c.rect(x, y, w, h);
  }
  c.closePath();
}

/** Draws vessels and what is in them, for plug-ins from outside: our own reactions are drawn as sheets. */
export function chemistryPen(c: CanvasRenderingContext2D, w: number, h: number, dpr: number): ChemistryPen {
  const ring = (x: number, y: number, r: number) => {
    c.beginPath();
    c.arc(x, y, r, 0, 2 * Math.PI);
  };
  const pen: ChemistryPen = {
    ...drawContext(c, w, h, dpr),
    rect: (x, y, width, height, color, fill) =>
      apart(c, () => {
        c.fillStyle = color || INK;
        c.strokeStyle = color || INK;
        c.lineWidth = 1.2;
        if (fill) c.fillRect(x, y, width, height);
        else c.strokeRect(x, y, width, height);
      }),
    circle: (x, y, r, color, fill, width) =>
      apart(c, () => {
        c.fillStyle = color || INK;
        c.strokeStyle = color || INK;
        c.lineWidth = width || 1.2;
        ring(x, y, Math.max(0.5, r));
        if (fill) c.fill();
        else c.stroke();
      }),
    cavityPath(cavity) {
      if (!cavity) return false;
      trace(c, cavity);
      return true;
    },
    clipCavity(cavity) {
      if (!pen.cavityPath(cavity)) return false;
      c.clip();
      return true;
    },
    save: () => c.save(),
    restore: () => c.restore(),
    liquid: (x, y, width, height, color) =>
      apart(c, () => {
        c.fillStyle = color || LIQUID;
        c.fillRect(x, y, width, height);
        c.strokeStyle = color || SURFACE;
        c.lineWidth = 1;
        c.beginPath();
        c.moveTo(x, y);
        c.lineTo(x + width, y);
        c.stroke();
      }),
    bubble: (x, y, r, color, width) =>
      apart(c, () => {
        c.strokeStyle = color || 'rgba(38,34,28,.6)';
        c.lineWidth = width || 1;
        ring(x, y, Math.max(0.6, r));
        c.stroke();
      }),
    cloud: (x, y, r, color, count, cavity) =>
      apart(c, () => {
        pen.clipCavity(cavity);
        c.fillStyle = color || 'rgba(38,34,28,.5)';
        const dots = count || 14;
        for (let i = 0; i < dots; i++) {
          const angle = (2 * Math.PI * i) / dots;
          const distance = r * (0.25 + (0.75 * ((37 * i) % 100)) / 100);
          ring(x + Math.cos(angle) * distance, y + Math.sin(angle) * distance * 0.7, 1.4);
          c.fill();
        }
      }),
  };
  return pen;
}
