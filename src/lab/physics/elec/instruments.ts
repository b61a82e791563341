/** The instruments of the electricity experiments, and how a reading comes out. */
import { rounded } from '../../numbers';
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

/** standard deviation of a reading, in its last decimal */
const READING_ERROR = 0.3;

export const NO_ERROR: Noise = () => 0;

/** What the student reads when the true value is `value`. */
export const readOf = (value: number, { decimals }: Instrument, noise: Noise): number =>
  rounded(value + noise(READING_ERROR * 10 ** -decimals), decimals);
