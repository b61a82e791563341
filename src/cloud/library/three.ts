/** The 3D library as one classic script; modules that import `three` get this copy. */
import * as three from 'three';

Object.assign(globalThis, { THREE: three });
