/** `YC_PSANDBOX`: the physics symbols on their stage. */
import { createEngine, type Engine } from './engine';
import { createProbe } from './probe/probe';

let engine: Engine | undefined;

function unmount(): boolean {
  const ended = engine;
  engine = undefined; // the stage is free before its owner hears of it
  try {
    ended?.tearDown();
  } catch {
    // the owner's failure can't bring the stage back
  }
  return ended !== undefined;
}

window.YC_PSANDBOX = {
  mount(stage, options) {
    if (!stage) return null;
    unmount();
    engine = createEngine(stage, options ?? {});
    return true;
  },
  unmount,
  isMounted: () => engine !== undefined,
  ...createProbe(() => engine),
};
