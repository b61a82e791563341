import { DEFAULT_LEVEL, SHEET_HEIGHTS, type SheetLevel } from './sheet-levels';

const root = document.documentElement;
export const sheet = (): HTMLElement | null => document.getElementById('detailPanel');

/** Where there is room, the card stands beside the cloud and is no sheet. */
export const isSheet = (): boolean => sheet()?.offsetWidth === root.clientWidth;
export const isSheetOpen = (): boolean => isSheet() && sheet()!.classList.contains('open');

/** Chrome before 108 has no `dvh`. */
const UNIT = CSS.supports('height', '1dvh') ? 'dvh' : 'vh';

export const setSheetLevel = (level: SheetLevel): void =>
  root.style.setProperty('--sheet-h', SHEET_HEIGHTS[level] + UNIT);

export const syncSheetClass = (): void => {
  root.classList.toggle('sheet-open', isSheetOpen());
};

/** Keeps the root's class in step with the card; a closed card opens at the standard height the next time. */
export function followCard(): void {
  syncSheetClass();
  const card = sheet();
  if (!card) return;
  const watch = new MutationObserver(() => {
    syncSheetClass();
    if (!isSheetOpen()) setSheetLevel(DEFAULT_LEVEL);
  });
  watch.observe(card, { attributeFilter: ['class'] });
}

/** Takes back what only a sheet needs. */
export function leaveSheetForm(): void {
  root.style.removeProperty('--sheet-h');
  sheet()?.style.removeProperty('transform');
}
