/** What the next batch would be about, as this window stands now, and the line that says so. */
import type { QuestionTarget } from '../contract';
import { resolveTarget, wordsTarget } from '../target';
import { targetLineHtml } from '../target-line';
import { yearAskMode } from '../year-tier';
import { elements } from './elements';
import { state } from './state';

const REDRAW_EVERY = 800;

export const askKw = (): string => elements.askInput.value.trim();
export const currentTarget = (): QuestionTarget | null => resolveTarget(state, askKw());
export const askTarget = (): QuestionTarget | null => wordsTarget(askKw());
export const uiTarget = (): QuestionTarget | null => currentTarget() ?? askTarget();

let drawn = '';

export function renderTarget(target: QuestionTarget | null): void {
  const searchText = askKw();
  const markup = targetLineHtml({
    target,
    searchText,
    tier: yearAskMode(searchText),
    boards: state.base?.boards ?? [],
    lastSrc: state.lastSrc,
  });
  if (markup === drawn) return; // a reader may have selected some of it
  drawn = markup;
  elements.targetInfo.innerHTML = markup;
}

export const keepTargetDrawn = (): void => {
  setInterval(() => renderTarget(uiTarget()), REDRAW_EVERY);
};
