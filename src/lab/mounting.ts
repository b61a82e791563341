/** Where a bench is shown: in one place at a time, or nowhere. */

import { messageOf } from '../kit/message-of';
import type { MountOptions } from './contract';
import type { ViewedBench } from './view/bench';
import { type BenchStyle, benchStyle, dropCSS, injectCSS } from './view/style';
import { type BenchView, createView } from './view/view';

interface Shown {
  style: BenchStyle;
  /** the bench as its view reads it; called at every mount */
  viewed(): ViewedBench;
  warn(text: string): void;
}

export function createMounting({ style, viewed, warn }: Shown) {
  const styleId = `${style.prefix}CSS`;
  const mounting = {
    view: null as BenchView | null,
    mount(container: Element | null, options: MountOptions = {}): boolean {
      if (!(container instanceof Element)) return false;
      mounting.unmount();
      injectCSS(styleId, benchStyle(style));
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
  };
  return mounting;
}
