import type { Board } from '../../kit/knowledge';
import type { CloudLink, CloudPoint, Network } from '../network/network';
import type { Stage } from '../view/stage';
import { boardColor, colorNumber } from './colors';
import { createGlowLayers } from './glow-layers';
import { makeGlowTexture } from './glow-texture';
import { createLinks } from './links';
import { type DisplayState, emphasisOf, type Looks, looksAtRest, looksOf } from './looks';
import { createNames } from './names';
import { drawReferenceLines } from './reference-lines';

/** A search in a large cloud names its hits nearest the camera only. */
const HEAVY_SEARCH_LABELS = 48;

/** On a narrow screen only points of this importance show their names unasked. */
const NARROW_LABEL_MIN_IMP = 4;

interface PictureOptions {
  stage: Stage;
  network: Network;
  boards: readonly Board[];
  state: DisplayState;
  isLarge: boolean;
  isNarrow: boolean;
}

/** Everything that is drawn of the network. It reads points, places and display state, and nothing reads it. */
export interface Picture {
  addPoint(point: CloudPoint): void;
  addLink(link: CloudLink): void;
  /** brings every look into step with the display state */
  applyVisualState(): void;
  /** back to the looks of a cloud in which nothing is searched, selected or hovered */
  restoreDefaults(): void;
  /** after the board filter has changed what is shown */
  filter(): void;
  /** after points have moved */
  follow(): void;
  /** `now` in seconds */
  animate(now: number): void;
  /** for checks: what a point looks like */
  lookOf(point: CloudPoint): { color: number; glow: number; nameOn: boolean; nameVisible: boolean };
}

export function createPicture(options: PictureOptions): Picture {
  const { stage, network, boards, state, isLarge, isNarrow } = options;
  const { scene, camera } = stage;
  const leastNamed = isNarrow ? NARROW_LABEL_MIN_IMP : 0;
  const ownColors: number[] = [];
  const own = {
    color: (point: CloudPoint) => ownColors[point.index],
    isNamed: ({ entry }: CloudPoint) => !isLarge && (entry.importance || 0) >= leastNamed,
  };
  const glows = createGlowLayers(scene, makeGlowTexture());
  const names = createNames({
    stage,
    isLarge,
    isNamed: own.isNamed,
    isInUse: ({ entry }) => entry.id === state.selectedId || entry.id === state.hoverId,
  });
  const links = createLinks(scene);
  let looks: Looks = { points: [], links: [] };
  // looks are found and painted with the next frame, however many changes come before it
  let findLooks: (() => Looks) | undefined;
  let isPainted = false;

  function settle(): void {
    if (!findLooks) return;
    looks = findLooks();
    findLooks = undefined;
    isPainted = false;
    for (const point of network.points) names.set(point, looks.points[point.index].name);
    if (state.searchMode) {
      if (isLarge) names.makeSoon(nearestHits());
      return;
    }
    for (const id of [state.selectedId, state.hoverId]) {
      const point = network.find(id);
      if (point) names.make(point);
    }
  }

  function paint(): void {
    isPainted = true;
    for (const point of network.points)
      glows.paint(point, looks.points[point.index], emphasisOf(point, state));
    links.paint(looks.links);
  }

  function nearestHits(): CloudPoint[] {
    const hits = network.points.filter(point => point.shown && state.searchSet.has(point.entry.id));
    const distances = new Map(hits.map(hit => [hit, camera.position.distanceToSquared(hit)]));
    return hits.sort((a, b) => distances.get(a)! - distances.get(b)!).slice(0, HEAVY_SEARCH_LABELS);
  }

  const picture: Picture = {
    addPoint(point) {
      const { customColor, board } = point.entry;
      ownColors.push(colorNumber(customColor) ?? boardColor(boards, board));
      glows.add(point);
      names.add(point);
    },
    addLink: links.add,
    applyVisualState() {
      findLooks = () => looksOf(network, state, own);
    },
    restoreDefaults() {
      findLooks = () => looksAtRest(network, own);
    },
    filter() {
      settle();
      for (const point of network.points) names.set(point, own.isNamed(point) ? 1 : 0);
      isPainted = false;
    },
    follow() {
      glows.follow();
      links.follow();
    },
    animate(now) {
      settle();
      if (!isPainted) paint();
      glows.breathe(now);
      names.follow(now);
    },
    lookOf(point) {
      settle();
      const { color, glow } = looks.points[point.index];
      return { color, glow, nameOn: names.isOn(point), nameVisible: names.isVisible(point) };
    },
  };
  network.points.forEach(picture.addPoint);
  network.links.forEach(picture.addLink);
  drawReferenceLines(scene);
  return picture;
}
