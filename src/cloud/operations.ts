import type { CloudCore } from './core';
import type { ShownBase, ShownPoint } from './custom-points/record';
import { layerBoard } from './layout/special-boards';
import { glowRadius } from './network/levels';
import type { Neighbour, Place } from './new-point-form/placing';
import { boardColor, hexColor } from './picture/colors';
import { isLinkShown } from './picture/links';
import type { DisplayState } from './picture/looks';
import { createSelection, type Selection } from './selection';

/** What the panels around the picture use of the cloud. */
export interface Cloud extends Selection {
  /** with the user's own points at the end of its list */
  base: ShownBase;
  pointById(id: string): ShownPoint | undefined;
  linkCount(): number;
  /** the id itself for a board that doesn't exist */
  boardName(id: string): string;
  /** `#rrggbb` */
  boardColor(id: string): string;
  state: DisplayState;
  applyVisualState(): void;

  /** the board whose box starts unchecked */
  layerBoardId: string | null;
  /** hides the points of other boards and the links that end there; returns how much is left */
  showBoards(isShown: (boardId: string) => boolean): { points: number; links: number };

  isLarge: boolean;
  glowRadius(importance: number): number;
  /** where every point stands while nothing is selected */
  defaultPlaces(): Neighbour[];
  defaultPlaceOf(point: ShownPoint): Place | undefined;
  /** adds the point at this place, with its links */
  addPoint(point: ShownPoint, place: Place): void;
}

export function createOperations(core: CloudCore): Cloud {
  const { base, network, state, picture, isLarge } = core;
  let isShown = (_boardId: string): boolean => true;

  return {
    ...createSelection(core),
    base,
    state,
    isLarge,
    glowRadius,
    pointById: id => network.find(id)?.entry,
    linkCount: () => network.links.length,
    boardName: id => base.boards.find(board => board.id === id)?.name ?? id,
    boardColor: id => hexColor(boardColor(base.boards, id)),
    applyVisualState: picture.applyVisualState,
    layerBoardId: layerBoard(base.boards, network.points)?.id ?? null,

    showBoards(isBoardShown) {
      isShown = isBoardShown;
      for (const point of network.points) point.shown = isShown(point.entry.board);
      picture.filter();
      return {
        points: network.points.filter(point => point.shown).length,
        links: network.links.filter(isLinkShown).length,
      };
    },
    defaultPlaces: () => network.points.map(({ home, glowRadius: radius }) => ({ ...home, radius })),
    defaultPlaceOf: ({ id }) => network.find(id)?.home,
    addPoint(entry, place) {
      base.points.push(entry);
      const point = network.add(entry);
      point.shown = isShown(entry.board);
      Object.assign(point, place);
      point.home = { ...place };
      picture.addPoint(point);
      network.connect(point).forEach(picture.addLink);
      picture.applyVisualState();
    },
  };
}
