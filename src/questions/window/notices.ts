/** What the window says while it works: the status line, the step line and the stage in the page's title. */
import { afterPause } from '../../kit/after-pause';
import type { StatusLook } from '../contract';
import { elements } from './elements';

export function setStatus(text: string, look: StatusLook = '', advice = ''): void {
  elements.status.textContent = text;
  elements.status.className = look;
  elements.advice.textContent = advice;
}

export function setSteps(markup: string): void {
  elements.steps.innerHTML = markup;
}

const TITLE = '砚川 · 拓题';
const STAGE_SHOWN_FOR = 3000;
const plainTitle = afterPause(STAGE_SHOWN_FOR, () => {
  document.title = TITLE;
});

/** The desktop host logs the page's title: the stages let a run be followed there. */
export function tag(stage = ''): void {
  document.title = stage ? `砚川·拓题 ${stage}` : TITLE;
  plainTitle.soon();
}
