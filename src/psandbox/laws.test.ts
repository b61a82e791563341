/** What bodies do, by the laws on their cards; no page is needed. */
import { expect, test } from '@playwright/test';
import { RULES } from './dynamics/rules';
import { FORMULA } from './formulas/table';
import { holdInside, roomOf } from './motion/edges';
import { stepField } from './motion/fields';
import { stepGravity } from './motion/gravity';
import { keepOffTray } from './motion/tray-wall';
import type { Body, World } from './world';

const bodyWith = (more: Partial<Body>) =>
  ({
    x: 300,
    y: 300,
    vx: 0,
    vy: 0,
    turn: 0,
    hw: 20,
    hh: 20,
    mass: 1,
    formulaState: {},
    reported: new Set(),
    ...more,
  }) as Body;
const silent = { events: { seq: 0, ring: [] }, achievements: { count() {} }, log: { add() {} } };
const worldOf = (...bodies: Body[]) =>
  ({ bodies, width: 1000, groundY: 800, formulaTime: 0, ...silent }) as unknown as World;

/** One step of a formula's rule with these values. */
function after(rule: string, values: Record<string, number>, body = bodyWith({})): Body {
  const state = body.formulaState!;
  RULES[rule]({ world: worldOf(body), body, state, n: symbol => values[symbol] });
  return body;
}

test('what is lighter than the liquid rises', () => {
  const wood = after('buoyancy', { ρ: 1, g: 10, V: 2, m: 1 });
  const iron = after('buoyancy', { ρ: 1, g: 10, V: 2, m: 8 });
  expect([Math.sign(wood.vy), Math.sign(iron.vy)]).toEqual([-1, 1]);
});

test('a block slides once tan θ is larger than μ', () => {
  const slides = (turn: number) =>
    after('friction', { μ: 0.5, m: 1, g: 10 }, bodyWith({ turn })).formulaState!.slides;
  expect([slides(0.4), slides(0.5)]).toEqual([false, true]); // tan 0.4 = 0.42, tan 0.5 = 0.55
});

test('a positive charge speeds up along the electric field, a negative one against it', () => {
  const field = bodyWith({ kind: 'E', fieldSize: 400 });
  const [plus, minus] = [1, -1].map(chargeSign => bodyWith({ kind: 'q', chargeSign }));
  stepField(worldOf(field, plus, minus), 0.1);
  expect([Math.sign(plus.vx), Math.sign(minus.vx)]).toEqual([1, -1]);
});

test('a formula stands on the stage with its whole card, and keeps off an open tray', () => {
  const card = { left: 900, right: 1100, top: 790, bottom: 830, cy: 810 };
  const formula = bodyWith({ x: 1000, y: 770, vx: 50, formula: FORMULA.get('ohm'), card, scale: 1 });
  const world = worldOf(formula);
  holdInside(world, formula, 0.5, roomOf(formula));
  expect([formula.x, formula.vx, formula.y]).toEqual([900, -25, 770]);
  const tray = { left: 8, right: 992, top: 500, bottom: 900, cy: 700 };
  keepOffTray(Object.assign(world, { trayBox: tray, looseGlyphs: [] }));
  expect(formula.y + 60 + 28).toBeLessThan(500); // the card ends 60 px below its middle, and a pill is 28 px high
});

test('of a double star the lighter one runs the larger circle', () => {
  const star = (x: number, mass: number) => bodyWith({ x, mass, letters: ['v', 'v', 'r'] });
  const [light, heavy] = [star(300, 1), star(500, 3)];
  stepGravity(worldOf(light, heavy), 0.01);
  const { ownShare, partnerShare } = light.pair!;
  expect([ownShare, partnerShare]).toEqual([0.75, 0.25]);
});

test('two bodies that touch come to the temperature of their common heat', () => {
  const warm = (temp: number, m: number) =>
    bodyWith({ temp, formula: FORMULA.get('thermal-balance'), formulaState: { c比: 1, m } });
  const [cold, hot] = [warm(20, 1), warm(80, 3)];
  const world = worldOf(cold, hot);
  for (let i = 0; i < 3000; i++)
    RULES['thermal-balance']({
      world,
      body: cold,
      state: cold.formulaState!,
      n: symbol => Number(cold.formulaState![symbol]),
    });
  expect([cold.temp, hot.temp]).toEqual([65, 65].map(t => expect.closeTo(t, 3)));
});
