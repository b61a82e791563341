import type { MmlNode } from '@mathjax/src/js/core/MmlTree/MmlNode.js';
import { SerializedMmlVisitor } from '@mathjax/src/js/core/MmlTree/SerializedMmlVisitor.js';

/**
 * Unseen and without room, but in line and open to selection: else three clicks would select a line only up to its
 * first formula, and a formula at its end could not be copied.
 */
export const SPOKEN_STYLES = {
  'mjx-spoken': {
    display: 'inline-block',
    width: '1px',
    height: '1px',
    'margin-right': '-1px',
    overflow: 'hidden',
    'clip-path': 'inset(50%)',
  },
  'mjx-spoken *': { display: 'inline' }, // nobody sees it, so it needs no layout as mathematics
};

const mathml = new SerializedMmlVisitor();

/** A screen reader gets the formula as MathML in place of its picture. */
export function letSpeak(formula: HTMLElement, root: MmlNode): void {
  for (const part of formula.children) part.setAttribute('aria-hidden', 'true');
  const spoken = document.createElement('mjx-spoken');
  spoken.innerHTML = mathml.visitTree(root).replace(/\n */g, '');
  formula.append(spoken);
}
