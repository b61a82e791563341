import * as THREE from 'three';
import { OrbitControls } from 'three/addons/controls/OrbitControls.js';
import { showFatal } from './fatal-panel';
import type { Box } from './free-part';

/** Height by which camera and target are raised, so that the cloud sits lower in the picture. */
const CAM_DROP = 6;
export const HOME_TARGET = new THREE.Vector3(0, CAM_DROP, 0);
/** From what it looks at to the camera. */
const HOME_VIEW = new THREE.Vector3(70, 50, 76);
export const FIRST_DISTANCE = HOME_VIEW.length();

export const BACKGROUND = 0x0a101f;

export interface Stage {
  canvas: HTMLCanvasElement;
  renderer: THREE.WebGLRenderer;
  scene: THREE.Scene;
  camera: THREE.PerspectiveCamera;
  orbit: OrbitControls;
  /** the part of the canvas that no open panel covers, px */
  free: Box;
  /** where the camera's target is drawn, from the middle of the canvas, px; on its way to the free part's middle */
  middle: { x: number; y: number };
  /** brings the camera into step with `middle` and with the canvas's size */
  project(): void;
}

function createRenderer(canvas: HTMLCanvasElement): THREE.WebGLRenderer | undefined {
  try {
    return new THREE.WebGLRenderer({ canvas, antialias: true });
  } catch (fault) {
    const reason = '当前环境不支持 WebGL(浏览器可能禁用了硬件加速,或显卡驱动异常)。';
    showFatal(`3D 渲染初始化失败:${reason}\n${(fault as Error).message}`);
    return undefined;
  }
}

/** Nothing, after a message, where the browser has no WebGL. */
export function openStage(canvas: HTMLCanvasElement): Stage | undefined {
  const renderer = createRenderer(canvas);
  if (!renderer) return undefined;
  // colours reach the screen as they are written
  THREE.ColorManagement.enabled = false;
  renderer.outputColorSpace = THREE.LinearSRGBColorSpace;
  const scene = new THREE.Scene();
  scene.background = new THREE.Color(BACKGROUND);

  const camera = new THREE.PerspectiveCamera(55, 16 / 9, 0.1, 1200);
  const orbit = new OrbitControls(camera, canvas);
  orbit.enableDamping = true;
  orbit.dampingFactor = 0.08;
  orbit.minDistance = 12;
  orbit.maxDistance = 480;
  const middle = { x: 0, y: 0 };
  const size = new THREE.Vector2();
  const stage: Stage = {
    canvas,
    renderer,
    scene,
    camera,
    orbit,
    free: { left: 0, top: 0, right: Number.POSITIVE_INFINITY, bottom: Number.POSITIVE_INFINITY },
    middle,
    project() {
      const { width, height } = renderer.getSize(size);
      camera.setViewOffset(width, height, -middle.x, -middle.y, width, height);
    },
  };
  showWholeCloud(stage, HOME_TARGET);
  return stage;
}

export function showWholeCloud({ camera, orbit }: Stage, center: THREE.Vector3): void {
  camera.position.copy(center).add(HOME_VIEW);
  orbit.target.copy(center);
  orbit.update();
}
