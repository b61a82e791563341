/** The list of bubbles: what the user and the tutor say, and what the panel itself has to tell. */
import { renderAiText } from '../kit/ai-text';
import { element } from '../kit/element';
import { typesetFormulas } from '../kit/typeset';

type BubbleKind = 'user' | 'ai' | 'err' | 'note';

export interface Bubbles {
  /** The AI's texts keep their formatting; formulas are set in all of them. The advice stands below the text. */
  add(kind: BubbleKind, text: string, advice?: string): void;
  /** says once what the user has to do first */
  hint(text: string): void;
  clearHints(): void;
  /** shows below the bubbles that an answer is on its way */
  during<T>(work: Promise<T>): Promise<T>;
  clear(): void;
}

export function createBubbles(list: HTMLElement): Bubbles {
  let awaited = 0;
  /** new bubbles whose formulas aren't set yet */
  let fresh: HTMLElement[] = [];
  new ResizeObserver(() => void typesetFresh()).observe(list); // the panel opens

  /** All at once, and only when they can be seen: a long conversation comes back with every page. */
  async function typesetFresh(): Promise<void> {
    await null; // the others of the same moment are there now
    if (!list.clientWidth) return;
    const bubbles = fresh.filter(bubble => bubble.isConnected);
    fresh = [];
    const last = bubbles.at(-1);
    if (!last) return;
    // a long answer is read from its beginning
    const show = () => {
      list.scrollTop = Math.min(list.scrollHeight, last.offsetTop - list.offsetTop - 8);
    };
    show();
    await typesetFormulas(bubbles);
    show(); // set formulas are higher than their source
  }

  function add(kind: BubbleKind, text: string, advice = ''): HTMLElement {
    const bubble = element('div', `xw-msg ${kind}`);
    const body = element('div', 'txt', text);
    // with its own line breaks, so that the text can be read from the page as it was said
    if (kind === 'ai') body.innerHTML = renderAiText(text).replaceAll('<br>', '\n');
    bubble.append(body);
    if (advice) bubble.append(element('div', 'advice', advice));
    list.append(bubble);
    fresh.push(bubble);
    void typesetFresh();
    return bubble;
  }

  return {
    add,
    hint(text) {
      if (!list.lastElementChild?.matches('[data-hint]')) add('err', text).dataset.hint = '1';
    },
    clearHints() {
      for (const hint of list.querySelectorAll('[data-hint]')) hint.remove();
    },
    async during(work) {
      awaited++;
      list.ariaBusy = 'true';
      list.scrollTop = list.scrollHeight;
      try {
        return await work;
      } finally {
        awaited--;
        if (!awaited) list.ariaBusy = 'false';
      }
    },
    clear: () => list.replaceChildren(),
  };
}
