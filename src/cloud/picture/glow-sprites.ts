import * as THREE from 'three';
import type { CloudNode } from '../network/network';
import { CORE_RHYTHM, driftOf, GLOW_RHYTHM, phaseOf, swellOf } from './breathing';
import { coreSize, DRAWN, type Glows } from './glows';
import { type Emphasis, STILL } from './looks';

interface Dot {
  node: CloudNode;
  phase: number;
  emphasis: Emphasis;
  glow: THREE.Sprite;
  core: THREE.Sprite;
}

/** Two sprites a point, moved by script in every frame: for small clouds. */
export function createGlowSprites(scene: THREE.Scene, texture: THREE.Texture): Glows {
  const dots: Dot[] = [];

  function sprite(): THREE.Sprite {
    const material = new THREE.SpriteMaterial({ map: texture, transparent: true, depthWrite: false });
    const made = new THREE.Sprite(material);
    made.renderOrder = DRAWN.glows;
    scene.add(made);
    return made;
  }

  return {
    add(node) {
      const phase = phaseOf(node.point.id);
      dots.push({ node, phase, emphasis: STILL, glow: sprite(), core: sprite() });
    },
    paint(node, look, emphasis) {
      const dot = dots[node.index];
      dot.emphasis = emphasis;
      dot.glow.visible = node.shown;
      dot.core.visible = node.shown;
      dot.glow.material.color.setHex(look.color);
      dot.glow.material.opacity = look.glow;
      dot.core.material.opacity = look.core;
    },
    follow() {
      // breathing places the sprites in every frame
    },
    breathe(now) {
      for (const { node, phase, emphasis, glow, core } of dots) {
        if (!node.shown) continue;
        const height = node.y + driftOf(now, phase);
        const { size, pulse } = emphasis;
        glow.position.set(node.x, height, node.z);
        core.position.set(node.x, height, node.z);
        glow.scale.setScalar(node.glowRadius * size * swellOf(now, phase, pulse, GLOW_RHYTHM));
        core.scale.setScalar(coreSize(node) * size * swellOf(now, phase, pulse, CORE_RHYTHM));
      }
    },
  };
}
