import type { Cloud } from '../cloud';
import type { CustomPoint } from '../custom-points/record';
import { writeCounts } from '../status-line';

const digits = (count: number) =>
  Math.random()
    .toString(36)
    .slice(2, 2 + count);

/** Differs between windows too: they share one storage. */
export function newPointId(isTaken: (id: string) => boolean): string {
  let id = `u${Date.now().toString(36)}${digits(10)}`;
  while (isTaken(id)) id = `u${digits(8)}`;
  return id;
}

/** Puts a point that has been stored into the cloud, and selects it unless its board is hidden. */
export function showCustomPoint(point: CustomPoint, cloud: Cloud): void {
  cloud.addPoint(point);
  writeCounts(cloud);
  if (cloud.selected()) cloud.deselect();
  if (cloud.isBoardShown(point.board)) cloud.selectPoint(point.id);
}
