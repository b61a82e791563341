/**
 * Connects the knowledge cloud with the question window and the desktop host. It works through the page's
 * elements and the local storage alone.
 */
import { bridgeChecks, doAsAddressAsks } from './bridge/checks';
import { publish, publishAnew } from './bridge/heartbeat';
import { createCommandPoll } from './bridge/locate';
import { setUpWindowFrame } from './bridge/main-window';
import { startMaterialsLibrary } from './bridge/materials-library';
import { bindButtons } from './bridge/navigation';
import { showNotice } from './bridge/notice';

const HEARTBEAT = 700;
const COMMAND_POLL = 400;
const AFTER_LOAD = 500;

const pollCommand = createCommandPoll(Date.now());
window.ycNotice = showNotice;
setUpWindowFrame();
setInterval(publish, HEARTBEAT);
setInterval(pollCommand, COMMAND_POLL);
publish();
window.addEventListener('pageshow', event => event.persisted && publishAnew());
bindButtons();
window.addEventListener('load', () => {
  setTimeout(publish, AFTER_LOAD);
  bindButtons();
});
window.__dbAuto = startMaterialsLibrary();
window.__ycBridge = bridgeChecks;
doAsAddressAsks();
