/** Drives and reads a mounted sandbox without a pointer; for checks only. Unmounted, it answers with nothing. */
import { clamp } from '../../kit/numbers';
import { type AssemblyOptions, assemble } from '../assembly';
import { collectToPanel } from '../bodies/removal';
import { change } from '../change';
import { STEP } from '../dynamics/rules';
import { formulaStateOf, roundedReadout } from '../dynamics/state';
import { stepFormulasOnce } from '../dynamics/step';
import type { Engine } from '../engine';
import { signatureOf } from '../formulas/recognition';
import { EQUATIONS } from '../formulas/table';
import { distance } from '../geometry';
import { paletteList } from '../glyphs/tray';
import { applyPreset, PRESET_KEYS } from '../presets';
import type { Body, World } from '../world';
import { bodyState, divInfo, letterState } from './snapshots';

type BodyOptions = Omit<AssemblyOptions, 'turn'> & { th?: number };

const LONGEST_STEP = 0.05;
const whole = (n: unknown, otherwise: number, most: number): number =>
  clamp(Math.trunc(Number(n ?? otherwise)) || 1, 1, most);

export function createProbe(mounted: () => Engine | undefined) {
  const world = (): World | undefined => mounted()?.world;
  /** Answers from the mounted world, else the given value. */
  const read =
    <Args extends unknown[], T, U>(otherwise: U, answer: (world: World, ...args: Args) => T) =>
    (...args: Args): T | U => {
      const here = world();
      return here ? answer(here, ...args) : otherwise;
    };
  const ofBody = <Args extends unknown[], T>(answer: (world: World, body: Body, ...args: Args) => T) =>
    read(null, (here, id: number, ...args: Args) => {
      const body = here.bodies[id];
      return body ? answer(here, body, ...args) : null;
    });

  return {
    state() {
      const engine = mounted();
      if (!engine) return { mounted: false };
      const {
        width,
        height,
        groundY,
        time: t,
        bodies,
        looseGlyphs,
        fragments,
        particles,
        elements,
      } = engine.world;
      return {
        mounted: true,
        W: width,
        H: height,
        groundY,
        t,
        bodies: bodies.length,
        freeLetters: looseGlyphs.length,
        formulas: fragments.length,
        particles: particles.length,
        paused: engine.isPaused,
        panelLetters: paletteList(engine.world).filter(one => one.docked).length,
        preset: engine.options.preset ?? '',
        presetKeys: PRESET_KEYS,
        domNodes: elements.overlay.querySelectorAll('*').length + 1,
      };
    },
    applyPreset(key: string) {
      const engine = mounted();
      const made = engine && applyPreset(engine, key);
      if (!made) return null;
      return { key: made.key, made: { bodies: made.made.map(b => bodyState(engine.world, b)) } };
    },
    addBody: read(null, (here, letters: string | string[], { th, ...place }: BodyOptions = {}) => {
      const body = assemble(here, letters, { ...place, turn: th });
      return body && bodyState(here, body);
    }),
    clear() {
      mounted()?.clearAll();
      return read(null, here => ({ bodies: here.bodies.length, free: here.looseGlyphs.length }))();
    },
    collect: read(null, here => {
      collectToPanel(here);
      return { docked: here.elements.panel.childElementCount };
    }),
    stepOnce: read(null, (here, dt?: number) => {
      const step = typeof dt === 'number' && dt > 0 ? Math.min(dt, LONGEST_STEP) : 1 / 60;
      mounted()!.stepFrame(step);
      const { time: t, bodies, looseGlyphs: freeL, particles } = here;
      return { t, bodies: bodies.length, free: freeL.length, particles: particles.length };
    }),
    pause: () => setPaused(mounted(), true),
    resume: () => setPaused(mounted(), false),

    bodies: read([], here => here.bodies.map(b => bodyState(here, b))),
    letters: read([], here => here.looseGlyphs.map(g => letterState(here, g))),
    palette: read([], paletteList),
    distance: read(null, ({ bodies }, a: number, b: number) =>
      bodies[a] && bodies[b] ? distance(bodies[a], bodies[b]) : null,
    ),
    divInfo: ofBody((_, body) => divInfo(body)),

    eqTable: read([], () =>
      EQUATIONS.map(({ id, toks, text }) => ({ id, sig: signatureOf(toks), toks, text })),
    ),
    eqEvents: read([], ({ events }, n?: number) => (n && n > 0 ? events.ring.slice(-n) : [...events.ring])),
    eqClearEvents: read(false, ({ events }) => {
      events.ring = [];
      events.seq = 0;
      return true;
    }),
    eqClock: read({ t: 0, acc: 0, dt: 0 }, ({ formulaTime: t, unsteppedTime: acc }) => ({
      t,
      acc,
      dt: STEP,
    })),
    eqStep: read(null, (here, n?: number) => {
      const steps = whole(n, 1, 100000);
      for (let i = 0; i < steps; i++) stepFormulasOnce(here);
      return { t: here.formulaTime, n: steps };
    }),
    /** Sets a quantity of a formula; `theta` turns the body. */
    eqSet: ofBody((_, body, key: string, value: number) => {
      const state = formulaStateOf(body);
      state[key === 'R' || key === 'U' ? `${key}set` : key] = value;
      if (key === 'R' || key === 'U') state[key] = value;
      if (key === 'theta') body.turn = value;
      return roundedReadout(body);
    }),
    setVelocity: ofBody((_, body, vx: number, vy: number) => Boolean(change(body, { vx, vy }))),
    eqVel: ofBody((here, body, vx: number, vy: number = 0) => {
      if (!body.formula) return null;
      change(formulaStateOf(body), { vx0: vx, vy0: vy });
      change(body, { vx, vy });
      return { id: here.bodies.indexOf(body), vx, vy };
    }),
    eqState: ofBody((_, body) => (body.formulaState ? { ...body.formulaState } : null)),

    operationLog: read([], ({ log }, n?: number) => {
      if (n !== 0) return log.newest(whole(n, 500, 500));
      log.clear();
      return [];
    }),
    operationLogClear: read(false, ({ log }) => {
      log.clear();
      return true;
    }),
  };
}

function setPaused(engine: Engine | undefined, isPaused: boolean): boolean {
  if (engine) engine.isPaused = isPaused;
  return engine !== undefined;
}

export type SandboxProbe = ReturnType<typeof createProbe>;
