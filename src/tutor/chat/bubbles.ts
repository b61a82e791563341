import { renderAiText } from '../../kit/ai-text';
import { element } from '../../kit/element';
import { typesetFormulas } from '../../kit/typeset';

export interface Bubbles {
  /** plain text; its formulas are set afterwards. A hint goes when a key has been saved. */
  add(kind: 'user' | 'ai' | 'err' | 'note', text: string, isHint?: boolean): void;
  /** shows below the bubbles that an answer is on its way */
  during<T>(work: Promise<T>): Promise<T>;
  /** the last bubble is a hint */
  endsInHint(): boolean;
  clearHints(): void;
  clear(): void;
}

export function createBubbles(list: HTMLElement): Bubbles {
  let awaited = 0;
  const toEnd = () => {
    list.scrollTop = list.scrollHeight;
  };
  return {
    add(kind, text, isHint) {
      const bubble = element('div', `xw-msg ${kind}`);
      if (isHint) bubble.dataset.hint = '1';
      const body = element('div', 'txt', text);
      if (kind === 'ai') body.innerHTML = renderAiText(text);
      bubble.append(body);
      list.append(bubble);
      // a long answer is read from its beginning
      const show = () => {
        list.scrollTop = Math.min(list.scrollHeight, bubble.offsetTop - list.offsetTop - 8);
      };
      show();
      void typesetFormulas([bubble]).then(show); // set formulas are higher than their source
    },
    async during(work) {
      awaited++;
      list.ariaBusy = 'true';
      toEnd();
      try {
        return await work;
      } finally {
        awaited--;
        if (!awaited) list.ariaBusy = 'false';
      }
    },
    endsInHint: () => (list.lastElementChild as HTMLElement | null)?.dataset.hint === '1',
    clearHints: () => {
      for (const hint of list.querySelectorAll('[data-hint]')) hint.remove();
    },
    clear: () => list.replaceChildren(),
  };
}
