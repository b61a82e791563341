import type { BoardFilter } from '../board-filter';
import type { CustomPoint } from '../custom-points/record';
import type { Cloud } from '../operations';
import { clearOf, startPlace } from './placing';

/** A large cloud takes a little overlap rather than a pause. */
const PASSES = { small: 160, large: 8 };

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
export function showCustomPoint(point: CustomPoint, cloud: Cloud, filter: BoardFilter): void {
  const related = point.links.map(cloud.pointById).filter(linked => linked !== undefined);
  const start = startPlace(related.map(cloud.defaultPlaceOf).filter(place => place !== undefined));
  const radius = cloud.glowRadius(point.importance);
  const passes = cloud.isLarge ? PASSES.large : PASSES.small;
  cloud.addPoint(point, clearOf(cloud.defaultPlaces(), start, radius, passes));
  filter.applyBoardFilter(); // its links follow the boxes too, and the status line counts them

  if (cloud.state.selectedId) cloud.deselect();
  else cloud.applyVisualState();
  if (filter.isShown(point.board)) cloud.selectPoint(point.id);
}
