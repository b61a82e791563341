/**
 * Sets an experiment into the stage: title, circuit, readings, and beside them a plot or an instrument.
 * Of the possible arrangements it takes the one that gives the circuit the most room.
 */
import type { DrawContext } from '../../../bench/contract';
import { clamp } from '../../kit/numbers';
import { fontOf, INK } from '../../kit/pen';
import { type Box, CAPTION, paintScene, type Scene, scaleIn } from './pen';

export interface Reading {
  text: string;
  color?: string;
}

export interface Picture {
  title: string;
  /** under the title, where there is room */
  remark: string;
  /** the most telling first: a small stage drops the last ones */
  readings: readonly Reading[];
  circuit: Scene;
  /** left out on a small stage; sizes in CSS pixels */
  aside?: { width: number; height: number; paint(box: Box): void };
}

interface Arrangement {
  circuit: Box;
  readings: Box;
  aside?: Box;
}

const GAP = 10;
/** Below this scale the captions of a circuit come close to each other. */
const SMALLEST_SCALE = 0.95;
/** On a wider stage what stands beside the circuit would become a flat strip below the readings. */
const WIDEST_STACK = 480;
/** how much room the circuit may give up for what stands beside it */
const WORTH_OF_ASIDE = 1.5;

type Line = (Reading & { x: number; font: string })[];

/** Where a text that is too long breaks: at a pause, else at a blank, else anywhere. */
function breakOf(text: string, most: number): number {
  const start = text.slice(0, most);
  const pauses = [
    Math.max(start.lastIndexOf('，'), start.lastIndexOf('；')) + 1,
    start.lastIndexOf('（'),
    start.lastIndexOf(' ') + 1,
  ];
  return pauses.find(at => at > most / 3) ?? most;
}

/** Readings one after the other, as many in a line as fit. */
function linesOf(g: DrawContext, readings: readonly Reading[], size: number, width: number): Line[] {
  const lines: Line[] = [];
  const widthOf = (text: string) => g.c.measureText(text).width;
  let end = Infinity;
  for (const { text, color } of readings) {
    const font = fontOf(g, text, size);
    g.c.font = font;
    let rest = text;
    while (rest) {
      let most = rest.length;
      while (most > 1 && widthOf(rest.slice(0, most)) > width) most--;
      const piece = rest.slice(0, most < rest.length ? breakOf(rest, most) : most);
      if (end + widthOf(piece) > width) {
        lines.push([]);
        end = 0;
      }
      lines.at(-1)!.push({ text: piece, color, font, x: end });
      end += widthOf(piece) + 1.6 * size;
      rest = rest.slice(piece.length).trimStart();
    }
  }
  return lines;
}

function arrangementsOf(area: Box, heightOf: (width: number) => number, aside: Picture['aside']) {
  const found: Arrangement[] = [];
  const { x, y, w, h } = area;
  const add = (circuit: Box, readings: Box, besides?: Box) => {
    const fits = [circuit, readings, besides].every(box => !box || (box.w > 0 && box.h > 0));
    if (fits) found.push({ circuit, readings, aside: besides });
  };
  const asideHeight = aside ? clamp(0.3 * h, aside.height, 1.7 * aside.height) : 0;

  const below = heightOf(w);
  add({ x, y, w, h: h - below - GAP }, { x, y: y + h - below, w, h: below });
  const column = clamp(0.34 * w, 150, 380);
  const left = w - column - GAP;
  const right = x + left + GAP;
  const beside = heightOf(column);
  if (beside <= h) add({ x, y, w: left, h }, { x: right, y: y + (h - beside) / 2, w: column, h: beside });
  if (!aside) return found;

  const stacked = below + GAP + asideHeight;
  const bottom = y + h - asideHeight;
  if (w <= WIDEST_STACK)
    add(
      { x, y, w, h: h - stacked - GAP },
      { x, y: y + h - stacked, w, h: below },
      { x, y: bottom, w, h: asideHeight },
    );
  if (column >= aside.width && beside + GAP + asideHeight <= h) {
    const top = y + (h - beside - GAP - asideHeight) / 2;
    add(
      { x, y, w: left, h },
      { x: right, y: top, w: column, h: beside },
      { x: right, y: top + beside + GAP, w: column, h: asideHeight },
    );
  }
  const asideWidth = Math.max(aside.width, 0.42 * w);
  const textWidth = w - asideWidth - 2 * GAP;
  if (textWidth >= 150) {
    const text = heightOf(textWidth);
    const band = Math.max(text, asideHeight);
    add(
      { x, y, w, h: h - band - GAP },
      { x, y: y + h - band + (band - text) / 2, w: textWidth, h: text },
      { x: x + w - asideWidth, y: y + h - band, w: asideWidth, h: band },
    );
  }
  return found;
}

/** Height that the circuit can't use goes to what stands below it. */
function closeUp({ circuit, readings, aside }: Arrangement, scene: Scene): Arrangement {
  const isBelow = readings.y >= circuit.y + circuit.h;
  const unused = circuit.h - scene.height * scaleIn(circuit, scene);
  const spare = isBelow ? (aside ? 0.6 : 0.35) * unused : 0;
  return {
    circuit: { ...circuit, h: circuit.h - spare },
    readings: { ...readings, y: readings.y - spare },
    aside: aside && { ...aside, y: aside.y - spare, h: aside.h + Math.min(spare, 0.5 * aside.h) },
  };
}

export function showPicture(g: DrawContext, picture: Picture): void {
  const { c, w, h } = g;
  const edge = Math.min(w, h) < 420 ? 7 : 16;
  const size = clamp(Math.min(w / 56, h / 36), 11, 15);
  const lineHeight = 1.45 * size;
  const write = (text: string, x: number, y: number, font: string, color: string) => {
    c.font = font;
    c.fillStyle = color;
    c.fillText(text, x, y);
  };

  c.save();
  c.textAlign = 'left';
  c.textBaseline = 'middle';
  const titleSize = clamp(1.25 * size, 12, 19);
  write(picture.title, edge, edge + titleSize / 2, fontOf(g, picture.title, titleSize, true), INK);
  let top = edge + titleSize + 5;
  c.font = fontOf(g, picture.remark, size);
  if (h >= 360 && c.measureText(picture.remark).width <= w - 2 * edge) {
    write(picture.remark, edge, top + lineHeight / 2, c.font, CAPTION);
    top += lineHeight + 3;
  }

  const area: Box = { x: edge, y: top, w: w - 2 * edge, h: h - top - edge };
  const readings = [...picture.readings];
  const smallest = Math.min(SMALLEST_SCALE, 0.99 * scaleIn(area, picture.circuit));
  const worthOf = ({ circuit, aside }: Arrangement) => {
    const scale = scaleIn(circuit, picture.circuit);
    return scale < smallest ? scale / 10 : scale * (aside ? WORTH_OF_ASIDE : 1);
  };
  const best = () =>
    arrangementsOf(
      area,
      width => linesOf(g, readings, size, width).length * lineHeight,
      picture.aside,
    ).reduce((one, other) => (worthOf(other) > worthOf(one) ? other : one));
  let chosen = best();
  while (scaleIn(chosen.circuit, picture.circuit) < smallest && readings.length > 1) {
    readings.pop();
    chosen = best();
  }

  const { circuit, readings: place, aside } = closeUp(chosen, picture.circuit);
  linesOf(g, readings, size, place.w).forEach((line, i) => {
    for (const { text, x, font, color = INK } of line)
      write(text, place.x + x, place.y + (i + 0.5) * lineHeight, font, color);
  });
  paintScene(g, circuit, picture.circuit);
  if (aside) picture.aside!.paint(aside);
  c.restore();
}
