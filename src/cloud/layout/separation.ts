/** A point that takes room, seen from above. */
export interface Body {
  x: number;
  z: number;
  readonly glowRadius: number;
}

/** Bodies this close have no direction to move apart in. */
export const TOUCHING = 1e-4;

/** Glows may overlap a little. */
const ROOM = 0.62;

/** Between the middles of two glows with these radii. */
export const neededDistance = (radius: number, otherRadius: number, least: number): number =>
  Math.max(least, ROOM * (radius + otherRadius));

const cellNumber = (column: number, row: number) => column * 1e5 + row;

/** Closes half of what two bodies lack in distance; false when they lack nothing. */
function pushApart(a: Body, b: Body, leastDistance: number): boolean {
  const needed = neededDistance(a.glowRadius, b.glowRadius, leastDistance);
  const dx = a.x - b.x;
  const dz = a.z - b.z;
  const distance = Math.sqrt(dx * dx + dz * dz);
  if (distance >= needed || distance <= TOUCHING) return false;
  const part = (needed - distance) / 4 / distance;
  a.x += part * dx;
  a.z += part * dz;
  b.x -= part * dx;
  b.z -= part * dz;
  return true;
}

/**
 * Moves overlapping bodies apart, pass by pass, until none overlap or the passes have run out. Each pass
 * sorts them into cells wide enough that bodies which overlap lie in the same or in touching cells.
 */
export function separate(bodies: readonly Body[], leastDistance: number, passes: number): void {
  const largest = bodies.reduce((most, body) => Math.max(most, body.glowRadius), 0);
  const side = neededDistance(largest, largest, leastDistance);

  /** true when it moved anything */
  const pass = (): boolean => {
    const cells = new Map<number, number[]>();
    bodies.forEach((body, i) => {
      const cell = cellNumber(Math.floor(body.x / side), Math.floor(body.z / side));
      const members = cells.get(cell);
      if (members) members.push(i);
      else cells.set(cell, [i]);
    });
    let moved = false;
    bodies.forEach((body, i) => {
      const column = Math.floor(body.x / side);
      const row = Math.floor(body.z / side);
      for (let dc = -1; dc <= 1; dc++) {
        for (let dr = -1; dr <= 1; dr++) {
          for (const j of cells.get(cellNumber(column + dc, row + dr)) ?? []) {
            if (j > i && pushApart(body, bodies[j], leastDistance)) moved = true;
          }
        }
      }
    });
    return moved;
  };
  for (let count = 0; count < passes && pass(); count++);
}
