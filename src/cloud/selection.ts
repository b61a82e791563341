import { createAim } from './aim';
import type { CloudCore } from './core';
import type { ShownPoint } from './custom-points/record';
import { gatheringTime } from './view/motion';

/** The panels that take part in a selection. */
interface Panels {
  search: { leave(): void };
  /** checks the box of a hidden board */
  filter: { showBoard(boardId: string): void };
  card: { open(point: ShownPoint, takesFocus: boolean): void; close(): void };
}

/** The only ways to select and deselect, whatever the user did to get there. */
export interface Selection {
  selected(): ShownPoint | undefined;
  /** chosen with the keyboard, the point's card takes the focus: there a screen reader goes on */
  selectPoint(id: string, withKeyboard?: boolean): void;
  /** goes near the point */
  focusPoint(id: string): void;
  /** with nothing selected, the camera still comes home */
  deselect(): void;
  /** comes before the first selection: the panels themselves need the cloud */
  connect(panels: Panels): void;
}

export function createSelection(core: CloudCore): Selection {
  const { network, state, picture, relayout, flights } = core;
  const aim = createAim(core);
  let panels: Panels;

  return {
    connect(made) {
      panels = made;
    },
    selected: () => network.find(state.selectedId)?.entry,
    selectPoint(id, withKeyboard = false) {
      const point = network.find(id);
      if (!point) return;
      panels.search.leave();
      if (!point.shown) panels.filter.showBoard(point.entry.board);
      state.selectedId = id;
      state.hoverId = null;
      picture.restyle();
      relayout.begin(point, gatheringTime());
      panels.card.open(point.entry, withKeyboard);
      aim.overview(point);
    },
    focusPoint(id) {
      const point = network.find(id);
      if (point) aim.closeUp(point);
    },
    deselect() {
      state.selectedId = null;
      picture.restyle();
      relayout.begin(undefined, gatheringTime());
      panels.card.close();
      flights.goHome();
    },
  };
}
