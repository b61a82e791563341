import type { CloudCore } from './core';
import type { ShownPoint } from './custom-points/record';
import { createAim } from './view/aim';
import { gatheringTime } from './view/motion';

/** ms after a deselection */
const RESTYLE_DELAY = 1400;

/** The panels that take part in a selection. */
interface Panels {
  search: { leaveSearchMode(): void };
  /** checks the box of a hidden board */
  filter: { showBoard(boardId: string): void };
  card: { open(point: ShownPoint, takesFocus: boolean): void; close(): void };
}

/** The only ways to select and deselect, whatever the user did to get there. */
export interface Selection {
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
  let restyling: ReturnType<typeof setTimeout> | undefined;

  return {
    connect(made) {
      panels = made;
    },
    selectPoint(id, withKeyboard = false) {
      const point = network.find(id);
      if (!point) return;
      panels.search.leaveSearchMode();
      if (!point.shown) panels.filter.showBoard(point.entry.board);
      state.selectedId = id;
      state.hoverId = null;
      relayout.begin(point, gatheringTime());
      picture.applyVisualState();
      panels.card.open(point.entry, withKeyboard);
      aim.overview(point);
    },
    focusPoint(id) {
      const point = network.find(id);
      if (point) aim.closeUp(point);
    },
    deselect() {
      state.selectedId = null;
      relayout.begin(undefined, gatheringTime());
      picture.applyVisualState();
      panels.card.close();
      flights.goHome();
      clearTimeout(restyling);
      restyling = setTimeout(() => {
        if (!state.selectedId && !state.searchMode) picture.restoreDefaults();
      }, RESTYLE_DELAY);
    },
  };
}
