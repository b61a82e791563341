/**
 * What the main page's phone form needs beyond its style rules. The rules hold at every width; what stands
 * here acts on narrow screens only and works through the page's elements and the drawer's control alone.
 */
import { hostChannel } from '../kit/host';
import { isNarrow } from '../kit/narrow-screen';
import { closeByBack } from './back';
import { addCloseStrip, closeDrawerBySwipe } from './drawer';
import { onWidthChange, setNarrowDefaults } from './narrow';
import { followCard, isSheet, leaveSheetForm, syncSheetClass } from './sheet';
import { dragSheet } from './sheet-drag';

function followWidth(): void {
  onWidthChange(() => {
    window.__ycDrawer?.sync(); // the strip stands over the top bar exactly while the drawer is open
    if (!isSheet()) leaveSheetForm();
    syncSheetClass();
  });
}

const steps = [
  closeByBack,
  addCloseStrip,
  closeDrawerBySwipe,
  followCard,
  dragSheet,
  followWidth,
  setNarrowDefaults,
];
for (const step of steps) {
  try {
    step();
  } catch (fault) {
    console.warn('[手机布局]', step.name, fault); // the page works without this one step
  }
}

window.__ycMobile = {
  narrow: isNarrow,
  syncSheetClass,
  mask: () => document.getElementById('drawerMask'),
  hostOk: () => Boolean(hostChannel()),
};
