/** Scenes to start from. */
import { assemble } from './assembly';
import { change } from './change';
import type { Body, World } from './world';

interface Piece {
  letters: string;
  /** place as a share of the stage, and px to the right of it */
  at: [number, number, number?];
  motion: Partial<Pick<Body, 'vx' | 'vy' | 'turn'>>;
  /** what the scene is about: seen before the others */
  isSubject?: true;
}

const PRESETS: Readonly<Record<string, readonly Piece[]>> = {
  newton2: [{ letters: 'ma', at: [0.26, 0.3], motion: { turn: -0.45 } }],
  energy: [{ letters: '½mvv', at: [0.3, 0.24], motion: { vx: 520, vy: -260 } }],
  circular: [
    { letters: 'mvvr', at: [0.3, 0.46], motion: { vy: -70 } },
    { letters: 'mvvr', at: [0.3, 0.46, 150], motion: { vy: 70 } },
  ],
  gravity: [
    { letters: 'GMmr', at: [0.28, 0.42], motion: {} },
    { letters: 'm', at: [0.55, 0.62], motion: { vx: -40 } },
  ],
  freefall: [
    { letters: 'g', at: [0.3, 0.52], motion: {} },
    { letters: 'm', at: [0.42, 0.14], motion: { vy: 90 }, isSubject: true },
  ],
};

export const PRESET_KEYS = Object.keys(PRESETS);

/** What a scene is set up on. */
interface Stage {
  world: World;
  clearAll(): void;
  resize(): void;
}

/** Answers the scene's key, if there is such a scene. Each body is shown to `see` before it is set going. */
export function applyPreset(
  stage: Stage,
  name: string | undefined,
  see: (body: Body) => void = () => {},
): string | undefined {
  const key = String(name ?? '').toLowerCase();
  const pieces = Object.hasOwn(PRESETS, key) ? PRESETS[key] : undefined;
  if (!pieces) return undefined;
  const { world } = stage;
  stage.clearAll();
  stage.resize();
  world.time = 0;
  world.log.add('preset', { key });
  const made = pieces.map(({ letters, at: [fx, fy, px = 0], ...piece }) => {
    const place = { x: Math.round(fx * world.width) + px, y: Math.round(fy * world.height), spread: 24 };
    return { ...piece, body: assemble(world, letters, place)! };
  });
  made.sort((a, b) => Number(b.isSubject ?? false) - Number(a.isSubject ?? false));
  for (const { body } of made) see(body);
  for (const { body, motion } of made) change(body, motion);
  return key;
}
