/** The question window: what a batch is about, the key for the AI service, and the run that makes the batch. */
import { hostChannel } from '../kit/host';
import { AI_ANSWER_TIMEOUT, createHostSender } from '../kit/host-requests';
import { isForInputMethod } from '../kit/input/input-method';
import type { QuestionWindow } from './contract';
import { createGeneration } from './generation/generation';
import { dsAsk } from './window/ask-ai';
import { askKw, currentTarget, keepTargetDrawn, renderTarget } from './window/basis';
import { doLocate } from './window/board-location';
import { setBusy } from './window/busy';
import { doAsAddressAsks, windowChecks } from './window/checks';
import { elements } from './window/elements';
import { setUpWindowFrame } from './window/frame';
import { followMainWindow } from './window/heartbeat';
import { keyState, setUpKeyForm } from './window/key-form';
import { setStatus, setSteps, tag } from './window/notices';
import { renderPills } from './window/pills';
import { state } from './window/state';

renderPills();
const hasHost = Boolean(hostChannel());
const hostReq = createHostSender(AI_ANSWER_TIMEOUT);
window.YCAi?.setHostSender?.(hostReq);

const questionWindow: QuestionWindow = {
  knowledgeBase: () => state.base,
  live: () => state.live,
  askKw,
  currentTarget,
  renderTarget,
  get lastSrc() {
    return state.lastSrc;
  },
  set lastSrc(note) {
    state.lastSrc = note;
  },
  choices: () => ({
    type: elements.qType.value,
    difficulty: elements.qDiff.value,
    materials: elements.qSource.value,
  }),
  setBusy,
  setStatus,
  setSteps,
  tag,
  questionArea: elements.qaArea,
  keyState,
  focusKeyInput: () => elements.keyInput.focus(),
  hasHost,
  hostReq,
  dsAsk,
};
const generation = createGeneration(questionWindow);
const runGen = () => void generation.runGen();

setUpWindowFrame();
elements.locateBtn.addEventListener('click', doLocate);
elements.askInput.addEventListener('keydown', event => {
  // the Enter key that ends a word of an input method is part of typing
  if (event.key === 'Enter' && !isForInputMethod(event)) doLocate();
});
elements.genBtn.addEventListener('click', runGen);
document.querySelector(hasHost ? '.footnote .alone' : '.footnote .hosted')?.remove();
document.querySelector('.footnote .alone')?.removeAttribute('hidden');
generation.showLastBatch();
setUpKeyForm(hasHost ? hostReq : undefined);
followMainWindow();
keepTargetDrawn();

window.__trainTest = windowChecks(generation.checks);
doAsAddressAsks(runGen);
