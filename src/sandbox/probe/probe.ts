/** Drives and reads a mounted sandbox without a pointer; for checks only. Unmounted, it answers with nothing. */
import { clamp } from '../../kit/numbers';
import { type AssemblyOptions, assemble } from '../assembly';
import { collectToTray } from '../bodies/removal';
import { change } from '../change';
import { STEP } from '../dynamics/rules';
import { formulaStateOf, roundedCopy, roundedReadout, setQuantity } from '../dynamics/state';
import { stepFormulasOnce } from '../dynamics/step';
import type { Engine } from '../engine';
import { signatureOf } from '../formulas/recognition';
import { EQUATIONS } from '../formulas/table';
import { distance } from '../geometry';
import { dockedGlyphs, paletteList } from '../glyphs/tray';
import { applyPreset, PRESET_KEYS } from '../presets';
import type { Body, World } from '../world';
import { bodyState, divInfo, letterState, rawBody } from './snapshots';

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
      const { world: here, isPaused, options } = engine;
      return {
        mounted: true,
        W: here.width,
        H: here.height,
        groundY: here.groundY,
        t: here.time,
        bodies: here.bodies.length,
        freeLetters: here.looseGlyphs.length,
        formulas: here.fragments.length,
        particles: here.particles.length,
        panelLetters: dockedGlyphs(here).length,
        paused: isPaused,
        preset: options.preset ?? '',
        presetKeys: PRESET_KEYS,
        domNodes: here.elements.overlay.querySelectorAll('*').length + 1,
      };
    },
    applyPreset(key: string) {
      const engine = mounted();
      if (!engine) return null;
      const bodies: ReturnType<typeof bodyState>[] = [];
      const applied = applyPreset(engine, key, body => bodies.push(bodyState(engine.world, body)));
      return applied ? { key: applied, made: { bodies } } : null;
    },
    addBody: read(null, (here, letters: string | string[], { th, ...place }: BodyOptions = {}) => {
      const body = assemble(here, letters, { ...place, turn: th });
      return body && bodyState(here, body);
    }),
    clear: read(null, here => {
      mounted()!.clearAll();
      return { bodies: here.bodies.length, free: here.looseGlyphs.length };
    }),
    collect: read(null, here => {
      collectToTray(here);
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
    rawBodies: read([], here => here.bodies.map(rawBody)),
    letters: read([], here =>
      Object.assign(
        here.looseGlyphs.map(g => letterState(here, g)),
        { palette: paletteList(here) },
      ),
    ),
    palette: read([], paletteList),
    host: read(null, here => here.elements.overlay.parentElement),
    distance: read(null, ({ bodies }, a: number, b: number) =>
      bodies[a] && bodies[b] ? distance(bodies[a], bodies[b]) : null,
    ),
    divInfo: ofBody((_, body) => divInfo(body)),

    eqTable: read([], () =>
      EQUATIONS.map(({ id, toks, text }) => {
        const sig = signatureOf(toks);
        return { id, sig, sigCodes: Array.from(sig, ch => ch.charCodeAt(0)), toks, text };
      }),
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
      setQuantity(body, key, value);
      if (key === 'theta') body.turn = value;
      return roundedReadout(body);
    }),
    setVelocity: ofBody((_, body, vx: number, vy: number) => Boolean(change(body, { vx, vy }))),
    eqVel: ofBody((here, body, vx: number, vy: number = 0) => {
      if (!body.formula) return null;
      change(formulaStateOf(body), { vx0: vx, vy0: vy });
      body.justSet.delete('v'); // the latest word counts
      change(body, { vx, vy });
      return { id: here.bodies.indexOf(body), vx, vy };
    }),
    eqState: ofBody((_, { formulaState }) => (formulaState ? roundedCopy(formulaState, 6) : null)),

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
