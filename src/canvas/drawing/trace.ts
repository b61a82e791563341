/**
 * Where a function runs. Even samples alone would end a half circle above the axis and join the branches of a
 * tangent, so the places where a function begins, ends or jumps are looked for between them.
 */
import type { Samples } from '../language/evaluator';

type ValuesAt = (places: Samples, values: Samples) => void;

interface TraceRange {
  from: number;
  to: number;
  intervals: number;
  /** a smaller step between neighbouring values can't be told from a slope on the screen */
  jump: number;
  /** what lies wholly above or below these values isn't seen */
  lowest?: number;
  highest?: number;
}

const LARGEST = 1e7;

/** Calls `to` for every point in order, and `lift` wherever the function breaks off. */
export function traceFunction(
  valuesAt: ValuesAt,
  range: TraceRange,
  to: (place: number, value: number) => void,
  lift: () => void,
): void {
  const places = evenly(range.from, range.to, range.intervals);
  const values = valuesOf(valuesAt, places);
  const gaps = gapsBetween(places, values, range);
  closeIn(gaps, valuesAt, ROUNDS);
  closeIn(gaps.filter(isEnd), valuesAt, ROUNDS_AT_ENDS);

  let next = 0;
  for (let i = 0; i < places.length; i++) {
    if (Number.isFinite(values[i])) to(places[i], values[i]);
    if (gaps[next]?.before !== i) continue;
    const gap = gaps[next++];
    if (!isBreak(gap)) continue;
    if (Number.isFinite(gap.leftValue)) to(gap.left, gap.leftValue);
    lift();
    if (Number.isFinite(gap.rightValue)) to(gap.right, gap.rightValue);
  }
}

/** `intervals` + 1 places, both ends included. */
export function evenly(from: number, to: number, intervals: number): Samples {
  const places = new Float64Array(intervals + 1);
  for (let i = 0; i <= intervals; i++) places[i] = from + ((to - from) * i) / intervals;
  return places;
}

function valuesOf(valuesAt: ValuesAt, places: Samples): Samples {
  const values = new Float64Array(places.length);
  valuesAt(places, values);
  for (let i = 0; i < values.length; i++) if (!(Math.abs(values[i]) <= LARGEST)) values[i] = Number.NaN;
  return values;
}

/** Between two samples where the function may break off. */
interface Gap {
  /** index of the sample before it */
  before: number;
  left: number;
  right: number;
  leftValue: number;
  rightValue: number;
  height: number;
}

function gapsBetween(places: Samples, values: Samples, range: TraceRange): Gap[] {
  const { jump, lowest = Number.NEGATIVE_INFINITY, highest = Number.POSITIVE_INFINITY } = range;
  const gaps: Gap[] = [];
  for (let before = 0; before + 1 < places.length; before++) {
    const leftValue = values[before];
    const rightValue = values[before + 1];
    const height = Math.abs(rightValue - leftValue);
    // a height of NaN: one end has no value, or neither
    if (height <= jump || (Number.isNaN(leftValue) && Number.isNaN(rightValue))) continue;
    if (Math.min(leftValue, rightValue) > highest || Math.max(leftValue, rightValue) < lowest) continue;
    gaps.push({ before, left: places[before], right: places[before + 1], leftValue, rightValue, height });
  }
  return gaps;
}

const ROUNDS = 14;
/** A logarithm goes on down the canvas while it comes nearer to its end than any pixel. */
const ROUNDS_AT_ENDS = 50;
const isEnd = ({ leftValue, rightValue }: Gap): boolean =>
  Number.isNaN(leftValue) !== Number.isNaN(rightValue);
/** Where to look between two places; not in the very middle, since poles like to lie there. */
export const SPLIT = 0.4877;

/** Narrows every gap to the place where the function breaks off, if it does. */
function closeIn(gaps: Gap[], valuesAt: ValuesAt, rounds: number): void {
  const places = new Float64Array(gaps.length);
  for (let round = 0; round < rounds && gaps.length > 0; round++) {
    gaps.forEach((gap, i) => {
      places[i] = gap.left + SPLIT * (gap.right - gap.left);
    });
    const values = valuesOf(valuesAt, places);
    gaps.forEach((gap, i) => {
      if (breaksOnTheRight(gap.leftValue, values[i], gap.rightValue)) {
        gap.left = places[i];
        gap.leftValue = values[i];
      } else {
        gap.right = places[i];
        gap.rightValue = values[i];
      }
    });
  }
}

/** Whether a function breaks off between the middle and the right place, judged by its values; NaN is none. */
export function breaksOnTheRight(left: number, middle: number, right: number): boolean {
  if (Number.isNaN(left)) return Number.isNaN(middle);
  if (Number.isNaN(right) || Number.isNaN(middle)) return !Number.isNaN(middle);
  return Math.abs(right - middle) > Math.abs(middle - left);
}

/** A slope flattens the closer one looks; a jump keeps its height. */
const isBreak = (gap: Gap): boolean => !(Math.abs(gap.rightValue - gap.leftValue) < gap.height / 2);
