/** Runs before all other parts of the cloud: none of them gets any further without the 3D library. */
import * as THREE from 'three';
import { OrbitControls } from 'three/addons/controls/OrbitControls.js';
import { reloadOnClick, showFatal } from '../view/fatal-panel';

if (!(THREE.WebGLRenderer && OrbitControls)) {
  showFatal('启动失败:3D 组件没有载入。\n点此重试。');
  reloadOnClick();
}
