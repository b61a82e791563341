import * as THREE from 'three';
import { afterPause } from '../../kit/after-pause';
import { isNarrow, usesFingers } from '../../kit/narrow-screen';
import type { CameraFlights } from './camera-flight';
import { fittingDistance } from './fitting';
import { FIRST_DISTANCE, type Stage } from './stage';

/** Half of what must fit into the canvas, scene units; the cloud's frame takes 92 % of the width. */
const CLOUD = { halfWidth: 58 / 0.92, halfHeight: 42 };
/** Outside these parts of the fitting distance the user has zoomed on purpose. */
const KEPT_ZOOM = { near: 0.55, far: 1.6 };

/** ms */
const FIT_PAUSE = 120;
const CALIBRATIONS = [300, 1000];

/** Sizes for a canvas that hasn't been laid out yet, px. */
const UNSIZED = { below: 50, width: 900, height: 640 };

/** More pixels than this cost a phone more than they show. */
const pixelRatio = () => Math.min(window.devicePixelRatio || 1, isNarrow() ? 1.5 : 2);

function topbarHeight(): number {
  const given = getComputedStyle(document.documentElement).getPropertyValue('--topbar-h');
  const height = Number.parseFloat(given);
  return height > 0 ? height : document.getElementById('topbar')?.clientHeight || 58;
}

function canvasSize(): { width: number; height: number } {
  const wrap = document.getElementById('canvasWrap');
  const width = wrap?.clientWidth ?? window.innerWidth - 560;
  const height = wrap?.clientHeight ?? window.innerHeight - topbarHeight();
  return {
    width: width < UNSIZED.below ? UNSIZED.width : width,
    height: height < UNSIZED.below ? UNSIZED.height : height,
  };
}

export function sizeCanvas({ renderer, project }: Stage): void {
  const { width, height } = canvasSize();
  renderer.setPixelRatio(pixelRatio());
  renderer.setSize(width, height, false);
  project();
}

/** Keeps canvas, camera and the cloud's size in the picture in step with the page around them. */
export function followViewport(stage: Stage, flights: CameraFlights, isGathered: () => boolean): void {
  const { camera, orbit, renderer } = stage;

  function fitFullView(): void {
    if (flights.isFlying() || isGathered()) return;
    const { x: right, y: bottom } = renderer.getSize(new THREE.Vector2());
    const whole = { left: 0, top: 0, right, bottom };
    const fittingAll = fittingDistance(stage, whole, CLOUD.halfWidth, CLOUD.halfHeight);
    // on a phone held upright the whole cloud would be too small to read and to tap
    const fitting = isNarrow() ? Math.min(fittingAll, FIRST_DISTANCE) : fittingAll;
    const distance = camera.position.distanceTo(orbit.target);
    if (distance < KEPT_ZOOM.near * fitting || distance > KEPT_ZOOM.far * fitting) return;
    if (Math.abs(distance - fitting) >= 0.02) flights.frame(fitting);
  }

  const refit = afterPause(FIT_PAUSE, fitFullView);
  const onViewportChange = () => {
    sizeCanvas(stage);
    refit.soon();
  };
  window.addEventListener('resize', onViewportChange);
  const wrap = document.getElementById('canvasWrap');
  if (wrap && 'ResizeObserver' in window) new ResizeObserver(onViewportChange).observe(wrap);
  for (const delay of CALIBRATIONS) setTimeout(onViewportChange, delay);
}

export function wireViewControls({ reset }: CameraFlights): void {
  document.getElementById('resetViewBtn')?.addEventListener('click', reset);
  const tip = document.getElementById('tip');
  if (tip && (isNarrow() || usesFingers())) {
    tip.innerHTML =
      '<span>👆 单指拖动旋转 ·</span> <span>双指捏合缩放 ·</span> <span><b>轻触光点</b>弹出详情 ·</span> <span>双击聚焦</span>';
  }
}
