import { addressPairs } from '../../kit/address';
import { executeLocate } from './locate';
import { openTrain, questionPage } from './navigation';
import { showNotice } from './notice';

const LOCATE_AFTER = 900;
const OPEN_AFTER = 1800;

function openTutorWindow(): void {
  try {
    const opened = window.open('xiwang.html', 'yc_xiwang');
    if (!opened) showNotice('浏览器拦截了新窗口,请允许本站弹出窗口后重试');
  } catch (fault) {
    showNotice(`无法打开汐望窗口:${(fault as Error).message}`);
  }
}

/** What the address asks for, for automated checks; ordinary addresses ask for nothing. */
export function runTestChannel(): void {
  let asked: Map<string, string>;
  try {
    asked = addressPairs();
  } catch {
    return; // a query that can't be read asks for nothing
  }
  const ask = asked.get('ask');
  if (ask) setTimeout(() => executeLocate(ask), LOCATE_AFTER);
  if (asked.get('gopen') === '1') setTimeout(openTutorWindow, OPEN_AFTER);
  if (asked.get('open')) {
    const url = questionPage(asked.get('wipe') === '1' ? { wipe: '1' } : { auto: '1', ask });
    setTimeout(() => openTrain(url), OPEN_AFTER);
  }
}
