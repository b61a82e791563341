/**
 * Lets linked points pull each other together and close ones push each other apart, seen from above.
 *
 * Spring of a link, on each end:        force = 0.0055 (d − 11), towards the other end
 * Push of two points closer than 8.5:   force = 0.0275 (8.5 − d), away from the other point
 * d  horizontal distance, scene units; every point has mass 1, every round lasts 1
 */
export const REST_LENGTH = 11;
export const SPRING = 0.0055;
export const REACH = 8.5;
export const PUSH = 0.0275;
const ROUNDS = 800;

/** Points closer than this have no direction to move apart in. */
export const TOUCHING = 0.001;

/** What is left of a velocity after a round: the motion dies down towards the end. */
const damping = (round: number): number => (round <= 550 ? 0.93 : round <= 700 ? 0.9 : 0.84);

/** Places and velocities of all points, and the numbers of the two points of every link. */
export interface Cloth {
  x: Float64Array;
  z: Float64Array;
  vx: Float64Array;
  vz: Float64Array;
  from: Int32Array;
  to: Int32Array;
}

export function pullLinks({ x, z, vx, vz, from, to }: Cloth): void {
  for (let link = 0; link < from.length; link++) {
    const a = from[link];
    const b = to[link];
    const dx = x[a] - x[b];
    const dz = z[a] - z[b];
    const distance = Math.sqrt(dx * dx + dz * dz) || TOUCHING;
    const pull = (SPRING * (distance - REST_LENGTH)) / distance;
    vx[a] -= pull * dx;
    vz[a] -= pull * dz;
    vx[b] += pull * dx;
    vz[b] += pull * dz;
  }
}

/** Cells are as deep as the push reaches, and narrow: so fewer points beyond its reach are looked at. */
const COLUMNS_IN_REACH = 4;

/**
 * Pushes close points apart. The points are sorted into cells, row by row, so that those within reach of a
 * point stand in two runs of the sorted list: the rest of its own row, and a piece of the next one.
 */
function createPush(count: number): (cloth: Cloth) => void {
  const cellOf = new Int32Array(count);
  const order = new Int32Array(count);
  const sortedX = new Float64Array(count);
  const sortedZ = new Float64Array(count);
  const pushX = new Float64Array(count);
  const pushZ = new Float64Array(count);
  let starts = new Int32Array(0);

  return ({ x, z, vx, vz }) => {
    let left = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let front = Number.POSITIVE_INFINITY;
    let back = Number.NEGATIVE_INFINITY;
    for (let i = 0; i < count; i++) {
      if (x[i] < left) left = x[i];
      if (x[i] > right) right = x[i];
      if (z[i] < front) front = z[i];
      if (z[i] > back) back = z[i];
    }
    const perUnit = COLUMNS_IN_REACH / REACH;
    // empty cells at both ends of a row keep a point's run inside the rows it belongs to
    const columns = Math.floor((right - left) * perUnit) + 1 + 2 * COLUMNS_IN_REACH;
    const cells = columns * (Math.floor((back - front) / REACH) + 2);

    // counting sort: while it runs, starts[c + 1] is where the next point of cell c goes
    if (starts.length < cells + 2) starts = new Int32Array(2 * cells + 2);
    starts.fill(0, 0, cells + 2);
    for (let i = 0; i < count; i++) {
      const row = Math.floor((z[i] - front) / REACH);
      const cell = row * columns + Math.floor((x[i] - left) * perUnit) + COLUMNS_IN_REACH;
      cellOf[i] = cell;
      starts[cell + 2]++;
    }
    for (let cell = 2; cell < cells + 2; cell++) starts[cell] += starts[cell - 1];
    for (let i = 0; i < count; i++) {
      const place = starts[cellOf[i] + 1]++;
      order[place] = i;
      sortedX[place] = x[i];
      sortedZ[place] = z[i];
      pushX[place] = 0;
      pushZ[place] = 0;
    }

    // now the points of cell c stand from starts[c] to starts[c + 1]
    for (let a = 0; a < count; a++) {
      const cell = cellOf[order[a]];
      const ax = sortedX[a];
      const az = sortedZ[a];
      let sumX = 0;
      let sumZ = 0;
      for (let row = 0; row < 2; row++) {
        const middle = cell + row * columns;
        const start = row === 0 ? a + 1 : starts[middle - COLUMNS_IN_REACH];
        const end = starts[middle + COLUMNS_IN_REACH + 1];
        for (let b = start; b < end; b++) {
          const dx = ax - sortedX[b];
          const dz = az - sortedZ[b];
          const square = dx * dx + dz * dz;
          if (square >= REACH * REACH || square <= TOUCHING * TOUCHING) continue;
          const push = PUSH * (REACH / Math.sqrt(square) - 1);
          sumX += push * dx;
          sumZ += push * dz;
          pushX[b] -= push * dx;
          pushZ[b] -= push * dz;
        }
      }
      pushX[a] += sumX;
      pushZ[a] += sumZ;
    }
    for (let a = 0; a < count; a++) {
      vx[order[a]] += pushX[a];
      vz[order[a]] += pushZ[a];
    }
  };
}

function move({ x, z, vx, vz }: Cloth, kept: number): void {
  for (let i = 0; i < x.length; i++) {
    vx[i] *= kept;
    vz[i] *= kept;
    x[i] += vx[i];
    z[i] += vz[i];
  }
}

export function relax(
  cloth: Cloth,
  rounds = ROUNDS,
  pushClosePoints: (cloth: Cloth) => void = createPush(cloth.x.length),
): void {
  for (let round = 0; round < rounds; round++) {
    pullLinks(cloth);
    pushClosePoints(cloth);
    move(cloth, damping(round));
  }
}
