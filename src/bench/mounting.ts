/** Where a bench is shown: in one place at a time, or nowhere. */
import type { MountOptions } from './contract';
import { messageOf } from './faults';
import type { ViewedBench } from './view/bench';
import { FORMULA_STYLE } from './view/formula';
import { type BenchStyle, benchStyle, dropCSS, injectCSS } from './view/style';
import { type BenchView, createView } from './view/view';

interface Shown {
  style: BenchStyle;
  /** rules of the bench's own cards */
  ownStyle: string;
  /** the bench as its view reads it; called at every mount */
  viewed(): ViewedBench;
  warn(text: string): void;
}

export function createMounting({ style, ownStyle, viewed, warn }: Shown) {
  const styleId = `${style.prefix}CSS`;
  const mounting = {
    view: null as BenchView | null,
    mount(container: Element | null, options: MountOptions = {}): boolean {
      if (!(container instanceof Element)) return false;
      mounting.unmount();
      injectCSS(styleId, benchStyle(style) + FORMULA_STYLE + ownStyle);
      mounting.view = createView(viewed(), container, options);
      return true;
    },
    unmount(): boolean {
      if (!mounting.view) return false;
      const shown = mounting.view;
      mounting.view = null;
      try {
        shown.destroy();
      } catch (fault) {
        warn(`unmount: ${messageOf(fault)}`); // the host's callback failed; the view is gone all the same
      }
      dropCSS(styleId);
      return true;
    },
    isMounted: (): boolean => mounting.view !== null,
    play: (): boolean => mounting.view?.play() ?? false,
    pause: (): boolean => mounting.view?.pause() ?? false,
    resize(): { w: number; h: number } | null {
      mounting.view?.resize();
      return mounting.view && { w: mounting.view.W, h: mounting.view.H };
    },
  };
  return mounting;
}
