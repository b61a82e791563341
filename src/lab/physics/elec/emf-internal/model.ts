/**
 * EMF and internal resistance of a cell by voltmeter and ammeter: U = E − Ir
 * E  EMF, V (1.3 to 1.6); r  internal resistance, Ω (0.2 to 2)
 * I  current through the ammeter, A (0.1 to 0.5), set with the rheostat
 * 甲: voltmeter across the cell, U = (E − Ir)/(1 + r/Rv)
 * 乙: ammeter next to the cell, voltmeter across the rheostat, U = E − I(r + Ra)
 */
import type { FitResult } from '../../../contract';
import { fitLinear, pointsOf } from '../../../fits';
import { rounded } from '../../../numbers';
import type { Noise } from '../../lesson';
import { kinds, type Settings } from '../../settings';
import { AMMETER, readOf, setTo, VOLTMETER } from '../instruments';

export const PARAMS = {
  I: {
    label: '电流表读数 I（调变阻器得到）',
    unit: 'A',
    min: 0.1,
    max: 0.5,
    step: 0.05,
    value: 0.25,
    takes: [0.05, 0.6],
  },
  E: { label: '电池电动势（真值）', unit: 'V', min: 1.3, max: 1.6, step: 0.01, value: 1.5, takes: [1, 2] },
  r: { label: '电池内阻（真值）', unit: 'Ω', min: 0.2, max: 2, step: 0.01, value: 0.5, takes: [0.05, 3] },
  conn: kinds('接法（0 甲：V 接电源两端 / 1 乙：A 串电源侧）', ['甲', '乙']),
};
export type Setup = Settings<typeof PARAMS>;

const { resistance: Ra } = AMMETER;
const { resistance: Rv } = VOLTMETER;

/** 甲, else 乙 */
export const isAcrossCell = ({ conn }: Setup): boolean => conn === 0;

/** V, at this true current */
export const terminalVoltage = (p: Setup, I = p.I): number =>
  isAcrossCell(p) ? (p.E - p.r * I) / (1 + p.r / Rv) : p.E - I * (p.r + Ra);

/** The rheostat's resistance that gives the current, Ω */
export function rheostatFor(p: Setup): number {
  const outside = terminalVoltage(p) / p.I;
  return isAcrossCell(p) ? outside - Ra : (outside * Rv) / (Rv - outside);
}

export type Row = {
  Rext: number;
  I: number;
  U: number;
  conn: number;
};

/** U over I; nothing when the currents differ by no more than a reading error. */
export function lineOf(rows: readonly Row[]): FitResult | null {
  const currents = rows.map(({ I }) => I);
  const spread = Math.max(...currents) - Math.min(...currents);
  return spread > 1.5 * 10 ** -AMMETER.decimals ? fitLinear(pointsOf(rows, 'I', 'U')) : null;
}

export function measure(p: Setup, noise: Noise): Row {
  const current = setTo(p.I, AMMETER, noise);
  return {
    Rext: rheostatFor(p),
    I: rounded(current, AMMETER.decimals),
    U: readOf(terminalVoltage(p, current), VOLTMETER, noise),
    conn: p.conn,
  };
}
