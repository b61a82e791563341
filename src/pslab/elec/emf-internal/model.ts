/**
 * EMF and internal resistance of a cell by voltmeter and ammeter: U = E − Ir
 * E  EMF, V (1.0 to 2.0); r  internal resistance, Ω (0.05 to 3)
 * I  current through the ammeter, A (0.05 to 0.6), set with the rheostat
 * 甲: voltmeter across the cell, U = (E − Ir)/(1 + r/Rv)
 * 乙: ammeter next to the cell, voltmeter across the rheostat, U = E − I(r + Ra)
 */
import type { Params } from '../../../bench/params';
import { clamp } from '../../kit/numbers';
import { AMMETER, choice, setting, VOLTMETER } from '../kit/instruments';

const { resistance: Ra } = AMMETER;
const { resistance: Rv } = VOLTMETER;

/** V, at the true current */
export const terminalVoltage = (E: number, r: number, conn: number, I: number): number =>
  conn === 0 ? (E - r * I) / (1 + r / Rv) : E - I * (r + Ra);

/** The true values of the circuit; `R` is the rheostat's resistance that gives the current. */
export function emfSolve(p?: Params) {
  const E = setting(p, 'E', 1.5, 1, 2);
  const r = setting(p, 'r', 0.5, 0.05, 3);
  const I = setting(p, 'I', 0.25, 0.05, AMMETER.range);
  const conn = choice(p, 'conn', 0, 1);
  if (conn === 0) {
    const U = terminalVoltage(E, r, conn, I);
    return { E, r, I, conn, U, R: clamp(U / I - Ra, 0.02, 500) };
  }
  const parallel = clamp(E / I - r - Ra, 0.02, 0.9 * Rv);
  return { E, r, I, conn, U: I * parallel, R: clamp((parallel * Rv) / (Rv - parallel), 0.02, 5000) };
}

export type CellCircuit = ReturnType<typeof emfSolve>;

export type CellRow = { Rext: number; I: number; U: number; conn: number };
