/** The orbit control as a classic script, loaded after the 3D library. */
import { OrbitControls } from 'three/addons/controls/OrbitControls.js';

Object.assign(globalThis, { THREE_ORBIT: { OrbitControls } });
