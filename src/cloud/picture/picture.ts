import type { Board } from '../../kit/knowledge';
import type { CloudLink, CloudNode, Network } from '../network/network';
import type { Stage } from '../view/stage';
import { boardColor, colorNumber } from './colors';
import { createGlowLayers } from './glow-layers';
import { createGlowSprites } from './glow-sprites';
import { makeGlowTexture } from './glow-texture';
import { createLinks } from './links';
import { type DisplayState, emphasisOf, type Looks, looksAtRest, looksOf, type NodeLook } from './looks';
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
  /** after the board filter has changed what is shown; returns the number of links left */
  filter(): number;
  /** after points have moved */
  follow(): void;
  /** `now` in seconds */
  animate(now: number): void;
  /** for checks: what a point looks like */
  lookOf(node: CloudNode): NodeLook & { nameOn: boolean; nameVisible: boolean };
}

export function createPicture(options: PictureOptions): Picture {
  const { stage, network, boards, state, isLarge, isNarrow } = options;
  const { scene, camera } = stage;
  const leastNamed = isNarrow ? NARROW_LABEL_MIN_IMP : 0;
  const own = {
    color: ({ point }: CloudNode) => colorNumber(point.customColor) ?? boardColor(boards, point.board),
    isNamed: ({ point }: CloudNode) => !isLarge && (point.importance || 0) >= leastNamed,
  };
  const glows = (isLarge ? createGlowLayers : createGlowSprites)(scene, makeGlowTexture());
  const names = createNames({
    ...{ stage, isLarge, isEager: own.isNamed },
    isInUse: ({ point }) => point.id === state.selectedId || point.id === state.hoverId,
  });
  const links = createLinks(scene);
  let looks: Looks = { nodes: [], links: [] };

  function wear(newLooks: Looks): void {
    looks = newLooks;
    for (const node of network.nodes) {
      const look = looks.nodes[node.index];
      glows.paint(node, look);
      names.set(node, look.name);
    }
    links.paint(looks.links);
  }

  function nameNearestHits(): void {
    const hits = network.nodes.filter(node => node.shown && state.searchSet.has(node.point.id));
    const distance = new Map(hits.map(hit => [hit, camera.position.distanceToSquared(hit)]));
    hits.sort((a, b) => distance.get(a)! - distance.get(b)!);
    for (const hit of hits.slice(0, HEAVY_SEARCH_LABELS)) names.make(hit);
  }

  const picture: Picture = {
    addNode(node) {
      glows.add(node);
      names.add(node);
    },
    addLink: links.add,
    applyVisualState() {
      wear(looksOf(network, state, own));
      for (const node of network.nodes) glows.emphasise(node, emphasisOf(node, state));
      if (!state.searchMode) {
        for (const id of [state.selectedId, state.hoverId]) {
          const node = network.find(id);
          if (node) names.make(node);
        }
      } else if (isLarge) {
        nameNearestHits();
      }
    },
    restoreDefaults: () => wear(looksAtRest(network, own)),
    filter() {
      for (const node of network.nodes) {
        glows.show(node);
        names.set(node, own.isNamed(node) ? 1 : 0);
      }
      return links.filter();
    },
    follow() {
      glows.follow();
      links.follow();
    },
    animate(now) {
      glows.breathe(now);
      names.follow(now);
    },
    lookOf: node => ({
      ...looks.nodes[node.index],
      nameOn: names.isOn(node),
      nameVisible: names.isVisible(node),
    }),
  };
  network.nodes.forEach(picture.addNode);
  network.links.forEach(picture.addLink);
  drawReferenceLines(scene);
  return picture;
}
