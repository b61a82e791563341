import { isNarrow } from '../kit/narrow-screen';
import { DEFAULT_LEVEL, SHEET_HEIGHTS, type SheetLevel } from './sheet-levels';

const POLL_PERIOD = 200;

const root = document.documentElement;
export const sheet = (): HTMLElement | null => document.getElementById('detailPanel');
export const isSheetOpen = (): boolean => Boolean(sheet()?.classList.contains('open'));

export const setSheetLevel = (level: SheetLevel): void =>
  root.style.setProperty('--sheet-h', SHEET_HEIGHTS[level]);

export const syncSheetClass = (): void => {
  root.classList.toggle('sheet-open', isSheetOpen() && isNarrow());
};

/** Keeps the root's class in step with the card; a closed card opens at the standard height the next time. */
export function followCard(): void {
  syncSheetClass();
  const card = sheet();
  if (!card) return;
  try {
    new MutationObserver(() => {
      syncSheetClass();
      if (!isSheetOpen()) setSheetLevel(DEFAULT_LEVEL);
    }).observe(card, { attributes: true, attributeFilter: ['class'] });
  } catch {
    setInterval(syncSheetClass, POLL_PERIOD); // no observation in this web view
  }
}

/** Takes back what only a narrow screen needs. */
export function leaveNarrowForm(): void {
  root.style.removeProperty('--sheet-h');
  sheet()?.style.removeProperty('transform');
}
