import type { CloudCore } from './core';
import type { ShownPoint } from './custom-points/record';

/** ms after a deselection */
const RESTYLE_DELAY = 1400;

/** What selecting asks of the panels around the picture. */
export interface Panels {
  leaveSearchMode(): void;
  /** checks the box of a hidden board */
  showBoard(boardId: string): void;
  renderDetail(point: ShownPoint): void;
  /** writes the status line */
  updateFilterStat(): void;
}

export interface Selection {
  selectNode(id: string): void;
  /** with nothing selected, the camera still comes home */
  deselectNode(): void;
}

/** The only ways to select and deselect, whatever the user did to get there. */
export function createSelection(core: CloudCore, panels: Panels): Selection {
  const { network, state, picture, relayout, flights } = core;
  const card = document.getElementById('detailPanel');
  let restyling: ReturnType<typeof setTimeout> | undefined;

  return {
    selectNode(id) {
      const node = network.find(id);
      if (!node) return;
      panels.leaveSearchMode();
      if (!node.shown) panels.showBoard(node.point.board);
      state.selectedId = id;
      state.hoverId = null;
      relayout.begin(node);
      picture.applyVisualState();
      panels.renderDetail(node.point);
      card?.classList.add('open');
    },
    deselectNode() {
      state.selectedId = null;
      relayout.begin(undefined);
      picture.applyVisualState();
      card?.classList.remove('open');
      flights.goHome();
      clearTimeout(restyling);
      restyling = setTimeout(() => {
        if (!state.selectedId && !state.searchMode) picture.restoreDefaults();
      }, RESTYLE_DELAY);
    },
  };
}
