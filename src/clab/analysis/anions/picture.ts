/*
 * Draws an anion test as two tubes joined by an arrow, the acid step on the left and the reagent
 * step on the right. `anionTest` supplies the choices and masses, the text tables supply the
 * wording, and both end up in one `drawSheet` call.
 */
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { PITCH, type Sample, tubeRow } from '../../kit/tubes';
import { anionTest } from './model';
import { ACIDS, ANIONS } from './texts';

const CLEAR = 'rgba(206,224,236,.55)';
const MILKY = 'rgba(238,240,236,.95)';
const WHITE = 'rgba(250,250,246,1)';

export function drawAnionTest(g: ChemistryPen, p: Conditions): void {
  const { anion, acid, trueMass, falseMass } = anionTest(p);
  const { name, reagent, precipitate, verdict } = ANIONS[anion];
  const hasAcid = acid !== 'none';
  const isGas = anion === 'co3';
  // Carbonate without acid is the one case with no change in the second tube, as no gas reaches
  // the limewater.
  const falls = !isGas || hasAcid;
  const tubes: Sample[] = [
    {
      label: hasAcid ? `① 加${ACIDS[acid]}` : '① 没有加酸',
      result: hasAcid ? '冒气泡' : '无现象',
      liquid: CLEAR,
    },
    {
      label: isGas ? `② 气体通入${reagent}` : `② 加 ${reagent}`,
      result: falls ? (isGas ? '变浑浊' : '白色沉淀') : '无现象',
      liquid: falls ? MILKY : CLEAR,
      ...(falls && !isGas && { solid: WHITE }),
    },
  ];
  drawSheet(g, {
    title: `${name} 的检验`,
    equation: isGas ? '先加酸，再检验放出的气体' : '先酸化，再加沉淀剂',
    conditions: `本次${hasAcid ? `用${ACIDS[acid]}酸化` : '没有酸化'}`,
    notes: [
      [verdict[acid].isSure ? 'heading' : 'warning', verdict[acid].text],
      falls ? `${precipitate}：${fx(trueMass, 1)} mg` : '没有产生沉淀',
      `同时落下的其他沉淀：${fx(falseMass, 1)} mg`,
    ],
    frame: { x: 10, y: 60, w: 3.2 * PITCH, h: 270 },
    apparatus(caption) {
      // Two calls instead of one row leave a gap of 1.8 `PITCH` for the arrow.
      tubeRow(g, caption, 90, 94, tubes.slice(0, 1));
      tubeRow(g, caption, 90 + 1.8 * PITCH, 94, tubes.slice(1));
      g.arrow(90 + 0.55 * PITCH, 200, 90 + 1.25 * PITCH, 200);
      // The remainder scatters the heights without randomness, so a redraw looks the same: 270,
      // 233, 196, 239 and so on.
      if (hasAcid) for (let i = 0; i < 7; i++) g.bubble(74 + 5 * i, 270 - ((i * 37) % 80), 2.4);
    },
  });
}
