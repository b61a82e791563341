/**
 * A lamp's filament in thermal balance: I²R(T) = A(T⁴ − T₀⁴), with R(T) = R₀(T/T₀)^1.2 (tungsten)
 * T   filament temperature, K (293 to 3200); T₀ room temperature, where its resistance is R₀
 * A   heat loss, W/K⁴, so that the rated power keeps the rated temperature
 * U   what the voltmeter is set to with the divider, V (0 to 3)
 */
import { rounded } from '../../../numbers';
import { kinds, type Noise, type Settings } from '../../lesson';
import { AMMETER, readOf, setTo, VOLTMETER } from '../instruments';

export const PARAMS = {
  U: { label: '灯泡两端电压（电压表读数）', unit: 'V', min: 0, max: 3, step: 0.05, value: 1 },
  bulb: kinds('灯泡规格', ['2.5 V 0.3 A', '3.8 V 0.3 A', '2.5 V 0.75 A']),
  conn: kinds('电流表接法', ['外接', '内接']),
};
export type Setup = Settings<typeof PARAMS>;

/** largest by smallest voltage, from which on the resistance grows by more than the reading errors of most rows */
export const WIDE_ENOUGH = 1.5;

const ROOM = 293;
const HOTTEST = 3200;
const GAMMA = 1.2;

const mkBulb = (name: string, Ur: number, Ir: number, Tr: number) => {
  const Rr = Ur / Ir;
  const A = (Ur * Ir) / (Tr ** 4 - ROOM ** 4);
  return { name, Ur, Ir, Tr, Rr, R0: Rr / (Tr / ROOM) ** GAMMA, A };
};

type Bulb = ReturnType<typeof mkBulb>;

const BULBS: readonly Bulb[] = [
  mkBulb('2.5 V 0.3 A', 2.5, 0.3, 2800),
  mkBulb('3.8 V 0.3 A', 3.8, 0.3, 2800),
  mkBulb('2.5 V 0.75 A', 2.5, 0.75, 2900),
];

/** Temperature, resistance and current at this voltage across the lamp. */
function filamentT({ R0, A }: Bulb, U: number): { T: number; R: number; I: number } {
  if (!(U > 0)) return { T: ROOM, R: R0, I: 0 };
  const resistance = (T: number) => R0 * (T / ROOM) ** GAMMA;
  let [low, high] = [ROOM, HOTTEST];
  for (let i = 0; i < 60; i++) {
    const middle = (low + high) / 2;
    if (resistance(middle) * A * (middle ** 4 - ROOM ** 4) < U * U) low = middle;
    else high = middle;
  }
  return { T: low, R: resistance(low), I: U / resistance(low) };
}

/** The true values of the circuit. */
export function vaSolve({ U: set, bulb: kind, conn }: Setup) {
  const bulb = BULBS[Math.round(kind)];
  /** the voltmeter's leads take in the ammeter */
  const inside = conn > 0.5;
  let lampU = set;
  if (inside)
    for (let i = 0; i < 8; i++) lampU = Math.max(0, set - filamentT(bulb, lampU).I * AMMETER.resistance);
  const { T, R, I: lampI } = filamentT(bulb, lampU);
  return {
    bulb,
    set,
    inside,
    lampU,
    lampI,
    T,
    R,
    /** what the meters show */
    U: inside ? lampU + lampI * AMMETER.resistance : lampU,
    I: inside ? lampI : lampI + lampU / VOLTMETER.resistance,
    /** 1 at the rated power */
    brightness: (lampU * lampI) / (bulb.Ur * bulb.Ir),
  };
}

export type Circuit = ReturnType<typeof vaSolve>;

export type Row = {
  U: number;
  I: number;
  /** null without a current */
  R: number | null;
  P: number;
};

export function measure(p: Setup, noise: Noise): Row {
  const voltage = p.U && setTo(p.U, VOLTMETER, noise);
  const U = rounded(voltage, VOLTMETER.decimals);
  const I = Math.max(0, readOf(vaSolve({ ...p, U: voltage }).I, AMMETER, noise));
  return { U, I, R: I > 0 ? U / I : null, P: U * I };
}
