/**
 * How points breathe. A shader moves the glows, script the names; both take their constants from here.
 *
 * size   = rest size × (1 + strength × pulse × (1 + sin(2 t + φ))) × (1 + 0.05 sin(5.3 t + 2.7 φ + lead))
 * height = rest height + 0.26 sin(0.8 t + 1.7 φ)
 * t  time in seconds; φ  the point's own phase in radians; pulse  0.07 at rest
 */
const PULSE_RATE = 2;
const SHIMMER = { depth: 0.05, rate: 5.3, phases: 2.7 };
const DRIFT = { height: 0.26, rate: 0.8, phases: 1.7 };

/** The white core beats stronger than the glow around it, and a little ahead. */
export interface Rhythm {
  strength: number;
  lead: number;
}
export const GLOW_RHYTHM: Rhythm = { strength: 1, lead: 0 };
export const CORE_RHYTHM: Rhythm = { strength: 1.4, lead: 1.4 };

/** One of seven phases, taken from the id, so that the points don't breathe as one. */
export function phaseOf(id: string): number {
  const first = id.charCodeAt(0) || 0;
  const another = id.length > 1 ? id.charCodeAt(Math.min(2, id.length - 1)) : 0;
  return (((first + another + id.length) % 7) / 7) * 2 * Math.PI;
}

export const driftOf = (now: number, phase: number): number =>
  DRIFT.height * Math.sin(DRIFT.rate * now + DRIFT.phases * phase);

const float = (value: number) => value.toFixed(4);

/** Height and size for a shader; `swellOf` is how many times as large as at rest a point is. */
export const BREATHING_SHADER = `
float driftOf(float now, float phase) {
  return ${float(DRIFT.height)} * sin(${float(DRIFT.rate)} * now + ${float(DRIFT.phases)} * phase);
}
float swellOf(float now, float phase, float pulse, float strength, float lead) {
  return (1.0 + strength * pulse * (1.0 + sin(${float(PULSE_RATE)} * now + phase)))
    * (1.0 + ${float(SHIMMER.depth)} * sin(${float(SHIMMER.rate)} * now + ${float(SHIMMER.phases)} * phase + lead));
}`;
