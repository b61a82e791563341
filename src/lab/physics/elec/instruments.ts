/** The instruments of the electricity experiments, and how a reading comes out. */
import { clamp, rounded } from '../../numbers';
import type { Noise } from '../lesson';

interface Instrument {
  /** that are read, the last one estimated */
  decimals: number;
}

/** V, and its resistance in Ω */
export const VOLTMETER = { range: 3, decimals: 2, resistance: 3000 };
/** A, and its resistance in Ω */
export const AMMETER = { range: 0.6, decimals: 2, resistance: 0.1 };
/** mm */
export const MICROMETER = { decimals: 3 };
/** m */
export const RULER = { decimals: 4 };

/** beside instruments whose readings stand in no row yet */
export const UNRECORDED = '尚未记录数据（点「📏 测量一次」）';

/** standard deviation of a reading, in its last decimal */
const READING_ERROR = 0.3;

/** What the student reads when the true value is `value`. */
export const readOf = (value: number, { decimals }: Instrument, noise: Noise): number =>
  rounded(value + noise(READING_ERROR * 10 ** -decimals), decimals);

/** The true value after a hand has set the pointer, to within half of the last decimal. */
export const setTo = (wanted: number, { decimals }: Instrument, noise: Noise): number => {
  const unit = 10 ** -decimals;
  return wanted + clamp(noise(0.25 * unit), -0.5 * unit, 0.5 * unit);
};

/** Whether the pointer would stand at its stop. */
export const isBeyond = (reading: number, { range }: { range: number }): boolean => reading > range;
