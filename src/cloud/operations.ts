import * as THREE from 'three';
import type { Cloud } from './controls';
import type { CloudCore } from './core';
import { layerBoard } from './layout/special-boards';
import { glowRadius } from './network/levels';
import { boardColor, hexColor } from './picture/colors';
import { isLinkShown } from './picture/links';
import { createSelection, type Panels } from './selection';

/** A focused camera stands this far from its point, scene units, and takes this long to get there, s. */
const focusDistance = (importance: number) => 15 + 2.2 * importance;
const FOCUS_DURATION = 0.9;

/** What the panels around the picture can ask of the cloud. */
export function createOperations(core: CloudCore, panels: Panels): Cloud {
  const { base, network, state, picture, relayout, flights, isLarge } = core;
  let isShown = (_boardId: string): boolean => true;

  return {
    ...{ base, state, isLarge, glowRadius },
    ...createSelection(core, panels),
    pointById: id => network.find(id)?.point,
    edgeCount: () => network.links.length,
    boardName: id => base.boards.find(board => board.id === id)?.name ?? id,
    boardColor: id => hexColor(boardColor(base.boards, id)),
    applyVisualState: picture.applyVisualState,
    updateFilterStat: panels.updateFilterStat,
    layerBoardId: layerBoard(base.boards, network.nodes)?.id ?? null,

    focusNode(id) {
      const node = network.find(id);
      if (!node) return;
      // the selected point may still be on its way to the middle
      const isHeadingForMiddle = id === state.selectedId && node === relayout.center();
      const { x, z } = isHeadingForMiddle ? { x: 0, z: 0 } : node;
      flights.approach(new THREE.Vector3(x, node.y, z), focusDistance(node.importance), FOCUS_DURATION);
    },
    showBoards(isBoardShown) {
      isShown = isBoardShown;
      for (const node of network.nodes) node.shown = isShown(node.point.board);
      picture.filter();
      return {
        points: network.nodes.filter(node => node.shown).length,
        edges: network.links.filter(isLinkShown).length,
      };
    },
    defaultPlaces: () => network.nodes.map(({ home, glowRadius: radius }) => ({ ...home, radius })),
    defaultPlaceOf: point => network.find(point.id)?.home,
    addPoint(point, place) {
      base.points.push(point);
      const node = network.add(point);
      node.shown = isShown(point.board);
      Object.assign(node, place);
      node.home = { ...place };
      picture.addNode(node);
      network.connect(node).forEach(picture.addLink);
      picture.applyVisualState();
    },
  };
}
