/** An AI seldom says which colour a curve has, and the graphs of two functions would look alike. */
import type { Raw } from './fields';

/** beside the canvas's own gold, which the first of them keeps */
const OTHERS = ['#4fc3f7', '#ff8a80', '#7ee787', '#c792ea'];

/** The same for f(x) and −f(x), the halves of one ellipse. */
const shapeOf = ({ fn }: Raw): string => String(fn).replace(/^-(?:\((.*)\)$)?/, '$1');

/** Whether they are parts of one curve: its halves, or pieces side by side. */
const belong = (one: Raw, other: Raw): boolean =>
  shapeOf(one) === shapeOf(other) || Number(one.x1) <= Number(other.x0) || Number(other.x1) <= Number(one.x0);

export function withCurvesApart(objects: readonly Raw[]): Raw[] {
  const free = OTHERS.filter(color => objects.every(entry => entry.color !== color));
  const curves: Raw[] = [];
  return objects.map(entry => {
    if (entry.type !== 'curve' || entry.color !== undefined) return entry;
    const kin = curves.find(curve => belong(curve, entry));
    const color = kin || curves.length === 0 ? kin?.color : free.shift();
    const curve = color === undefined ? entry : { ...entry, color };
    curves.push(curve);
    return curve;
  });
}
