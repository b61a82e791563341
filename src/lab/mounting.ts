/** Where a bench is shown: in one place at a time, or nowhere. */
import { messageOf } from '../kit/message-of';
import type { AnyBench } from './bench';
import type { MountOptions } from './contract';
import type { OwnParts } from './view/bench';
import { benchStyle, dropCSS, injectCSS } from './view/style';
import { type BenchView, createView } from './view/view';

/** `ownParts` makes the bench's own cards, anew for every mount. */
export function createMounting(bench: AnyBench, ownParts: () => OwnParts) {
  const styleId = `${bench.prefix}CSS`;
  const mounting = {
    view: null as BenchView | null,
    mount(container: Element | null, options: MountOptions = {}): boolean {
      if (!(container instanceof Element)) return false;
      mounting.unmount();
      bench.faults.restart(bench.laboratory.warnsAgain);
      injectCSS(styleId, benchStyle(bench.laboratory.style));
      mounting.view = createView(bench, ownParts(), container, options);
      return true;
    },
    unmount(): boolean {
      if (!mounting.view) return false;
      const shown = mounting.view;
      mounting.view = null;
      try {
        shown.destroy();
      } catch (fault) {
        bench.warn(`unmount: ${messageOf(fault)}`); // the host's callback failed; the view is gone all the same
      }
      dropCSS(styleId);
      return true;
    },
  };
  return mounting;
}

export type Mounting = ReturnType<typeof createMounting>;
