/** The push of the relaxation in its plainest form, to test and to time the quick one against. */
import { type Cloth, PUSH, REACH, TOUCHING } from './relaxation';

export function pushByTestingAllPairs({ x, z, vx, vz }: Cloth): void {
  for (let a = 0; a < x.length; a++) {
    for (let b = a + 1; b < x.length; b++) {
      const dx = x[a] - x[b];
      const dz = z[a] - z[b];
      const distance = Math.sqrt(dx * dx + dz * dz);
      if (distance >= REACH || distance <= TOUCHING) continue;
      const push = (PUSH * (REACH - distance)) / distance;
      vx[a] += push * dx;
      vz[a] += push * dz;
      vx[b] -= push * dx;
      vz[b] -= push * dz;
    }
  }
}
