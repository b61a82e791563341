import type { ShownBase, ShownPoint } from './custom-points/record';
import type { Neighbour, Place } from './new-point-form/placing';

/** What the controls around the picture use of the cloud. */
export interface Cloud {
  /** with the user's own points at the end of its list */
  base: ShownBase;
  pointById(id: string): ShownPoint | undefined;
  edgeCount(): number;
  /** the id itself for a board that doesn't exist */
  boardName(id: string): string;
  /** `#rrggbb` */
  boardColor(id: string): string;
  state: { searchMode: boolean; searchSet: Set<string>; selectedId: string | null };
  selectNode(id: string): void;
  deselectNode(): void;
  focusNode(id: string): void;
  applyVisualState(): void;
  /** the status line outside a search */
  updateFilterStat(): void;

  /** the board whose box starts unchecked */
  layerBoardId: string | null;
  /** hides the points of other boards and the links that end there; returns how much is left */
  showBoards(isShown: (boardId: string) => boolean): { points: number; edges: number };

  isLarge: boolean;
  glowRadius(importance: number): number;
  /** where every point stands while nothing is selected */
  defaultPlaces(): Neighbour[];
  defaultPlaceOf(point: ShownPoint): Place | undefined;
  /** adds the point at this place, with its links */
  addPoint(point: ShownPoint, place: Place): void;
}
