import * as THREE from 'three';
import type { BoardFilter } from './board-filter';
import type { Cloud } from './cloud';
import type { CloudCore } from './core';
import { hexColor } from './picture/colors';

/** For automated checks only: `__yc3D`, what the cloud shows. */
export interface CloudChecks {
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

export function cloudChecks(
  { network, picture, stage }: CloudCore,
  cloud: Cloud,
  filter: BoardFilter,
): CloudChecks {
  const { canvas, camera } = stage;
  const checks: CloudChecks = {
    select: cloud.selectPoint,
    deselect: cloud.deselect,
    filter: filter.apply,
    recOf(id) {
      const point = network.find(id);
      if (!point) return null;
      const look = picture.lookOf(point);
      return {
        board: point.entry.board,
        outerVisible: point.shown,
        labelVisible: look.nameVisible,
        labelOn: look.nameOn,
        outerColor: hexColor(look.color),
        outerOpacity: look.glow,
        boardOn: point.shown,
      };
    },
    allRecs: () =>
      Object.fromEntries(
        network.points.map(point => [
          point.entry.id,
          { board: point.entry.board, ov: point.shown, lv: picture.lookOf(point).nameVisible },
        ]),
      ),
    screenOf(id) {
      const point = network.find(id);
      if (!point) return null;
      const { left, top, width, height } = canvas.getBoundingClientRect();
      const { x, y } = new THREE.Vector3(point.x, point.y, point.z).project(camera);
      return {
        x: left + ((x + 1) / 2) * width,
        y: top + ((1 - y) / 2) * height,
        visible: point.shown,
      };
    },
    anyVisibleId() {
      const { left, right, top, bottom } = canvas.getBoundingClientRect();
      const isClear = (id: string) => {
        const { x, y, visible } = checks.screenOf(id)!;
        const across = x > left + MARGIN && x < right - MARGIN;
        return visible && across && y > top + MARGIN && y < bottom - MARGIN;
      };
      return network.points.find(point => isClear(point.entry.id))?.entry.id ?? null;
    },
  };
  return checks;
}
