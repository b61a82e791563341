/*
 * Draws the hydrolysis of starch as a chain of four substances above a row of three test tubes.
 * The model reduces the conditions to a stage from 0 to 3, and that number indexes the chain, the
 * iodine colours and the copper colours alike. The first tube is the reaction itself; the other
 * two show what samples of it would give.
 */
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { PITCH, type Sample, tubeRow } from '../../kit/tubes';
import { bubbling } from '../kit/glassware';
import { starchHydrolysis } from './model';

/**
 * The position is the stage, so this list, IODINE and COPPER must keep the same length and order.
 */
const STAGES = ['淀粉', '糊精', '麦芽糖', '葡萄糖'];
/** by stage; what no longer turns blue keeps the pale colour of the iodine water */
const IODINE = [
  { result: '深蓝色', liquid: 'rgba(28,44,124,.9)' },
  { result: '蓝紫→棕红', liquid: 'rgba(118,58,110,.75)' },
  { result: '不变蓝', liquid: 'rgba(230,196,120,.4)' },
  { result: '不变蓝', liquid: 'rgba(230,196,120,.4)' },
];
const BLUE = 'rgba(96,152,222,.55)';
const BRICK = 'rgba(182,74,38,.95)';
/**
 * The liquid stays blue through stage 1 and only the solid darkens; from stage 2 both have
 * changed.
 */
const COPPER = [
  { result: '无砖红色', liquid: BLUE, solid: 'rgba(70,124,206,.9)' },
  { result: '少量砖红色', liquid: BLUE, solid: 'rgba(160,92,76,.9)' },
  { result: '砖红色沉淀', liquid: 'rgba(214,170,140,.45)', solid: BRICK },
  { result: '大量砖红色', liquid: 'rgba(214,160,128,.55)', solid: BRICK },
];

export function drawStarch(g: ChemistryPen, p: Conditions, clock: number): void {
  const { catalyst, isAcid, isEnzyme, isDenatured, stage, temp, time } = starchHydrolysis(p);
  // Whatever is neither acid nor enzyme counts as the control with distilled water.
  const added = isAcid ? '稀硫酸' : isEnzyme ? '唾液淀粉酶' : '蒸馏水';
  // Each row of the tables supplies result and colours for its tube; at stage 2 iodine stays pale
  // while copper gives the brick-red solid.
  const tubes: Sample[] = [
    { label: `淀粉 + ${added}`, result: `${fx(temp, 0)} ℃ 水浴`, liquid: 'rgba(238,236,224,.9)' },
    { label: '取样，加碘水', ...IODINE[stage]! },
    { label: '加 Cu(OH)₂，△', ...COPPER[stage]! },
  ];
  // Axis of the first tube, in the middle of its pitch. The bubbles use it too, so they follow the
  // tube if the row is moved.
  const left = 20 + PITCH / 2;

  function chain(caption: Parameters<Parameters<typeof drawSheet>[1]['apparatus']>[0]): void {
    STAGES.forEach((name, i) => {
      const x = 26 + 96 * i;
      // Stages already passed stay lit as well; only the present one is bold.
      const isReached = i <= stage;
      g.rect(x, 34, 72, 26, isReached ? 'rgba(236,206,130,.9)' : 'rgba(230,228,220,.7)', true);
      g.rect(x, 34, 72, 26, faded(isReached ? 0.7 : 0.3));
      caption(name, x + 36, 52, { align: 'center', bold: i === stage, color: faded(isReached ? 1 : 0.5) });
      // The arrow fills the gap of 24 to the box before, so the first box has none.
      if (i) g.arrow(x - 22, 47, x - 3, 47, faded(0.6), 1.4);
    });
  }

  drawSheet(g, {
    title: '淀粉的水解',
    equation: isEnzyme
      ? '2(C6H10O5)n + nH2O —淀粉酶→ nC12H22O11'
      : `(C6H10O5)n + nH2O —${isAcid ? '稀硫酸，△' : '催化剂'}→ nC6H12O6`,
    conditions: `${catalyst === 'none' ? '不加催化剂' : added} · ${fx(temp, 0)} ℃ · ${fx(time, 0)} min`,
    notes: [
      ['heading', stage ? `水解到${STAGES[stage]}` : '淀粉没有水解'],
      isDenatured
        ? ['strong', '温度过高，淀粉酶变性失活']
        : isEnzyme
          ? '唾液淀粉酶在 37 ℃ 左右活性最高，只水解到麦芽糖'
          : isAcid
            ? '酸催化需要加热'
            : '对照：没有催化剂，几乎不水解',
      '检验淀粉：冷却后直接滴碘水，不能先加碱',
      ...(isAcid ? [['warning', '检验葡萄糖：先加 NaOH 中和稀硫酸，再加 Cu(OH)2'] as const] : []),
    ],
    frame: { x: 16, y: 26, w: 3 * PITCH + 8, h: 316 },
    apparatus(caption) {
      chain(caption);
      tubeRow(g, caption, left, 108, tubes);
      // Only the reaction tube bubbles, and only once some starch has been broken down.
      if (stage) bubbling(g, 89, [left, 196], [34, 80], 4, clock);
    },
  });
}
