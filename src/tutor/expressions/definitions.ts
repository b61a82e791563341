/** A row such as a = 2 and the slider of a say the same. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { ParameterSnapshot, RowSnapshot } from '../../canvas/rows/rows';
import { valueText } from './parameter-row';
import type { ExpressionRow } from './row';

type Ends = Pick<ParameterSnapshot, 'min' | 'max'>;

/** How far each slider reaches by itself, and how far its latest definition has made it reach. */
const reaches = new Map<string, { own: Ends; made: Ends }>();

/** What the user writes counts, also beyond the slider's ends; these come back with the next definition. */
function reach(engine: DrawingCanvas, { name, min, max }: ParameterSnapshot, value: number): void {
  const before = reaches.get(name) ?? { own: { min, max }, made: { min, max } };
  // an end that has moved since was set by hand
  const own = {
    min: min === before.made.min ? before.own.min : min,
    max: max === before.made.max ? before.own.max : max,
  };
  const made = { min: Math.min(own.min, value), max: Math.max(own.max, value) };
  reaches.set(name, { own, made });
  engine.ueSetParamRange(name, made.min, made.max);
}

/** A definition that was edited moves the slider, also after the slider was dragged. */
export function moveSlider(engine: DrawingCanvas, row: ExpressionRow, result: RowSnapshot | undefined): void {
  const { submitted, input } = row;
  row.submitted = input.value;
  if (result?.kind !== 'param' || result.constVal === null) return;
  const { lhs, constVal } = result;
  const slider = engine.ueParams().find(({ name }) => name === lhs);
  if (!slider) return;
  const isEdited = submitted !== input.value;
  if (isEdited || constVal < slider.min || constVal > slider.max) reach(engine, slider, constVal);
  if (isEdited && submitted !== undefined) engine.ueSetParam(lhs, constVal);
}

/** A slider that was moved changes the definition, unless the user is typing there. */
export function rewriteDefinition(
  engine: DrawingCanvas,
  rows: readonly ExpressionRow[],
  name: string,
  value: number,
): void {
  for (const { id, kind, lhs } of engine.ueList()) {
    const row = rows.find(one => one.id === id);
    if (kind !== 'param' || lhs !== name || !row || document.activeElement === row.input) continue;
    row.input.value = `${name} = ${valueText(value)}`;
    row.submitted = row.input.value;
  }
}
