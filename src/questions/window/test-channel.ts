import { addressPairs } from '../../kit/address';
import { gateRun } from '../target';
import { askKw, currentTarget } from './basis';
import { elements } from './elements';
import { setStatus } from './notices';
import { state } from './state';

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

/** What the address asks for, for automated checks; ordinary addresses ask for nothing. */
export function runTestChannel(runGen: () => void): void {
  let asked: Map<string, string>;
  try {
    asked = addressPairs();
  } catch {
    return; // a query that can't be read asks for nothing
  }
  if (asked.get('wipe') === '1') setTimeout(() => void window.__apiClear?.(), WIPE_AFTER);
  if (asked.get('auto') !== '1') return;
  const ask = asked.get('ask');
  if (ask) elements.askInput.value = ask;
  setTimeout(() => startRun(runGen), RUN_AFTER);
}
