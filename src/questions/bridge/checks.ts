/** For automated checks only: `__ycBridge`, and what the address may ask for. */
import { addressPairs } from '../../kit/address';
import { publish, snap } from './heartbeat';
import { executeLocate } from './locate';
import { openTrain, questionPage } from './navigation';
import { showNotice } from './notice';

export const bridgeChecks = { snap, publish, executeLocate };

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

/** Ordinary addresses ask for nothing. */
export function doAsAddressAsks(): void {
  const asked = addressPairs();
  const ask = asked?.get('ask');
  if (ask) setTimeout(() => executeLocate(ask), LOCATE_AFTER);
  if (asked?.get('gopen') === '1') setTimeout(openTutorWindow, OPEN_AFTER);
  if (asked?.get('open')) {
    const url = questionPage(asked.get('wipe') === '1' ? { wipe: '1' } : { auto: '1', ask });
    setTimeout(() => openTrain(url), OPEN_AFTER);
  }
}
