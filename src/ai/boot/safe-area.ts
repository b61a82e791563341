import type { Insets } from '../../page';

const SIDES = { top: '--sat', bottom: '--sab', left: '--sal', right: '--sar' } as const;

/** Takes the larger of the browser's safe-area inset and the phone shell's, side by side. */
function applyInsets(insets?: Insets): void {
  if (!insets) return;
  for (const [side, variable] of Object.entries(SIDES)) {
    const pixels = Math.trunc(Number(insets[side as keyof Insets])) || 0;
    document.documentElement.style.setProperty(variable, `max(env(safe-area-inset-${side},0px),${pixels}px)`);
  }
}

window.__ycApplyInsets = applyInsets;
window.__ycInsetsCb = applyInsets;
applyInsets(window.__ycInsets);
