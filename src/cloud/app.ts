/** The knowledge cloud of the main page, from its knowledge base to the first frame. */
import './library/loaded';

import { openAddressedPoint } from './addressed-point';
import { createBoardFilter } from './board-filter';
import { cloudChecks } from './checks';
import { createCloud } from './cloud';
import { buildCore, drawFrame } from './core';
import { loadCustomPoints } from './custom-points/load';
import { createDetailCard } from './detail-card';
import { wireDrawer } from './drawer';
import { startIntro } from './intro';
import { openKnowledgeBase } from './knowledge-base';
import { wireNewPointForm } from './new-point-form/form';
import { pointerActions } from './pointer-actions';
import { createSearch } from './search/search';
import { reportNetwork } from './self-check';
import { wireSubjectSwitcher } from './subject-switcher';
import { showToast } from './toast';
import { reloadOnClick } from './view/fatal-panel';
import { startFrameLoop } from './view/frame-loop';
import { watchGraphics } from './view/graphics-health';
import { watchPointer } from './view/pointer';
import { openStage } from './view/stage';
import { followViewport, sizeCanvas, wireViewControls } from './view/viewport';

function startCloud(): void {
  const base = openKnowledgeBase();
  if (!base) return;
  loadCustomPoints(base);

  const stage = openStage(document.getElementById('scene') as HTMLCanvasElement);
  if (!stage) return;
  const health = watchGraphics(stage.canvas);
  reloadOnClick();
  sizeCanvas(stage);

  const core = buildCore(base, stage);
  const cloud = createCloud(core);
  const filter = createBoardFilter(cloud);
  const search = createSearch(cloud);
  const card = createDetailCard(cloud, search.searchBesideCard);
  cloud.connect({ search, filter, card });
  filter.apply();

  watchPointer(stage.canvas, pointerActions(core, cloud));
  window.__showToast = showToast;
  window.__yc3D = cloudChecks(core, cloud, filter);
  wireViewControls(core.flights);
  wireDrawer();
  wireSubjectSwitcher();
  followViewport(stage, core.flights, () => cloud.selected() !== undefined);

  startFrameLoop((now, step) => drawFrame(core, now, step), health);
  openAddressedPoint(cloud);
  reportNetwork(core);
  wireNewPointForm(cloud);
}

startCloud();
startIntro();
