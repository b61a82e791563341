import { isNarrow } from '../../kit/narrow-screen';
import type { CloudCore } from '../core';
import { resetView, type Stage } from './stage';

/** Half-width and half-height that must fit, scene units, and how much of the canvas the width may take. */
const CLOUD = { halfWidth: 58, halfHeight: 42, widthShare: 0.92 };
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

export function sizeCanvas({ renderer, camera }: Stage): void {
  const { width, height } = canvasSize();
  renderer.setPixelRatio(pixelRatio());
  renderer.setSize(width, height, false);
  camera.aspect = width / height;
  camera.updateProjectionMatrix();
}

/** Distance from which the whole cloud fills the canvas. `fieldOfView` in degrees, from top to bottom. */
export function fittingDistance(fieldOfView: number, aspect: number): number {
  const half = Math.tan((fieldOfView * Math.PI) / 360);
  return Math.max(CLOUD.halfWidth / (half * aspect * CLOUD.widthShare), CLOUD.halfHeight / half);
}

/** Keeps canvas, camera and the cloud's size in the picture in step with the page around them. */
export function followViewport({ stage, flights, relayout }: CloudCore): void {
  const { camera, orbit } = stage;

  function fitFullView(): void {
    if (flights.isFlying() || relayout.center()) return;
    const fitting = fittingDistance(camera.fov, camera.aspect || 16 / 9);
    const distance = camera.position.distanceTo(orbit.target) || 1;
    if (distance < KEPT_ZOOM.near * fitting || distance > KEPT_ZOOM.far * fitting) return;
    if (Math.abs(distance - fitting) >= 0.02) flights.approach(orbit.target, fitting, 0.5);
  }

  let pending: ReturnType<typeof setTimeout> | undefined;
  const onViewportChange = () => {
    sizeCanvas(stage);
    clearTimeout(pending);
    pending = setTimeout(fitFullView, FIT_PAUSE);
  };
  window.addEventListener('resize', onViewportChange);
  const wrap = document.getElementById('canvasWrap');
  if (wrap && 'ResizeObserver' in window) new ResizeObserver(onViewportChange).observe(wrap);
  for (const delay of CALIBRATIONS) setTimeout(onViewportChange, delay);
}

export function wireViewControls(stage: Stage): void {
  document.getElementById('resetViewBtn')?.addEventListener('click', () => resetView(stage));
  const tip = document.getElementById('tip');
  if (tip && isNarrow()) {
    tip.innerHTML = '👆 单指拖动旋转&nbsp;· 双指捏合缩放&nbsp;· <b>轻触光点</b>弹出详情&nbsp;· 双击聚焦';
  }
}
