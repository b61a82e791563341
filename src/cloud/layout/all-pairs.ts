/** The push of the relaxation in its plainest form, to test and to time the quick one against. */
import { type Cloth, PUSH, REACH, TOUCHING } from './relaxation';

// read once: an imported name costs a look-up at every use
const [push, reach, touching] = [PUSH, REACH, TOUCHING];

export function pushByTestingAllPairs({ x, z, vx, vz }: Cloth): void {
  for (let a = 0; a < x.length; a++) {
    for (let b = a + 1; b < x.length; b++) {
      const dx = x[a] - x[b];
      const dz = z[a] - z[b];
      const square = dx * dx + dz * dz;
      if (square >= reach * reach || square <= touching * touching) continue;
      const distance = Math.sqrt(square);
      const force = (push * (reach - distance)) / distance;
      vx[a] += force * dx;
      vz[a] += force * dz;
      vx[b] -= force * dx;
      vz[b] -= force * dz;
    }
  }
}
