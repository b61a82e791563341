/*
 * Draws one of two sheets from the same model: iodine with starch as a row of three tubes, or the
 * extraction of iodine as a separating funnel. The sample choice decides, and the starch branch
 * returns before the funnel is reached. In the funnel, the volume ratio places the boundary and
 * the extracted share sets how yellow the water stays.
 */
import type { ChemistryPen } from '../../contract';
import { insideOutline, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import type { Point } from '../../kit/effects';
import { powerText } from '../../kit/figures';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { PITCH, tubeRow } from '../../kit/tubes';
import { iodine } from './model';

const VIOLET = 'rgba(128,44,140,.75)';

/** A separating funnel with its two layers; the waist is where they meet. */
function funnel(g: ChemistryPen, caption: Caption, p: Conditions): void {
  const { solvent, ratio, extracted } = iodine(p);
  const outline: Point[] = [
    [170, 80],
    [170, 104],
    [130, 150],
    [130, 220],
    [176, 330],
    [184, 330],
    [230, 220],
    [230, 150],
    [190, 104],
    [190, 80],
  ];
  const [top, bottom] = [130, 330];
  // The solvent's part of the total volume: 0.5 at a ratio of 1, 0.75 at 3.
  const share = ratio / (1 + ratio);
  // The lower layer's part is squeezed into 25 to 75 % of the height, so neither layer gets too
  // thin to see or label. At a ratio of 3, CCl₄ below puts the boundary at 205, benzene on top
  // puts it at 255.
  const meets = bottom - (bottom - top) * (0.25 + 0.5 * (solvent.isBelow ? share : 1 - share));
  // At 98.8 % extracted the opacity is 0.15 + 1.2 / 40, about 0.18; more iodine left behind
  // deepens it.
  const water = `rgba(226,196,110,${(0.15 + (100 - extracted) / 40).toFixed(2)})`;
  // The layers are plain boxes wider than the funnel, cut to its shape by `insideOutline`.
  insideOutline(g, outline, () => {
    g.liquid(120, top, 120, meets - top, solvent.isBelow ? water : VIOLET);
    g.liquid(120, meets, 120, bottom - meets, solvent.isBelow ? VIOLET : water);
  });
  vessel(g, outline);
  g.rect(164, 336, 32, 9, 'rgba(60,60,66,.8)', true);
  vessel(g, [
    [177, 330],
    [177, 380],
  ]);
  vessel(g, [
    [183, 330],
    [183, 380],
  ]);
  const [upper, lower] = [`水层：几乎无色`, `${solvent.name} 层：${solvent.color}`];
  // The captions swap with the layers, each at about the middle height of its own.
  caption(solvent.isBelow ? upper : lower, 246, (top + meets) / 2 + 6);
  caption(solvent.isBelow ? lower : upper, 246, (meets + bottom) / 2 - 4);
  caption('分液漏斗', 60, 100);
}

export function drawIodine(g: ChemistryPen, p: Conditions): void {
  const { isStarch, solvent, conc, ratio, inWater, extracted, blue } = iodine(p);
  if (isStarch) {
    drawSheet(g, {
      title: '碘与淀粉显蓝色',
      equation: `碘水 ${fx(conc, 3)} mol/L`,
      conditions: '加热褪色，冷却后又变蓝',
      notes: [
        ['heading', '碘分子进入淀粉的螺旋结构'],
        '没有生成新的化学键，可以恢复',
        `蓝色深浅约 ${fx(blue, 0)}%`,
      ],
      frame: { x: 20, y: 60, w: 3.1 * PITCH, h: 270 },
      // The first and third tubes share one formula because the blue comes back in full; at 0.01
      // mol/L it gives an opacity of 0.53.
      apparatus: caption =>
        tubeRow(g, caption, 20 + PITCH / 2, 94, [
          { label: '加碘水', result: '蓝色', liquid: `rgba(28,52,168,${(0.2 + blue / 140).toFixed(2)})` },
          { label: '加热', result: '蓝色褪去', liquid: 'rgba(226,228,222,.8)' },
          { label: '冷却', result: '又变蓝', liquid: `rgba(28,52,168,${(0.2 + blue / 140).toFixed(2)})` },
        ]),
    });
    return;
  }
  drawSheet(g, {
    title: `用${solvent.name}萃取碘水中的碘`,
    equation: `碘水 ${fx(conc, 3)} mol/L · V(${solvent.name}) : V(水) = ${fx(ratio, 1)} : 1`,
    conditions: '振荡、放气、静置后分层',
    notes: [
      ['heading', `萃取率 ${fx(extracted, 1)}%`],
      `水层还剩 ${powerText(inWater)} mol/L`,
      solvent.isBelow ? '下层从下口放出，上层从上口倒出' : '先从下口放出水层，再从上口倒出苯层',
    ],
    frame: { x: 50, y: 70, w: 370, h: 320 },
    apparatus: caption => funnel(g, caption, p),
  });
}
