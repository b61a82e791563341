/** One mounted sandbox: its stage, its frame loop in a fixed order, and its end. */
import { clamp } from '../kit/numbers';
import { createAchievements } from './achievements';
import { stepArrows } from './arrow/outputs';
import { isSource } from './bodies/kinds';
import { collectToTray, removeAllBodies } from './bodies/removal';
import { animate } from './drawing/animation';
import { placeGlyphs, showCursor } from './drawing/placement';
import { render } from './drawing/render';
import { stepFormulas } from './dynamics/step';
import { stepBlackHole } from './effects/black-hole';
import { stepExplosions } from './effects/explosions';
import { stepFinale } from './effects/finale';
import { stepFragments } from './effects/fragments';
import { stepParticles } from './effects/particles';
import { stepShake } from './effects/shake';
import { tableOrigin, worldRect } from './geometry';
import { refreshHover } from './gestures/hover';
import { listen } from './gestures/pointer';
import { refillTray, sortTray } from './glyphs/tray';
import { collideBodies } from './motion/collisions';
import { keepOffControls } from './motion/controls';
import { looseArea, MARGIN, within } from './motion/edges';
import { stepField } from './motion/fields';
import { stepPhysics } from './motion/free-motion';
import { stepGravity } from './motion/gravity';
import { createOperationLog } from './operation-log';
import { applyPreset } from './presets';
import { buildStage } from './stage-elements';
import type { World } from './world';

export interface SandboxOptions {
  /** called at the end of every teardown */
  onUnmount?: () => void;
  preset?: string;
  hint?: string;
  /** false hides the toolbar */
  toolbar?: boolean;
}

export interface Engine {
  world: World;
  options: SandboxOptions;
  isPaused: boolean;
  clearAll(): void;
  resize(): void;
  stepFrame(dt: number): void;
  tearDown(): void;
}

const TOAST_MS = 1400;
/** seconds: the first frame has no other to be measured from, and a stalled one doesn't count in full */
const FIRST_FRAME = 0.008;
const LONGEST_FRAME = 0.033;

function stepFrame(world: World, dt: number): void {
  world.origin = undefined;
  tableOrigin(world); // both before anything writes a style
  world.trayBox = worldRect(world, world.elements.panel);
  world.time += dt;
  stepPhysics(world, dt);
  collideBodies(world);
  stepFormulas(world, dt);
  stepGravity(world, dt);
  stepField(world, dt);
  keepOffControls(world);
  stepArrows(world, dt);
  animate(world, dt);
  stepExplosions(world, dt);
  stepBlackHole(world, dt);
  stepFinale(world, dt);
  stepFragments(world, dt);
  stepParticles(world, dt);
  stepShake(world, dt);
  refreshHover(world);
  render(world);
  placeGlyphs(world);
  showCursor(world);
}

function resize(world: World): void {
  const { table, canvas } = world.elements;
  world.width = Math.max(200, table.clientWidth);
  world.height = Math.max(160, table.clientHeight);
  world.groundY = Math.round(0.8 * world.height);
  const { width, height, groundY, pixelRatio } = world;
  canvas.width = Math.round(width * pixelRatio);
  canvas.height = Math.round(height * pixelRatio);
  canvas.style.width = `${width}px`;
  canvas.style.height = `${height}px`;
  world.canvas.setTransform(pixelRatio, 0, 0, pixelRatio, 0, 0);
  world.origin = undefined;
  sortTray(world);
  world.achievements.place(tableOrigin(world));
  world.toolbar = worldRect(world, world.elements.bar);
  for (const body of world.bodies) {
    if (isSource(body)) continue;
    body.x = within(body.x, MARGIN, width);
    body.y = within(body.y, MARGIN, groundY);
  }
  const { left, right, top, bottom } = looseArea(world);
  for (const glyph of world.looseGlyphs) {
    glyph.x = clamp(glyph.x, left, right);
    glyph.y = clamp(glyph.y, top, bottom);
  }
}

function createWorld(host: Element, options: SandboxOptions): World {
  const elements = buildStage(host, options);
  return {
    width: 0,
    height: 0,
    groundY: 0,
    time: 0,
    pixelRatio: window.devicePixelRatio || 1,
    elements,
    canvas: elements.canvas.getContext('2d')!,
    bodies: [],
    looseGlyphs: [],
    fragments: [],
    particles: [],
    tray: new Map(),
    glyphOf: new Map(),
    pointer: { x: -9999, y: -9999 },
    isTrashDragged: false,
    unsteppedTime: 0,
    formulaTime: 0,
    events: { ring: [], seq: 0 },
    achievements: createAchievements(),
    log: createOperationLog(),
    say: () => {},
  };
}

/** Shows a line at the foot of the stage for a moment. */
function createToast(toast: HTMLElement) {
  let timer = 0;
  return {
    say(text: string): void {
      toast.textContent = text;
      toast.classList.add('on');
      clearTimeout(timer);
      timer = window.setTimeout(() => toast.classList.remove('on'), TOAST_MS);
    },
    stop: () => clearTimeout(timer),
  };
}

export function createEngine(host: Element, options: SandboxOptions): Engine {
  const world = createWorld(host, options);
  const { overlay, toast: line, buttons } = world.elements;
  const toast = createToast(line);
  const ending = new AbortController();
  const { signal } = ending;
  let request = 0;
  let last: number | undefined;
  world.say = toast.say;

  function clearAll(): void {
    removeAllBodies(world);
    refillTray(world);
    world.log.add('clear');
  }

  function frame(now: number): void {
    request = requestAnimationFrame(frame);
    const dt = last === undefined ? FIRST_FRAME : clamp((now - last) / 1000, 0, LONGEST_FRAME);
    last = now;
    if (!engine.isPaused) engine.stepFrame(dt);
  }

  const onClick = (button: HTMLElement, said: string, act: () => void) => {
    const press = () => {
      act();
      toast.say(said);
    };
    button.addEventListener('click', press, { signal });
  };

  const engine: Engine = {
    world,
    options,
    isPaused: false,
    clearAll,
    resize: () => resize(world),
    stepFrame: dt => stepFrame(world, dt),
    tearDown() {
      world.log.add('unmount');
      cancelAnimationFrame(request);
      ending.abort();
      toast.stop();
      overlay.remove();
      world.achievements.remove();
      options.onUnmount?.();
    },
  };

  listen(world, clearAll, signal);
  onClick(buttons.empty, '已清空', clearAll);
  onClick(buttons.collect, '已全部收回面板', () => collectToTray(world));
  onClick(buttons.reset, '已重置', () => {
    clearAll();
    world.time = 0;
    applyPreset(engine, options.preset);
  });
  window.addEventListener('resize', engine.resize, { signal });
  world.log.add('mount');
  refillTray(world);
  engine.resize();
  request = requestAnimationFrame(frame);
  applyPreset(engine, options.preset);
  return engine;
}
