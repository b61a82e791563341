/** `YC_LABMOBILE`: the laboratories on a phone. It arranges their outer parts and knows nothing of their work. */
import { element } from '../kit/element';
import { messageOf } from '../kit/message-of';
import { isNarrow } from '../kit/narrow-screen';
import css from '../pages/style/labs.css' with { type: 'text' };
import { addDock } from './lab/dock';
import { measured } from './lab/measured';
import { addTabs, type BenchTabs } from './lab/tabs';

const CSS_ID = 'ycLabMCSS';

interface Attachment {
  kind: string;
  root: Element;
  tabs: BenchTabs | null;
  dock: { remove(): void } | null;
}

let attachment: Attachment | null = null;

/** The last of the head's sheets: a laboratory brings its own when it is mounted. */
function putStyle(): void {
  const style = document.getElementById(CSS_ID) ?? element('style', '', '', CSS_ID);
  style.textContent = css;
  document.head.append(style);
}

function detach(): boolean {
  const wasAttached = attachment !== null;
  attachment?.tabs?.remove();
  attachment?.dock?.remove();
  attachment = null;
  document.getElementById(CSS_ID)?.remove();
  return wasAttached;
}

window.YC_LABMOBILE = {
  attach(kind, root, options) {
    detach();
    if (!root || document.documentElement.dataset.shell !== 'mobile') return false;
    putStyle();
    window.__ycApplyInsets?.(window.__ycInsets);
    const isSandbox = kind === 'psandbox';
    const stage = root.parentElement ?? document.getElementById('xwStage');
    attachment = {
      kind,
      root,
      tabs: isSandbox ? null : addTabs(root, kind, options?.tab === 'list' ? 'list' : 'data'),
      dock: isSandbox && stage ? addDock(stage) : null,
    };
    return true;
  },
  detach,
  setPanelLab(on) {
    const panel = document.getElementById('xiwang');
    panel?.classList.toggle('yc-lab-on', on);
    return panel !== null;
  },
  setTab(name) {
    if (!attachment?.tabs || (name !== 'list' && name !== 'data')) return false;
    attachment.tabs.show(name);
    return true;
  },
  tab: () => attachment?.tabs?.shown() ?? null,
  attached: () => attachment !== null,
  kind: () => attachment?.kind ?? null,
  tabs: () => Boolean(attachment?.tabs),
  isNarrow,
  cssId: CSS_ID,
  metrics() {
    if (!attachment) return null;
    const { kind, root, tabs } = attachment;
    const css = document.getElementById(CSS_ID) !== null;
    const common = { kind, tab: tabs?.shown() ?? null, css, tabs: tabs !== null };
    try {
      return kind === 'psandbox' ? common : { ...common, ...measured(root, kind) };
    } catch (fault) {
      return { ...common, err: messageOf(fault) };
    }
  },
};
