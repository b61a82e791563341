/** A right click on a body offers its copy. */

import { clamp } from '../../kit/numbers';
import { BODY, spawnField } from '../bodies/body';
import { change } from '../change';
import { lettersOf } from '../formulas/recognition';
import { GD, ringGo, slot } from '../glyphs/glyph';
import { refresh } from '../typesetting/refresh';
import type { Body, World } from '../world';

function copyField(world: World, src: Body, kind: 'B' | 'E' | 'q' | 'I'): void {
  const at = { x: src.x + 28 + 40 * Math.random(), y: src.y + 27 + 30 * Math.random() };
  const { th, Bz, qsign, Isign } = src;
  change(spawnField(world, kind, at), { th, Bz, qsign, Isign, pop: 1 });
}

export function copyBody(world: World, src: Body): void {
  if (src.kind && src.kind !== 'T') copyField(world, src, src.kind);
  if (src.kind) return;
  const copies = new Map(
    lettersOf(src).map(glyph => {
      const copy = GD(world, glyph.ch);
      change(copy, { state: 'mem', zone: glyph.zone });
      return [glyph, copy] as const;
    }),
  );
  const body = BODY(world, src.x, src.y);
  change(body, { copied: true, pop: 1, vx: 60, vy: -40 });
  body.massG = src.massG && copies.get(src.massG);
  body.mem = src.mem.flatMap(glyph => copies.get(glyph) ?? []);
  refresh(world, body);
  if (src.massG && body.massG) {
    const [from, to] = [slot(src, src.massG), slot(body, body.massG)];
    body.x += from.x - to.x;
    body.y += from.y - to.y;
  }
  ringGo(world, body);
}

export function createCopyMenu(world: World) {
  const { menu } = world.elements;
  let body: Body | undefined;
  return {
    open(x: number, y: number, one: Body): void {
      body = one;
      menu.style.left = `${clamp(x, 0, Math.max(0, world.W - 90))}px`;
      menu.style.top = `${clamp(y, 0, Math.max(0, world.H - 40))}px`;
      menu.classList.add('on');
    },
    close: () => menu.classList.remove('on'),
    copy(): void {
      if (body && world.bodies.includes(body)) copyBody(world, body);
      menu.classList.remove('on');
    },
  };
}
