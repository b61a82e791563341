/** What bodies do, by the laws on their cards; no page is needed. */
import { expect, test } from '@playwright/test';
import { handleInReach } from './bodies/handle';
import { RULES, STEP } from './dynamics/rules';
import { setQuantity, worthOf } from './dynamics/state';
import { stepFormulasOnce } from './dynamics/step';
import { EQUATIONS } from './formulas/table';
import { keepOffControls } from './motion/controls';
import { holdInside, roomOf } from './motion/edges';
import { stepField } from './motion/fields';
import { stepPhysics } from './motion/free-motion';
import { stepGravity } from './motion/gravity';
import type { Body, World } from './world';

const FORMULA = new Map(EQUATIONS.map(formula => [formula.id, formula]));

const bodyWith = (more: Partial<Body>) =>
  ({
    x: 300,
    y: 300,
    vx: 0,
    vy: 0,
    turn: 0,
    hw: 20,
    hh: 20,
    letters: [],
    members: [],
    pills: [],
    mass: 1,
    formulaState: {},
    justSet: new Set(),
    reported: new Set(),
    ...more,
  }) as Body;
const silent = { events: { seq: 0, ring: [] }, achievements: { count() {} }, log: { add() {} } };
const worldOf = (...bodies: Body[]) =>
  ({
    bodies,
    looseGlyphs: [],
    particles: [],
    width: 10000,
    groundY: 8000,
    formulaTime: 0,
    ...silent,
  }) as unknown as World;

/** A formula with these values, after so many seconds on an otherwise empty stage. */
function run(id: string, values: Record<string, number>, seconds: number): Body {
  const body = bodyWith({ x: 5000, y: 4000, formula: FORMULA.get(id), formulaState: undefined });
  for (const [symbol, value] of Object.entries(values)) setQuantity(body, symbol, value);
  const world = worldOf(body);
  for (let i = 0; i < Math.round(seconds / STEP); i++) stepFormulasOnce(world);
  return body;
}

/** One step of a formula's rule with these values. */
function after(rule: string, values: Record<string, number>, body = bodyWith({})): Body {
  const state = body.formulaState!;
  RULES[rule]({ world: worldOf(body), body, state, n: symbol => values[symbol] });
  return body;
}

for (const [id, values, seconds, symbol, expected] of [
  ['pressure', { F: 100, S: 0.05 }, 0.1, 'p压', 2000],
  ['circular', { T: 0.5 }, 0.1, 'ω', 12.566],
  ['powerW', { W: 60, t: 4 }, 0.1, 'P', 15],
  ['joule', { I: 2, R: 3, t: 0 }, 5, 'Q', 60],
  ['emf', { ε: 9, r: 1, R: 2 }, 0.1, 'U', 6],
  ['cap', { C: 2, U: 5 }, 5, 'Q', 10],
  ['resis', { ρ: 1.5, L: 4, S: 2 }, 0.1, 'R', 3],
  ['heatmass', { Q: 42000, c比: 4200, m: 2 }, 0.1, 'T', 5],
  ['uniform-field', { U: 60, d: 200 }, 0.1, 'E', 3e6], // 200 px are 20 µm
  ['photoelectric', { h: 2, ν: 3, W: 4 }, 0.1, 'E能', 2],
] as const) {
  test(`${FORMULA.get(id)!.text} gives ${symbol} = ${expected}`, () => {
    expect(Number(run(id, values, seconds).formulaState![symbol]) / expected).toBeCloseTo(1, 4);
  });
}

test('every formula has a rule, but for those whose quantities are all set', () => {
  const without = EQUATIONS.filter(({ id }) => !(id in RULES)).map(({ id }) => id);
  expect(without).toEqual(['eff', 'delta', 'coscomp']);
});

test('what a formula is worth follows from its quantities, also before its first step', () => {
  const worth = (id: string) =>
    worthOf(bodyWith({ formula: FORMULA.get(id), formulaState: { F: 10, t: 2, λ: 3, f: 4 } }));
  expect([worth('impetus'), worth('wave')]).toEqual([20, 12]);
});

test('a gas at the same temperature has twice the pressure in half the volume', () => {
  const gas = run('ideal-gas', { p压: 1e5, V: 2, T: 300 }, 0.1);
  gas.formulaState!.V = 1;
  stepFormulasOnce(worldOf(gas));
  expect(gas.formulaState!.p压).toBeCloseTo(2e5, 3);
});

test('a spring of 40 N/m swings 1 kg in 0.993 s, and 4 kg in twice the time', () => {
  const passes = (m: number) => {
    const spring = run('hooke', { k: 40, m }, STEP); // starts from its greatest length
    const world = worldOf(spring);
    let count = 0;
    for (let i = 0; i < 10 / STEP; i++) {
      const before = spring.x > 5000;
      stepFormulasOnce(world);
      if (spring.x > 5000 !== before) count++;
    }
    return count;
  };
  expect([passes(1), passes(4)]).toEqual([20, 10]); // through the middle within 10 s
});

test('an impulse of 10 N·s gives 2 kg a speed of 5, and no more', () => {
  for (const seconds of [1.1, 3]) {
    expect(run('impetus', { F: 10, t: 1, m: 2 }, seconds).vx).toBeCloseTo(-5, 1);
  }
});

test('a charge circles with the radius mv/qB', () => {
  const charge = run('lorentz', { m: 1, q: 2, B: 0.5, v: 30 }, Math.PI); // half a turn at 1 rad/s
  expect(Math.hypot(charge.x - 5000, charge.y - 4000)).toBeCloseTo(60, 0);
});

test('a thrown body flies along its parabola', () => {
  const ball = bodyWith({ x: 5000, y: 4000, vx: 300, vy: -600, letters: ['m', 'g'], scale: 1 });
  const world = worldOf(ball);
  for (let i = 0; i < 500; i++) stepPhysics(world, 0.001);
  // 300 · 0.5 to the side; 600 · 0.5 up and ½ · 2600 · 0.5² down; the air takes about a hundredth
  expect(ball.x - 5000).toBeGreaterThan(147);
  expect(ball.x - 5000).toBeLessThan(150);
  expect(Math.abs(ball.y - 4000 - 25)).toBeLessThan(4);
});

test('a well of gravity pulls what is within its reach, weaker from farther away', () => {
  const well = bodyWith({ x: 5000, y: 4000, gravity: 'well' });
  const things = [120, 320, 380].map(d => bodyWith({ x: 5000 + d, y: 4000, letters: ['m'] }));
  stepGravity(worldOf(well, ...things), 0.01);
  // 52000 / (d + 80) px/s² for a hundredth of a second
  expect(things.map(({ vx }) => vx)).toEqual([-2.6, -1.3, 0].map(v => expect.closeTo(v, 6)));
});

test('what is lighter than the liquid rises', () => {
  const wood = after('buoyancy', { ρ: 1, g: 10, V: 2, m: 1 });
  const iron = after('buoyancy', { ρ: 1, g: 10, V: 2, m: 8 });
  expect([Math.sign(wood.vy), Math.sign(iron.vy)]).toEqual([-1, 1]);
});

test('a block slides once tan θ is larger than μ', () => {
  const block = (turn: number) => after('friction', { μ: 0.5, m: 1, g: 10 }, bodyWith({ turn }));
  expect([0.4, 0.5].map(turn => block(turn).formulaState!.slides)).toEqual([false, true]); // tan 0.4 = 0.42, tan 0.5 = 0.55
  const { vx, vy } = block(1);
  expect(Math.hypot(vx, vy) / STEP).toBeCloseTo(5.713, 3); // 10 (sin 1 − 0.5 cos 1)
});

test('a positive charge speeds up along the electric field, a negative one against it', () => {
  const field = bodyWith({ kind: 'E' });
  const [plus, minus] = ([1, -1] as const).map(sign => bodyWith({ kind: 'q', sign }));
  stepField(worldOf(field, plus, minus), 0.1);
  expect([Math.sign(plus.vx), Math.sign(minus.vx)]).toEqual([1, -1]);
});

test('a formula stands on the stage with its whole card, and keeps off an open tray', () => {
  const card = { left: 9900, right: 10100, top: 790, bottom: 830, cy: 810 };
  const formula = bodyWith({ x: 10000, y: 770, vx: 50, formula: FORMULA.get('ohm'), card, scale: 1 });
  const world = worldOf(formula);
  holdInside(world, formula, 0.5, roomOf(formula));
  expect([formula.x, formula.vx, formula.y]).toEqual([9900, -25, 770]);
  const tray = { left: 8, right: 9992, top: 500, bottom: 900 };
  keepOffControls(Object.assign(world, { trayBox: tray, trayTop: tray.top, looseGlyphs: [] }));
  expect(formula.y + 90 + 28).toBeLessThan(500); // the pills begin 90 px below its middle and are 28 px high
});

test('nothing that can be taken lies under the toolbar, nor does the handle that turns it', () => {
  const toolbar = { left: 8, right: 240, top: 8, bottom: 50 };
  const tray = { left: 8, right: 9992, top: 8000, bottom: 8100 };
  const topOf = (more: Parameters<typeof bodyWith>[0]) => {
    const body = bodyWith({ x: 100, y: 20, hh: 26, scale: 1, ...more });
    keepOffControls(Object.assign(worldOf(body), { toolbar, trayBox: tray }));
    return body.y - 50;
  };
  expect(topOf({})).toBe(26);
  expect(topOf({ letters: ['m', 'a'] })).toBe(30 + 26 + 15); // the handle is 15 px round its middle
  expect(topOf({ x: 600 })).toBe(-30);
});

test('what has rested against the tray falls whole when the tray makes room', () => {
  const body = bodyWith({ x: 200, y: 380, letters: ['m', 'g'], scale: 1 });
  const world = Object.assign(worldOf(body), { width: 390, groundY: 626, trayTop: 410 }); // of a phone
  const tray = { left: 8, right: 382, top: 410, bottom: 740 };
  for (let i = 0; i < 600; i++) {
    stepPhysics(world, 1 / 120);
    keepOffControls(Object.assign(world, { trayBox: i < 300 ? tray : { ...tray, top: 740 } }));
  }
  expect(world.bodies).toEqual([body]);
  expect(body.y).toBeGreaterThan(600);
});

test('the handle of an electric field stands where a hand can reach it', () => {
  const toolbar = { left: 8, right: 382, top: 8, bottom: 50 };
  const handleAt = (more: Parameters<typeof bodyWith>[0]) => {
    const field = bodyWith({ kind: 'E', x: 200, ...more });
    return handleInReach(Object.assign(worldOf(field), { width: 390, groundY: 600, toolbar }), field);
  };
  expect(handleAt({ y: 300 })).toEqual({ x: 200, y: 140 });
  expect(handleAt({ y: 200 })).toEqual({ x: 200, y: 360 });
  expect(handleAt({ x: 100, y: 300, turn: -Math.PI / 2 })!.x).toBeCloseTo(260);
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
