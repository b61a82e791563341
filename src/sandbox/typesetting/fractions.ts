/** Fractions that a body's letters make by themselves: mv²/r, GMm/r², 2GM/c². */
import { change } from '../change';
import type { Body, Glyph } from '../world';
import { centred, hRun, placeRun, type Run, type RunItem, runOf } from './runs';

/** A fraction wider or taller than this shrinks, at most to half. */
const ROOM = 155;
const GAP = 7;
const OVERHANG = 14;
/** between the top of a letter's ink and the foot of its square */
const SQUARE_GAP = 4;

const shrink = (...sizes: number[]): number => Math.min(1, Math.max(0.5, ROOM / Math.max(...sizes)));

/** Sets one run over the other and centres the ink of the whole on the body. */
function layoutLine(body: Body, numerator: Run, denominator: Run, main: Glyph): void {
  const line = Math.max(numerator.w, denominator.w) + OVERHANG;
  const up = -GAP - numerator.bottom;
  const down = numerator.bottom + GAP - main.ink.top;
  const top = up + numerator.top;
  const bottom = down + denominator.bottom;
  const middle = -(top + bottom) / 2;
  placeRun(numerator, 0, up + middle);
  placeRun(denominator, 0, down + middle);
  change(body.slots.bar!, { sx: 0, sy: middle, w: line, h: 2 });
  body.hw = line / 2 + 4;
  body.hh = (bottom - top) / 2 + 2;
  body.scale = shrink(line, bottom - top);
  body.isFraction = true;
}

type Shown = (Glyph | undefined)[];

/** mv² over r, with a ½ before it where the body has one. Answers what is shown. */
export function layoutCircular(body: Body, row: Shown): Shown {
  const radius = body.members.find(g => g.ch === 'r')!;
  const numerator = row.filter(g => g !== radius);
  layoutLine(body, runOf(...numerator), runOf(radius), radius);
  return [...numerator, radius, body.slots.bar];
}

/** The square stands above the letter it belongs to. */
const raised = (square: Glyph, main: Glyph): RunItem => ({
  glyph: square,
  dy: main.ink.top - square.ink.bottom - SQUARE_GAP,
});

/** GMm/r² and 2GM/c², and the product as long as nothing stands below the line. */
export function layoutGravity(body: Body): Shown {
  const { baseGlyph, members, slots } = body;
  const first = (ch: string) =>
    members.find(g => g.ch === ch) ?? (baseGlyph?.ch === ch ? baseGlyph : undefined);
  const isSchwarz = body.gravity === 'schwarz';
  const numerator = [slots.leadingTwo, first('G'), first('M'), isSchwarz ? undefined : first('m')];
  const main = isSchwarz ? first('c') : members.findLast(g => g.ch === 'r');
  if (main) {
    const row = [{ glyph: main, dy: 0 }, ...(slots.square ? [raised(slots.square, main)] : [])];
    layoutLine(body, runOf(...numerator), hRun(row), main);
    return [...numerator, main, slots.square, slots.bar];
  }

  const shown = [...new Set([...numerator, ...members])].filter(g => g !== undefined);
  const run = runOf(...shown);
  placeRun(run, 0, centred(run));
  body.hw = run.w / 2 + 5;
  body.hh = (run.bottom - run.top) / 2 + 1;
  body.scale = shrink(run.w, run.bottom - run.top);
  body.isFraction = false;
  return shown;
}
