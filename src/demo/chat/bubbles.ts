import { element } from '../../kit/element';
import { typesetFormulas } from '../../kit/typeset';

export interface Bubbles {
  /** plain text; its formulas are set afterwards. A hint goes when a key has been saved. */
  add(kind: 'user' | 'ai' | 'err', text: string, isHint?: boolean): void;
  /** the last bubble is a hint */
  endsInHint(): boolean;
  clearHints(): void;
  clear(): void;
}

export function createBubbles(list: HTMLElement): Bubbles {
  const toEnd = () => {
    list.scrollTop = list.scrollHeight;
  };
  return {
    add(kind, text, isHint) {
      const bubble = element('div', `xw-msg ${kind}`);
      if (isHint) bubble.dataset.hint = '1';
      bubble.append(element('div', 'txt', text));
      list.append(bubble);
      toEnd();
      void typesetFormulas([bubble]).then(toEnd); // set formulas are higher than their source
    },
    endsInHint: () => (list.lastElementChild as HTMLElement | null)?.dataset.hint === '1',
    clearHints: () => {
      for (const hint of list.querySelectorAll('[data-hint]')) hint.remove();
    },
    clear: () => list.replaceChildren(),
  };
}
