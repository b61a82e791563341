/**
 * A lamp's filament in thermal balance: I²R(T) = A(T⁴ − T₀⁴), with R(T) = R₀(T/T₀)^1.2 (tungsten)
 * T   filament temperature, K (293 to 3200); T₀ room temperature, where its resistance is R₀
 * A   heat loss, W/K⁴, so that the rated power keeps the rated temperature
 * U   what the voltmeter is set to with the divider, V (0 to 3)
 */
import type { Params } from '../../../bench/params';
import { clamp } from '../../kit/numbers';
import { AMMETER, choice, setting, VOLTMETER } from '../kit/instruments';

const ROOM = 293;
const HOTTEST = 3200;
const GAMMA = 1.2;

const mkBulb = (name: string, Ur: number, Ir: number, Tr: number) => {
  const Rr = Ur / Ir;
  const A = (Ur * Ir) / (Tr ** 4 - ROOM ** 4);
  return { name, Ur, Ir, Tr, Rr, R0: Rr / (Tr / ROOM) ** GAMMA, A };
};

export type Bulb = ReturnType<typeof mkBulb>;

export const BULBS: readonly Bulb[] = [
  mkBulb('2.5 V 0.3 A', 2.5, 0.3, 2800),
  mkBulb('3.8 V 0.3 A', 3.8, 0.3, 2800),
  mkBulb('2.5 V 0.75 A', 2.5, 0.75, 2900),
];

/** Temperature, resistance and current at this voltage across the lamp. */
export function filamentT({ R0, A }: Bulb, U: number): { T: number; R: number; I: number } {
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
export function vaSolve(p?: Params) {
  const bulb = BULBS[choice(p, 'bulb', 0, 2)]!;
  const set = setting(p, 'U', 1, 0, VOLTMETER.range);
  /** the voltmeter's leads take in the ammeter */
  const inside = choice(p, 'conn', 0, 1) === 1;
  const { resistance: Ra } = AMMETER;
  let lampU = set;
  if (inside) {
    for (let i = 0; i < 8; i++) lampU = clamp(set - filamentT(bulb, lampU).I * Ra, 0, VOLTMETER.range);
  }
  const { T, R, I } = filamentT(bulb, lampU);
  return {
    ...{ bulb, set, inside, lampU, T, R, lampI: I },
    /** what the meters show */
    U: inside ? lampU + I * Ra : lampU,
    I: inside ? I : I + lampU / VOLTMETER.resistance,
    P: lampU * I,
    /** 1 at the rated power */
    brightness: clamp((lampU * I) / (bulb.Ur * bulb.Ir), 0, 1.6),
  };
}

export type LampCircuit = ReturnType<typeof vaSolve>;

export type LampRow = {
  U: number;
  I: number;
  /** null without a current */
  R: number | null;
  P: number;
};
