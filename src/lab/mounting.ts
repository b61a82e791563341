/** Where a bench is shown: in one place at a time, or nowhere. */

import { messageOf } from '../kit/message-of';
import type { Bench } from './bench';
import type { MountOptions } from './contract';
import { type AnyPlugIn, clearRows, reset } from './session';
import type { OwnParts, ViewedBench } from './view/bench';
import { benchStyle, dropCSS, injectCSS } from './view/style';
import { type BenchView, createView } from './view/view';

const viewed = <Spec extends AnyPlugIn<Row>, Row>(bench: Bench<Spec, Row>, own: OwnParts): ViewedBench => {
  const { laboratory, registry, sessions, session, advance, writeParam, noteFault } = bench;
  const { style, texts, rules } = laboratory;
  return {
    ...own,
    prefix: style.prefix,
    measuring: rules.measure,
    texts,
    typesWithoutRange: rules.params.typesWithoutRange,
    session,
    list: registry.list,
    lookAt: sessions.lookAt,
    writeParam,
    advance,
    reset: () => reset(session()!),
    clear: () => clearRows(session()!),
    noteFault,
  };
};

/** `ownParts` makes the bench's own cards, anew for every mount. */
export function createMounting<Spec extends AnyPlugIn<Row>, Row>(
  bench: Bench<Spec, Row>,
  ownParts: () => OwnParts,
) {
  const { style } = bench.laboratory;
  const styleId = `${style.prefix}CSS`;
  const mounting = {
    view: null as BenchView | null,
    mount(container: Element | null, options: MountOptions = {}): boolean {
      if (!(container instanceof Element)) return false;
      mounting.unmount();
      injectCSS(styleId, benchStyle(style));
      mounting.view = createView(viewed(bench, ownParts()), container, options);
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
