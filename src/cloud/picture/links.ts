import type * as THREE from 'three';
import type { CloudLink } from '../network/network';
import { LineSet } from './line-set';
import type { LinkLook } from './looks';

/** The links between points, as thin lines. Ends follow the points' places, not their breathing. */
export interface Links {
  /** draws one more link, the next in the list */
  add(link: CloudLink): void;
  /** a link with an end in a hidden board isn't seen */
  paint(looks: readonly LinkLook[]): void;
  /** after points have moved */
  follow(): void;
}

export const isLinkShown = ({ a, b }: CloudLink) => a.shown && b.shown;

export function createLinks(scene: THREE.Scene): Links {
  const links: CloudLink[] = [];
  const lines = new LineSet(scene);
  const place = ({ a, b }: CloudLink, i: number) => lines.place(i, [a.x, a.y, a.z], [b.x, b.y, b.z]);
  return {
    add(link) {
      lines.reserve(links.push(link));
      place(link, links.length - 1);
    },
    paint(looks) {
      looks.forEach(({ color, alpha }, i) => {
        lines.paint(i, color, isLinkShown(links[i]) ? alpha : 0);
      });
    },
    follow: () => links.forEach(place),
  };
}
