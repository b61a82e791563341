import type * as THREE from 'three';
import type { CloudLink } from '../network/network';
import { LineSet } from './line-set';
import type { LinkLook } from './looks';

/** The links between points, as thin lines. Ends follow the points' places, not their breathing. */
export interface Links {
  /** draws one more link, the next in the list */
  add(link: CloudLink): void;
  paint(looks: readonly LinkLook[]): void;
  /** hides the links that end in a hidden board; returns how many are left */
  filter(): number;
  /** after points have moved */
  follow(): void;
}

export const isLinkShown = ({ a, b }: CloudLink) => a.shown && b.shown;

export function createLinks(scene: THREE.Scene): Links {
  const links: CloudLink[] = [];
  const lines = new LineSet(scene);
  let looks: readonly LinkLook[] = [];

  const place = ({ a, b }: CloudLink, i: number) => lines.place(i, [a.x, a.y, a.z], [b.x, b.y, b.z]);
  const paint = () => {
    for (let i = 0; i < looks.length; i++) {
      lines.paint(i, looks[i].color, isLinkShown(links[i]) ? looks[i].alpha : 0);
    }
  };
  return {
    add(link) {
      lines.reserve(links.push(link));
      place(link, links.length - 1);
    },
    paint(newLooks) {
      looks = newLooks;
      paint();
    },
    filter() {
      paint();
      return links.filter(isLinkShown).length;
    },
    follow: () => links.forEach(place),
  };
}
