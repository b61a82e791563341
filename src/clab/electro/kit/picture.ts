/** The stage of every reaction here: the apparatus, the latest observation's figures, the electrode reactions. */
import type { ChemistryPen, ObservationRow } from '../../contract';
import { isNumber } from '../../kit/figures';
import type { RecordFields } from '../../scene/record';
import { drawSheet, type Reading, type Scene } from '../../scene/sheet';
import type { Moment } from './reaction';

export type ReadingLine = readonly [
  key: string,
  label: string,
  unit: string,
  decimals: number,
  color?: string,
];

interface Experiment {
  title: string;
  tag: string;
  scene: Scene;
  /** of the latest observation; a dash where it has no such value */
  readings: readonly ReadingLine[];
  record: RecordFields;
  footnote?: string;
}

/** null before the first observation, and where the variant observed has no such value */
export function latest(rows: readonly ObservationRow[], key: string): number | null {
  const value = rows.at(-1)?.measures[key];
  return isNumber(value) ? value : null;
}

export function drawExperiment(
  g: ChemistryPen,
  { rows, electrodes }: Moment,
  { readings, ...sheet }: Experiment,
): void {
  const shown = readings.map(([key, label, unit, decimals, color]): Reading => {
    const value = latest(rows, key);
    return { label, value: value === null ? '—' : `${value.toFixed(decimals)} ${unit}`.trim(), color };
  });
  drawSheet(g, { ...sheet, readings: shown, remarks: electrodes.map(text => ({ text })) }, rows);
}
