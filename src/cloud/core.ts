import { isNarrow } from '../kit/narrow-screen';
import type { ShownBase } from './custom-points/record';
import { layOutLargeCloud } from './layout/large-cloud';
import { createRelayout, type Relayout } from './layout/relayout';
import { layOutSmallCloud } from './layout/small-cloud';
import { HEAVY_LIMIT } from './layout/special-boards';
import { createNetwork, type Network, settle } from './network/network';
import type { DisplayState } from './picture/looks';
import { createPicture, type Picture } from './picture/picture';
import { type CameraFlights, createCameraFlights } from './view/camera-flight';
import { type Centering, createCentering } from './view/centering';
import type { Stage } from './view/stage';

/** The cloud itself: points and links, then their places, then their picture, each made from the one before. */
export interface CloudCore {
  base: ShownBase;
  stage: Stage;
  network: Network;
  isLarge: boolean;
  state: DisplayState;
  picture: Picture;
  relayout: Relayout;
  flights: CameraFlights;
  centering: Centering;
}

export function buildCore(base: ShownBase, stage: Stage): CloudCore {
  const { boards } = base;
  const network = createNetwork(base.points);
  const { points, links } = network;

  const isLarge = points.length > HEAVY_LIMIT;
  if (isLarge) layOutLargeCloud(points, boards);
  else layOutSmallCloud(points, links, boards);
  for (const point of points) settle(point, point);

  const state: DisplayState = { selectedId: null, hoverId: null };
  const picture = createPicture({ stage, network, boards, state, isLarge, isNarrow: isNarrow() });
  const relayout = createRelayout(network, isLarge);
  return {
    base,
    stage,
    network,
    isLarge,
    state,
    picture,
    relayout,
    flights: createCameraFlights(stage),
    centering: createCentering(stage),
  };
}

/** `now` and `step` in seconds */
export function drawFrame(core: CloudCore, now: number, step: number): void {
  const { stage, relayout, flights, centering, picture } = core;
  centering.advance(step);
  flights.advance(step);
  stage.orbit.update();
  if (relayout.advance(step)) picture.follow();
  picture.animate(now);
  stage.renderer.render(stage.scene, stage.camera);
}
