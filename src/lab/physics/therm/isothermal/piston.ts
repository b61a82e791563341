/** Where the picture shows the piston: it glides to a new volume while the clock runs, else it stands there at once. */
import { clamp } from '../../../numbers';
import { PARAMS } from './model';

/** share of the remaining way that it goes in one second, at the start */
const SPEED = 7;

/** mL */
let shown = PARAMS.V.value;

export function glide(V: number, dt: number): void {
  const left = V - shown;
  shown = Math.abs(left) < 0.01 ? V : shown + left * clamp(SPEED * dt, 0, 1);
}

export function shownVolume(V: number, running: boolean): number {
  if (!running) shown = V;
  return shown;
}
