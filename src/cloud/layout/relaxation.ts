/**
 * Lets linked points pull each other together and close ones push each other apart, seen from above.
 *
 * Spring of a link, on each end:        force = 0.0055 (d − 11), towards the other end
 * Push of two points closer than 8.5:   force = 0.0275 (8.5 − d), away from the other point
 * d  horizontal distance, scene units; every point has mass 1, every round lasts 1
 */
const REST_LENGTH = 11;
const SPRING = 0.0055;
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

function pullLinks({ x, z, vx, vz, from, to }: Cloth): void {
  const strength = SPRING;
  const restLength = REST_LENGTH;
  for (let link = 0; link < from.length; link++) {
    const a = from[link];
    const b = to[link];
    const dx = x[a] - x[b];
    const dz = z[a] - z[b];
    const pull = strength * (1 - restLength / (Math.sqrt(dx * dx + dz * dz) || TOUCHING));
    vx[a] -= pull * dx;
    vz[a] -= pull * dz;
    vx[b] += pull * dx;
    vz[b] += pull * dz;
  }
}

/**
 * The points sorted into cells, row by row, so that those within reach of a point stand in two runs of the
 * sorted list: the rest of its own row, and a piece of the next one.
 */
interface Sorted {
  x: Float64Array;
  z: Float64Array;
  pushX: Float64Array;
  pushZ: Float64Array;
  /** the point's number in the network */
  order: Int32Array;
  /** the cell of each point, by its number in the network */
  cellOf: Int32Array;
  /** where the points of each cell start */
  starts: Int32Array;
  /** cells in a row */
  columns: number;
}

/** Cells are as deep as the push reaches, and narrow: so fewer points beyond its reach are looked at. */
const COLUMNS_IN_REACH = 4;

function sortIntoCells({ x, z }: Cloth, sorted: Sorted): void {
  const { order, cellOf } = sorted;
  const [left, right, front, back] = boundsOf(x, z);
  const perUnit = COLUMNS_IN_REACH / REACH;
  // empty cells at both ends of a row keep a point's run inside the rows it belongs to
  const columns = Math.floor((right - left) * perUnit) + 1 + 2 * COLUMNS_IN_REACH;
  const cells = columns * (Math.floor((back - front) / REACH) + 2);
  if (sorted.starts.length < cells + 2) sorted.starts = new Int32Array(2 * cells + 2);
  sorted.columns = columns;

  // counting sort: while it runs, starts[c + 1] is where the next point of cell c goes
  const { starts } = sorted;
  starts.fill(0, 0, cells + 2);
  for (let i = 0; i < x.length; i++) {
    const row = Math.floor((z[i] - front) / REACH);
    const cell = row * columns + Math.floor((x[i] - left) * perUnit) + COLUMNS_IN_REACH;
    cellOf[i] = cell;
    starts[cell + 2]++;
  }
  for (let cell = 2; cell < cells + 2; cell++) starts[cell] += starts[cell - 1];
  for (let i = 0; i < x.length; i++) {
    const place = starts[cellOf[i] + 1]++;
    order[place] = i;
    sorted.x[place] = x[i];
    sorted.z[place] = z[i];
  }
}

function boundsOf(x: Float64Array, z: Float64Array): [number, number, number, number] {
  let left = x[0];
  let right = x[0];
  let front = z[0];
  let back = z[0];
  for (let i = 1; i < x.length; i++) {
    if (x[i] < left) left = x[i];
    if (x[i] > right) right = x[i];
    if (z[i] < front) front = z[i];
    if (z[i] > back) back = z[i];
  }
  return [left, right, front, back];
}

/** The loop that a layout spends its time in. Local copies of the constants make it twice as fast. */
function pushSorted({ x, z, pushX, pushZ, order, cellOf, starts, columns }: Sorted): void {
  const within = REACH * REACH;
  const touching = TOUCHING * TOUCHING;
  const strength = PUSH;
  const reach = REACH;
  const side = COLUMNS_IN_REACH;
  pushX.fill(0);
  pushZ.fill(0);
  for (let a = 0; a < x.length; a++) {
    const ownCell = cellOf[order[a]];
    const ax = x[a];
    const az = z[a];
    let sumX = 0;
    let sumZ = 0;
    for (let row = 0; row < 2; row++) {
      const cell = ownCell + row * columns;
      const end = starts[cell + side + 1];
      for (let b = row === 0 ? a + 1 : starts[cell - side]; b < end; b++) {
        const dx = ax - x[b];
        const dz = az - z[b];
        const square = dx * dx + dz * dz;
        if (square < within && square > touching) {
          const push = strength * (reach / Math.sqrt(square) - 1);
          const x2 = push * dx;
          const z2 = push * dz;
          sumX += x2;
          sumZ += z2;
          pushX[b] -= x2;
          pushZ[b] -= z2;
        }
      }
    }
    pushX[a] += sumX;
    pushZ[a] += sumZ;
  }
}

/** Pushes close points apart. */
function createPush(count: number): (cloth: Cloth) => void {
  const numbers = () => new Float64Array(count);
  const sorted: Sorted = {
    x: numbers(),
    z: numbers(),
    pushX: numbers(),
    pushZ: numbers(),
    order: new Int32Array(count),
    cellOf: new Int32Array(count),
    starts: new Int32Array(0),
    columns: 0,
  };
  return cloth => {
    if (!count) return;
    sortIntoCells(cloth, sorted);
    pushSorted(sorted);
    for (let place = 0; place < count; place++) {
      cloth.vx[sorted.order[place]] += sorted.pushX[place];
      cloth.vz[sorted.order[place]] += sorted.pushZ[place];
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
