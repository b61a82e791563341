/** A row such as a = 2 and the slider of a say the same. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { RowSnapshot } from '../../canvas/rows/rows';
import { valueText } from './parameter-row';
import type { ExpressionRow } from './row';

/** A definition that was edited moves the slider, also after the slider was dragged. */
export function moveSlider(engine: DrawingCanvas, row: ExpressionRow, result: RowSnapshot | undefined): void {
  const { submitted, input } = row;
  row.submitted = input.value;
  if (submitted === undefined || submitted === input.value) return;
  if (result?.kind === 'param' && result.constVal !== null) engine.ueSetParam(result.lhs, result.constVal);
}

/** A slider that was moved changes the definition, unless the user is typing there. */
export function rewriteDefinition(
  engine: DrawingCanvas,
  rows: readonly ExpressionRow[],
  name: string,
  value: number,
): void {
  for (const { id, kind, lhs } of engine.ueList()) {
    const input = rows.find(row => row.id === id)?.input;
    if (kind !== 'param' || lhs !== name || !input || document.activeElement === input) continue;
    input.value = `${name} = ${valueText(value)}`;
  }
}
