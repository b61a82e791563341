import type { CloudCore } from './core';
import type { ShownBase, ShownPoint } from './custom-points/record';
import { placeForNewPoint } from './layout/new-place';
import { layerBoard } from './layout/special-boards';
import { settle } from './network/network';
import { boardColor, hexColor } from './picture/colors';
import { isLinkShown } from './picture/links';
import { createSelection, type Selection } from './selection';

/** How much there is, and how much of it the board filter leaves. */
interface Counts {
  points: number;
  links: number;
  shownPoints: number;
  shownLinks: number;
}

/** What the panels around the picture use of the cloud. */
export interface Cloud extends Selection {
  /** with the user's own points at the end of its list */
  base: ShownBase;
  pointById(id: string): ShownPoint | undefined;
  /** adds the point at a place near its related ones, with its links */
  addPoint(point: ShownPoint): void;
  counts(): Counts;

  /** the id itself for a board that doesn't exist */
  boardName(id: string): string;
  /** `#rrggbb` */
  boardColor(id: string): string;
  /** the board that is hidden at first */
  layerBoardId: string | undefined;
  isBoardShown(id: string): boolean;
  /** hides the points of these boards and the links that end there, and shows all others */
  hideBoards(ids: readonly string[]): void;

  /** lights up what a search has found and dims the rest; without a list the search is over */
  showFound(points?: readonly ShownPoint[]): void;
}

export function createCloud(core: CloudCore): Cloud {
  const { base, network, state, picture, isLarge } = core;
  let hiddenBoards: ReadonlySet<string> = new Set();
  const isBoardShown = (id: string) => !hiddenBoards.has(id);

  return {
    ...createSelection(core),
    base,
    pointById: id => network.find(id)?.entry,
    addPoint(entry) {
      base.points.push(entry);
      const point = network.add(entry);
      const links = network.connect(point);
      point.shown = isBoardShown(entry.board);
      settle(point, placeForNewPoint(point, network.points, isLarge));
      picture.addPoint(point);
      links.forEach(picture.addLink);
      picture.restyle();
    },
    counts: () => ({
      points: network.points.length,
      links: network.links.length,
      shownPoints: network.points.filter(point => point.shown).length,
      shownLinks: network.links.filter(isLinkShown).length,
    }),

    boardName: id => base.boards.find(board => board.id === id)?.name ?? id,
    boardColor: id => hexColor(boardColor(base.boards, id)),
    layerBoardId: layerBoard(base.boards, network.points)?.id,
    isBoardShown,
    hideBoards(ids) {
      hiddenBoards = new Set(ids);
      for (const point of network.points) point.shown = isBoardShown(point.entry.board);
      picture.restyle();
    },

    showFound(points) {
      state.found = points && new Set(points.map(point => point.id));
      picture.restyle();
    },
  };
}
