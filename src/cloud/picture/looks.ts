/** What every point and link looks like, decided from the display state alone. */
import { hopsFrom } from '../network/hops';
import type { CloudPoint, Network } from '../network/network';

export interface DisplayState {
  /** ids of the points that the search has found, while one is shown */
  found?: ReadonlySet<string>;
  selectedId: string | null;
  hoverId: string | null;
}

/** Opacities from 0 to 1; a name of opacity 0 isn't there. */
export interface PointLook {
  color: number;
  glow: number;
  core: number;
  name: number;
}

export interface LinkLook {
  color: number;
  alpha: number;
}

/** How much larger a point is, and how strongly it beats. */
export interface Emphasis {
  size: number;
  pulse: number;
}

/** Looks without a colour keep the point's own. */
type PointStyle = Omit<PointLook, 'color'> & { color?: number };

const AT_REST: PointStyle = { glow: 0.75, core: 0.95, name: 1 };
const LINK_AT_REST: LinkLook = { color: 0x3f9bff, alpha: 0.34 };

const FOUND: PointStyle = { glow: 1, core: 1, name: 1 };
const NOT_FOUND: PointStyle = { color: 0x60789e, glow: 0.07, core: 0.05, name: 0 };
const LINK_FOUND: LinkLook = { color: 0x66d0ff, alpha: 0.8 };
const LINK_NOT_FOUND: LinkLook = { ...LINK_AT_REST, alpha: 0.05 };

/** By number of links from the selected point; the last look holds for all points further away. */
const BY_HOPS: readonly PointStyle[] = [
  { color: 0xffe27a, glow: 1, core: 1, name: 1 },
  { glow: 0.95, core: 0.95, name: 1 },
  { glow: 0.42, core: 0.4, name: 0.55 },
  { glow: 0.2, core: 0.2, name: 0.28 },
  { color: 0x42536e, glow: 0.05, core: 0.05, name: 0 },
];
const MOST_HOPS = BY_HOPS.length - 1;

/** By the nearer end of the link. */
const LINK_BY_HOPS: readonly LinkLook[] = [
  { color: 0xffd54f, alpha: 0.95 },
  { ...LINK_AT_REST, alpha: 0.4 },
  { ...LINK_AT_REST, alpha: 0.18 },
  { ...LINK_AT_REST, alpha: 0.09 },
  { ...LINK_AT_REST, alpha: 0.03 },
];

const HOVERED = { color: 0xcfeaff, glow: 0.95, core: 1 };
const LINK_HOVERED: LinkLook = { color: 0xa8d8ff, alpha: 0.6 };
/** A point that the selection has dimmed lights up less, and its links don't. */
const HOVERED_DIM = { color: 0x9db4d8, glow: 0.5, glowFarAway: 0.26, coreAbove: 0.06 };

const STILL: Emphasis = { size: 1, pulse: 0.07 };
const SELECTED: Emphasis = { size: 1.3, pulse: 0.16 };
const UNDER_POINTER: Emphasis = { size: 1.12, pulse: 0.07 };
const HIT: Emphasis = { size: 1.18, pulse: 0.16 };

export function emphasisOf({ entry }: CloudPoint, state: DisplayState): Emphasis {
  const isFound = state.found?.has(entry.id);
  if (entry.id === state.selectedId) return SELECTED;
  if (entry.id === state.hoverId) return isFound ? { ...HIT, size: UNDER_POINTER.size } : UNDER_POINTER;
  return isFound ? HIT : STILL;
}

export interface Looks {
  /** by the number of the point */
  points: PointLook[];
  /** in the order of the network's links */
  links: LinkLook[];
}

export interface OwnLook {
  color(point: CloudPoint): number;
  /** whether a point at rest shows its name */
  isNamed(point: CloudPoint): boolean;
}

const dress = (point: CloudPoint, style: PointStyle, own: OwnLook): PointLook => ({
  ...style,
  color: style.color ?? own.color(point),
});

const looksAtRest = ({ points, links }: Network, own: OwnLook): Looks => ({
  points: points.map(point => ({
    ...dress(point, AT_REST, own),
    name: own.isNamed(point) ? AT_REST.name : 0,
  })),
  links: links.map(() => LINK_AT_REST),
});

function looksOfSearch({ points, links }: Network, found: ReadonlySet<string>, own: OwnLook): Looks {
  const isFound = (point: CloudPoint) => found.has(point.entry.id);
  return {
    points: points.map(point => dress(point, isFound(point) ? FOUND : NOT_FOUND, own)),
    links: links.map(({ a, b }) => (isFound(a) && isFound(b) ? LINK_FOUND : LINK_NOT_FOUND)),
  };
}

function looksAround(hops: Uint8Array, { points, links }: Network, own: OwnLook): Looks {
  const hopClass = (point: CloudPoint) => Math.min(hops[point.index], MOST_HOPS);
  return {
    points: points.map(point => dress(point, BY_HOPS[hopClass(point)], own)),
    links: links.map(({ a, b }) => LINK_BY_HOPS[Math.min(hopClass(a), hopClass(b))]),
  };
}

function addHover(looks: Looks, hovered: CloudPoint, hops: Uint8Array | undefined, { links }: Network): void {
  const look = looks.points[hovered.index];
  const away = hops?.[hovered.index] ?? 0;
  look.name = 1;
  if (away > 1) {
    const glow = away >= MOST_HOPS ? HOVERED_DIM.glowFarAway : HOVERED_DIM.glow;
    look.color = HOVERED_DIM.color;
    look.glow = Math.max(look.glow, glow);
    look.core = Math.max(look.core, glow + HOVERED_DIM.coreAbove);
    return;
  }
  const isSelected = hops !== undefined && away === 0;
  if (!isSelected) look.color = HOVERED.color;
  look.glow = Math.max(look.glow, HOVERED.glow);
  look.core = HOVERED.core;
  links.forEach(({ a, b }, i) => {
    if ((a === hovered || b === hovered) && looks.links[i].alpha < LINK_HOVERED.alpha) {
      looks.links[i] = LINK_HOVERED;
    }
  });
}

/** A search outdoes a selection, and hovering adds to either a selection or the cloud at rest. */
export function looksOf(network: Network, state: DisplayState, own: OwnLook): Looks {
  if (state.found) return looksOfSearch(network, state.found, own);
  const selected = network.find(state.selectedId);
  const hovered = network.find(state.hoverId);
  const hops = selected && hopsFrom(selected, network.points.length, MOST_HOPS);
  const looks = hops ? looksAround(hops, network, own) : looksAtRest(network, own);
  if (hovered) addHover(looks, hovered, hops, network);
  return looks;
}
