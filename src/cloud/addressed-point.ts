import type { Cloud } from './cloud';

/** ms after the start: the cloud is seen whole before it gathers around the point */
const SELECT_AFTER = 350;
const FOCUS_AFTER = 700;

/** `focus=` in the address names a point to open. */
export function openAddressedPoint(cloud: Cloud, query = window.location.search): void {
  const id = /[?&]focus=([\w-]+)/.exec(query)?.[1];
  if (id === undefined || !cloud.pointById(id)) return;
  setTimeout(() => cloud.selectPoint(id), SELECT_AFTER);
  setTimeout(() => cloud.focusPoint(id), FOCUS_AFTER);
}
