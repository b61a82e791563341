/** For automated checks only: `__trainTest`, and what the address may ask for. */
import { addressPairs } from '../../kit/address';
import { storedKey } from '../../kit/ai-choice';
import { hostChannel } from '../../kit/host';
import type { GenerationChecks, QuestionTarget } from '../contract';
import { srcNames } from '../source-names';
import { gateRun, isPickedTarget, targetLabel } from '../target';
import { askKw, askTarget, currentTarget, uiTarget } from './basis';
import { elements } from './elements';
import { setLive } from './heartbeat';
import { setStatus } from './notices';
import { state } from './state';

export const windowChecks = (generation: GenerationChecks) => ({
  ...generation,
  state: () => state.live,
  currentTarget,
  db() {
    const { base } = state;
    return base ? { subject: base.subject, subjectName: base.subjectName, n: base.points.length } : null;
  },
  hasHost: Boolean(hostChannel()),
  keySet: () => Boolean(storedKey()),
  setLive,
  gateRun: (hasBase: unknown, target: QuestionTarget | null, searchText: string) =>
    gateRun(Boolean(hasBase), target, searchText),
  isPickedTarget,
  targetLabel,
  srcNames,
  askTarget,
  uiTarget,
  lastSrc: () => state.lastSrc,
  targetHtml: () => elements.targetInfo.innerHTML,
});

export type WindowChecks = ReturnType<typeof windowChecks>;

const WIPE_AFTER = 800;
const RUN_AFTER = 1600;

function startRun(runGen: () => void): void {
  const gate = gateRun(Boolean(state.base), currentTarget(), askKw());
  if (!gate.ok) {
    setStatus(`自动测试:${gate.msg}`, 'err');
    return;
  }
  setStatus(`自动测试模式:目标「${gate.t.p?.name || gate.t.kw}」,开始出题…`);
  runGen();
}

/** Ordinary addresses ask for nothing. */
export function doAsAddressAsks(runGen: () => void): void {
  const asked = addressPairs();
  if (asked?.get('wipe') === '1') setTimeout(() => void window.__apiClear?.(), WIPE_AFTER);
  if (asked?.get('auto') !== '1') return;
  const ask = asked.get('ask');
  if (ask) elements.askInput.value = ask;
  setTimeout(() => startRun(runGen), RUN_AFTER);
}
