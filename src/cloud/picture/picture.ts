import type { Board } from '../../kit/knowledge';
import type { CloudLink, CloudPoint, Network } from '../network/network';
import type { Stage } from '../view/stage';
import { boardColor, colorNumber } from './colors';
import { makeGlowTexture } from './glow-texture';
import { createGlows } from './glows';
import { createLinks } from './links';
import { type DisplayState, emphasisOf, type Looks, looksOf, type OwnLook } from './looks';
import { createNames } from './names';
import { drawReferenceLines } from './reference-lines';

/** Of a search's hits and of a selected point's neighbours a large cloud names only those nearest the camera. */
const HEAVY_NEW_LABELS = 48;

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
  /** after a change of the display state or of the shown boards; with the next frame, however many come before it */
  restyle(): void;
  /** after points have moved */
  follow(): void;
  /** `now` in seconds */
  animate(now: number): void;
  /** for checks: what a point looks like */
  lookOf(point: CloudPoint): { color: number; glow: number; nameOn: boolean; nameVisible: boolean };
}

/** What points look like while nothing is searched, selected or hovered. */
function ownLook({ boards, isLarge, isNarrow }: PictureOptions): OwnLook {
  const colors: number[] = [];
  const colorOf = ({ customColor, board }: CloudPoint['entry']) =>
    colorNumber(customColor) ?? boardColor(boards, board);
  const leastNamed = isNarrow ? NARROW_LABEL_MIN_IMP : 0;
  return {
    color: ({ entry, index }) => (colors[index] ??= colorOf(entry)),
    isNamed: ({ entry }) => !isLarge && (entry.importance || 0) >= leastNamed,
  };
}

export function createPicture(options: PictureOptions): Picture {
  const { stage, network, state, isLarge } = options;
  const { scene, camera } = stage;
  const own = ownLook(options);
  const glows = createGlows(scene, makeGlowTexture());
  const links = createLinks(scene);
  const names = createNames({
    stage,
    isLarge,
    isNamed: own.isNamed,
    isInUse: ({ entry }) => entry.id === state.selectedId || entry.id === state.hoverId,
  });
  /** as painted; nothing while they have to be found anew */
  let looks: Looks | undefined;

  function currentLooks(): Looks {
    if (looks) return looks;
    looks = looksOf(network, state, own);
    for (const point of network.points) {
      const look = looks.points[point.index];
      glows.paint(point, look, emphasisOf(point, state));
      names.set(point, look.name);
    }
    links.paint(looks.links);
    labelAsked();
    return looks;
  }

  /** In a large cloud no other names have a label; in a small one these don't wait for theirs. */
  function labelAsked(): void {
    const { found } = state;
    if (found) {
      if (isLarge) names.makeSoon(nearest(network.points.filter(({ entry }) => found.has(entry.id))));
      return;
    }
    for (const id of [state.selectedId, state.hoverId]) {
      const point = network.find(id);
      if (point) names.make(point);
    }
    if (isLarge) names.makeSoon(nearest(network.find(state.selectedId)?.neighbours ?? []));
  }

  function nearest(points: readonly CloudPoint[]): CloudPoint[] {
    const shown = points.filter(point => point.shown);
    const distances = new Map(shown.map(point => [point, camera.position.distanceToSquared(point)]));
    return shown.sort((a, b) => distances.get(a)! - distances.get(b)!).slice(0, HEAVY_NEW_LABELS);
  }

  const picture: Picture = {
    addPoint(point) {
      glows.add(point);
      names.add(point);
    },
    addLink: links.add,
    restyle() {
      looks = undefined;
    },
    follow() {
      glows.follow();
      links.follow();
    },
    animate(now) {
      currentLooks();
      glows.breathe(now);
      names.follow(now);
    },
    lookOf(point) {
      const { color, glow } = currentLooks().points[point.index];
      return { color, glow, nameOn: names.isOn(point), nameVisible: names.isVisible(point) };
    },
  };
  network.points.forEach(picture.addPoint);
  network.links.forEach(picture.addLink);
  drawReferenceLines(scene);
  return picture;
}
