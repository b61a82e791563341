/** Scenes to start from. */

import { assemble } from './assembly';
import { change } from './change';
import type { Body, World } from './world';

interface Piece {
  letters: string;
  /** place as a share of the stage, and px to the right of it */
  at: [number, number, number?];
  motion: Partial<Pick<Body, 'vx' | 'vy' | 'turn'>>;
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
    { letters: 'm', at: [0.42, 0.14], motion: { vy: 90 } },
    { letters: 'g', at: [0.3, 0.52], motion: {} },
  ],
};

export const PRESET_KEYS = Object.keys(PRESETS);

function build(world: World, { letters, at: [fx, fy, px = 0], motion }: Piece): Body | null {
  const place = { x: Math.round(fx * world.width) + px, y: Math.round(fy * world.height), spread: 24 };
  const body = assemble(world, letters, place);
  return body && change(body, motion);
}

/** What a scene is set up on. */
interface Stage {
  world: World;
  clearAll(): void;
  resize(): void;
}

/** Answers what was made; nothing when there is no such scene. */
export function applyPreset(stage: Stage, name: string | undefined): { key: string; made: Body[] } | null {
  const key = (name ?? '').toLowerCase();
  const pieces = Object.hasOwn(PRESETS, key) ? PRESETS[key] : undefined;
  if (!pieces) return null;
  const { world } = stage;
  stage.clearAll();
  stage.resize();
  world.time = 0;
  world.log.add('preset', { key });
  return { key, made: pieces.flatMap(piece => build(world, piece) ?? []) };
}
