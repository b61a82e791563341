import * as THREE from 'three';
import { OrbitControls } from 'three/addons/controls/OrbitControls.js';
import { showFatal } from './fatal-panel';

/** Height by which camera and target are raised, so that the cloud sits lower in the picture. */
const CAM_DROP = 6;
export const HOME_TARGET = new THREE.Vector3(0, CAM_DROP, 0);
const HOME_CAMERA = new THREE.Vector3(70, 50 + CAM_DROP, 76);

export const BACKGROUND = 0x0a101f;

export interface Stage {
  canvas: HTMLCanvasElement;
  renderer: THREE.WebGLRenderer;
  scene: THREE.Scene;
  camera: THREE.PerspectiveCamera;
  orbit: OrbitControls;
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
  const stage = { canvas, renderer, scene, camera, orbit };
  resetView(stage);
  return stage;
}

export function resetView({ camera, orbit }: Stage): void {
  camera.position.copy(HOME_CAMERA);
  orbit.target.copy(HOME_TARGET);
  orbit.update();
}
