/** The trash bin's place, and whether a point lies on it or on the tray. */
import { worldRect } from '../geometry';
import type { Point, World } from '../world';

export function returnTrash({ elements: { trash } }: World): void {
  trash.style.cssText = '';
}

/** Moves the bin so that its middle stands at a point. */
export function trashTo({ elements: { trash } }: World, { x, y }: Point): void {
  trash.style.inset = 'auto';
  trash.style.left = `${x - trash.offsetWidth / 2}px`;
  trash.style.top = `${y - trash.offsetHeight / 2}px`;
}

function isOn(world: World, el: Element, { x, y }: Point, margin: number): boolean {
  const { left, right, top, bottom } = worldRect(world, el);
  return x > left - margin && x < right + margin && y > top - margin && y < bottom + margin;
}

export const isOnTrash = (world: World, at: Point): boolean => isOn(world, world.elements.trash, at, 10);
export const isOnTray = (world: World, at: Point): boolean => isOn(world, world.elements.panel, at, 12);
