/**
 * A lamp's filament in thermal balance: I²R(T) = A(T⁴ − T₀⁴), with R(T) = R₀(T/T₀)^1.2 (tungsten)
 * T   filament temperature, K (293 to 3200); T₀ room temperature, where its resistance is R₀
 * A   heat loss, W/K⁴, so that the rated power keeps the rated temperature
 * U   what the voltmeter is set to with the divider, V (0 to 3)
 */
import type { Noise } from '../../lesson';
import { kinds, type Settings } from '../../settings';
import { AMMETER, readOf, VOLTMETER } from '../instruments';

const ROOM = 293;
const HOTTEST = 3200;
const GAMMA = 1.2;

/** with its rated voltage (V), current (A) and temperature (K) */
const bulb = (U: number, I: number, T: number) => ({
  name: `${U} V ${I} A`,
  power: U * I,
  R0: U / I / (T / ROOM) ** GAMMA,
  A: (U * I) / (T ** 4 - ROOM ** 4),
});

const BULBS = [bulb(2.5, 0.3, 2800), bulb(3.8, 0.3, 2800), bulb(2.5, 0.75, 2900)];

export const PARAMS = {
  U: { label: '灯泡两端电压（电压表读数）', unit: 'V', min: 0, max: 3, step: 0.05, value: 1 },
  bulb: kinds(
    '灯泡规格（0:2.5V0.3A / 1:3.8V0.3A / 2:2.5V0.75A）',
    BULBS.map(({ name }) => name),
  ),
  conn: kinds('电流表接法（0 外接 / 1 内接）', ['外接', '内接']),
};
export type Setup = Settings<typeof PARAMS>;

/** largest by smallest voltage, from which on the resistance grows by more than the reading errors of most rows */
export const WIDE_ENOUGH = 1.5;

/** Temperature, resistance and current at this voltage across the lamp. */
function filament({ R0, A }: ReturnType<typeof bulb>, U: number): { T: number; R: number; I: number } {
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
export function circuitOf(p: Setup) {
  const bulb = BULBS[p.bulb];
  /** the voltmeter's leads take in the ammeter */
  const inside = p.conn === 1;
  let lampU = p.U;
  if (inside)
    for (let i = 0; i < 8; i++) lampU = Math.max(0, p.U - filament(bulb, lampU).I * AMMETER.resistance);
  const { T, R, I: lampI } = filament(bulb, lampU);
  return {
    bulb,
    inside,
    lampU,
    lampI,
    T,
    R,
    /** through the ammeter */
    I: inside ? lampI : lampI + lampU / VOLTMETER.resistance,
    /** 1 at the rated power */
    brightness: (lampU * lampI) / bulb.power,
  };
}

export type Row = {
  U: number;
  I: number;
  /** 0 without a current, which tells nothing of the filament */
  R: number;
  P: number;
};

export function measure(p: Setup, noise: Noise): Row {
  const U = Math.max(0, readOf(p.U, VOLTMETER, noise));
  const I = Math.max(0, readOf(circuitOf(p).I, AMMETER, noise));
  return { U, I, R: I > 0 ? U / I : 0, P: U * I };
}
