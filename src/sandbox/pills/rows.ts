/** The pills stand in rows under the formula's card. */
import { clamp } from '../../kit/numbers';
import type { Body, Pill, World } from '../world';

const GAP = 4;
/** px from one row to the next: on phones a pill is 32 px high */
const ROW = 36;

const widths = new Map<string, number>();

/** A pill's width, measured once for every pattern of digits: reading it makes the page lay out anew. */
function widthOf({ el, value }: Pill): number {
  const pattern = `${el.textContent.replace(/\d/g, '0')} ${value.dataset.unit}`;
  const known = widths.get(pattern);
  if (known) return known;
  const width = el.offsetWidth;
  if (width) widths.set(pattern, width); // a hidden stage has no sizes yet
  return width;
}

type Row = { pill: Pill; width: number }[];

/** The pills in rows that the stage has room for. */
function rowsOf(world: World, { pills }: Body): Row[] {
  const rows: Row[] = [[]];
  let room = world.width - GAP;
  for (const pill of pills) {
    const width = widthOf(pill);
    if (width + GAP > room && rows.at(-1)?.length) {
      rows.push([]);
      room = world.width - GAP;
    }
    rows.at(-1)!.push({ pill, width });
    room -= width + GAP;
  }
  return rows;
}

/** px from the middle of a body to its pills, which stand still while the card pops up; a turned body's card hangs lower */
const pillsBelow = ({ y, hh, card }: Body): number => Math.max(2 * hh + 50, (card?.bottom ?? y) + 6 - y);

/** px from the middle of a body to the foot of its pills */
export const footOfPills = (world: World, body: Body): number =>
  pillsBelow(body) + ROW * rowsOf(world, body).length;

/** Where a row at this height has to end: at the stage's edge, or at a tray that stands beside it. */
function endOfRow({ width, trayBox: tray }: World, y: number): number {
  const isBeside = tray && tray.left > width / 2 && y + ROW > tray.top && y < tray.bottom;
  return isBeside ? tray.left : width;
}

/** Rows under the card from the left edge of the letters on, moved inwards where they would end too late. */
export function placePills(world: World, body: Body): void {
  let y = body.y + pillsBelow(body);
  for (const row of rowsOf(world, body)) {
    const all = row.reduce((sum, { width }) => sum + width + GAP, -GAP);
    let x = clamp(body.x - body.hw, GAP, Math.max(GAP, endOfRow(world, y) - all - GAP));
    for (const { pill, width } of row) {
      pill.el.style.transform = `translate(${Math.round(x)}px, ${Math.round(y)}px)`;
      x += width + GAP;
    }
    y += ROW;
  }
}
