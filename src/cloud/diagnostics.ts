import * as THREE from 'three';
import type { BoardFilter } from './board-filter';
import type { Cloud } from './controls';
import type { CloudCore } from './core';
import { hexColor } from './picture/colors';

/** `__yc3D`: what the cloud shows, for automated checks; no module reads it. */
export interface CloudDiagnostics {
  recOf(id: string): PointRecord | null;
  allRecs(): Record<string, { board: string; ov: boolean; lv: boolean }>;
  select(id: string): void;
  deselect(): void;
  filter(): void;
  /** in window pixels */
  screenOf(id: string): { x: number; y: number; visible: boolean } | null;
  /** a point that stands clear of the canvas's edges */
  anyVisibleId(): string | null;
}

interface PointRecord {
  board: string;
  outerVisible: boolean;
  labelVisible: boolean;
  labelOn: boolean;
  outerColor: string;
  outerOpacity: number;
  boardOn: boolean;
}

/** px */
const MARGIN = 20;

export function cloudDiagnostics(
  { network, picture, stage }: CloudCore,
  cloud: Cloud,
  filter: BoardFilter,
): CloudDiagnostics {
  const { canvas, camera } = stage;
  const diagnostics: CloudDiagnostics = {
    select: cloud.selectNode,
    deselect: cloud.deselectNode,
    filter: filter.applyBoardFilter,
    recOf(id) {
      const node = network.find(id);
      if (!node) return null;
      const look = picture.lookOf(node);
      return {
        board: node.point.board,
        outerVisible: node.shown,
        labelVisible: look.nameVisible,
        labelOn: look.nameOn,
        outerColor: hexColor(look.color),
        outerOpacity: look.glow,
        boardOn: node.shown,
      };
    },
    allRecs: () =>
      Object.fromEntries(
        network.nodes.map(node => [
          node.point.id,
          { board: node.point.board, ov: node.shown, lv: picture.lookOf(node).nameVisible },
        ]),
      ),
    screenOf(id) {
      const node = network.find(id);
      if (!node) return null;
      const { left, top, width, height } = canvas.getBoundingClientRect();
      const { x, y } = new THREE.Vector3(node.x, node.y, node.z).project(camera);
      return {
        x: left + ((x + 1) / 2) * width,
        y: top + ((1 - y) / 2) * height,
        visible: node.shown,
      };
    },
    anyVisibleId() {
      const { left, right, top, bottom } = canvas.getBoundingClientRect();
      const isClear = (id: string) => {
        const { x, y, visible } = diagnostics.screenOf(id)!;
        const across = x > left + MARGIN && x < right - MARGIN;
        return visible && across && y > top + MARGIN && y < bottom - MARGIN;
      };
      return network.nodes.find(node => isClear(node.point.id))?.point.id ?? null;
    },
  };
  return diagnostics;
}
