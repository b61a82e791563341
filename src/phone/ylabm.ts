/** `YC_LABMOBILE`: the laboratories on a narrow screen. It arranges their outer parts and knows nothing of their work. */
import { addDock } from './lab/dock';
import { addTabs, type BenchTabs } from './lab/tabs';

let kind: string | null = null;
let tabs: BenchTabs | null = null;
let dock: { remove(): void } | null = null;

function detach(): boolean {
  const wasAttached = kind !== null;
  tabs?.remove();
  dock?.remove();
  kind = null;
  tabs = null;
  dock = null;
  return wasAttached;
}

window.YC_LABMOBILE = {
  attach(lab, root, { tab } = {}) {
    detach();
    if (!root) return false;
    kind = lab;
    if (lab === 'psandbox') dock = addDock(root.parentElement as HTMLElement);
    else tabs = addTabs(root, lab, tab === 'list' ? 'list' : 'data');
    return true;
  },
  detach,
  setPanelLab(on) {
    const panel = document.getElementById('xiwang');
    panel?.classList.toggle('yc-lab-on', on);
    return panel !== null;
  },
  setTab(name) {
    if (!tabs || (name !== 'list' && name !== 'data')) return false;
    tabs.show(name);
    return true;
  },
  metrics: () => (kind === null ? null : { kind, tab: tabs?.shown() ?? null, tabs: tabs !== null }),
};
