import type { Board } from '../../kit/knowledge';
import type { CloudLink, CloudNode, Network } from '../network/network';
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
  addNode(node: CloudNode): void;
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
  lookOf(node: CloudNode): { color: number; glow: number; nameOn: boolean; nameVisible: boolean };
}

export function createPicture(options: PictureOptions): Picture {
  const { stage, network, boards, state, isLarge, isNarrow } = options;
  const { scene, camera } = stage;
  const leastNamed = isNarrow ? NARROW_LABEL_MIN_IMP : 0;
  const ownColors: number[] = [];
  const own = {
    color: (node: CloudNode) => ownColors[node.index],
    isNamed: ({ point }: CloudNode) => !isLarge && (point.importance || 0) >= leastNamed,
  };
  const glows = createGlowLayers(scene, makeGlowTexture());
  const names = createNames({
    ...{ stage, isLarge, isNamed: own.isNamed },
    isInUse: ({ point }) => point.id === state.selectedId || point.id === state.hoverId,
  });
  const links = createLinks(scene);
  let looks: Looks = { nodes: [], links: [] };
  // looks are found and painted with the next frame, however many changes come before it
  let findLooks: (() => Looks) | undefined;
  let isPainted = false;

  function settle(): void {
    if (!findLooks) return;
    looks = findLooks();
    findLooks = undefined;
    isPainted = false;
    for (const node of network.nodes) names.set(node, looks.nodes[node.index].name);
    if (state.searchMode) {
      if (isLarge) names.makeSoon(nearestHits());
      return;
    }
    for (const id of [state.selectedId, state.hoverId]) {
      const node = network.find(id);
      if (node) names.make(node);
    }
  }

  function paint(): void {
    isPainted = true;
    for (const node of network.nodes) glows.paint(node, looks.nodes[node.index], emphasisOf(node, state));
    links.paint(looks.links);
  }

  function nearestHits(): CloudNode[] {
    const hits = network.nodes.filter(node => node.shown && state.searchSet.has(node.point.id));
    const distances = new Map(hits.map(hit => [hit, camera.position.distanceToSquared(hit)]));
    return hits.sort((a, b) => distances.get(a)! - distances.get(b)!).slice(0, HEAVY_SEARCH_LABELS);
  }

  const picture: Picture = {
    addNode(node) {
      const { customColor, board } = node.point;
      ownColors.push(colorNumber(customColor) ?? boardColor(boards, board));
      glows.add(node);
      names.add(node);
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
      for (const node of network.nodes) names.set(node, own.isNamed(node) ? 1 : 0);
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
    lookOf(node) {
      settle();
      const { color, glow } = looks.nodes[node.index];
      return { color, glow, nameOn: names.isOn(node), nameVisible: names.isVisible(node) };
    },
  };
  network.nodes.forEach(picture.addNode);
  network.links.forEach(picture.addLink);
  drawReferenceLines(scene);
  return picture;
}
