/** Starch is hydrolysed in the water bath; two samples tell how far it has come. */
import { grains, precipitate } from '../../../apparatus/contents';
import { liquid, surfaceOf } from '../../../apparatus/glassware';
import { tubeRow } from '../../../apparatus/tube-row';
import { short } from '../../../numbers';
import { faded } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { TUBE, tubeInBath } from '../../bathed-tube';
import { BRICK_RED, COPPER_HYDROXIDE } from '../../colours';
import type { Look } from '../../lesson';
import { type Hydrolysis, STAGES, starchHydrolysis } from './model';

/** what no longer turns blue keeps the pale colour of the iodine water */
const CLEAR = { seen: '不变蓝', color: 'rgba(230,196,120,.5)' };
/** `iodine` and `copper` are the two tests; `share` of the blue hydroxide has turned brick-red */
const LOOKS = {
  starch: {
    name: '淀粉',
    reached: '未水解',
    cloudy: 90,
    iodine: { seen: '深蓝色', color: 'rgba(28,44,124,.9)' },
    copper: { seen: '无明显砖红色', share: 0 },
  },
  dextrin: {
    name: '糊精',
    reached: '生成糊精',
    cloudy: 45,
    iodine: { seen: '蓝紫→棕红', color: 'rgba(118,58,110,.75)' },
    copper: { seen: ['少量砖红色', '砖红色'], share: 0.25 },
  },
  maltose: {
    name: '麦芽糖',
    reached: '生成麦芽糖',
    cloudy: 0,
    iodine: CLEAR,
    copper: { seen: '砖红色沉淀', share: 0.8 },
  },
  glucose: {
    name: '葡萄糖',
    reached: '水解完全，得葡萄糖',
    cloudy: 0,
    iodine: CLEAR,
    copper: { seen: ['大量砖红色', '砖红色'], share: 1 },
  },
};
const CATALYSTS = {
  h2so4: { added: '稀硫酸', about: '酸催化需要加热' },
  enzyme: { added: '唾液淀粉酶', about: '唾液淀粉酶在 37 ℃ 左右活性最高，只水解到麦芽糖' },
  none: { added: '蒸馏水', about: '对照：没有催化剂，几乎不水解' },
};
const SAMPLE = { x: 280, y: 128, w: 48, h: 150 };

/** Left out where its words don't fit their boxes. */
function chain(pen: Pen, { stage }: Hydrolysis): void {
  if (pen.widthOf('麦芽糖', { bold: true }) > 66) return;
  STAGES.forEach((one, i) => {
    const x = 24 + 100 * i;
    const isReached = i <= STAGES.indexOf(stage);
    pen.box(x, -18, 72, 26, {
      fill: isReached ? 'rgba(236,206,130,.9)' : 'rgba(230,228,220,.7)',
      stroke: faded(isReached ? 0.7 : 0.3),
    });
    pen.text(LOOKS[one].name, x + 36, -5, {
      align: 'center',
      bold: one === stage,
      color: faded(isReached ? 1 : 0.55),
    });
    if (i) pen.arrow(x - 24, -5, x - 3, -5, faded(0.6), 1.4);
  });
}

function paint(pen: Pen, hydrolysis: Hydrolysis, t: number): void {
  const { catalyst, temp, stage } = hydrolysis;
  const { cloudy, iodine, copper } = LOOKS[stage];
  chain(pen, hydrolysis);
  tubeInBath(pen, temp, t, () => {
    const surface = surfaceOf(TUBE, 0.34);
    liquid(pen, TUBE, surface, 'rgba(238,236,224,.95)');
    grains(pen, { x: TUBE.x - 26, y: surface, w: 52, h: 54 }, cloudy, 'rgba(160,150,120,.6)');
  });
  pen.text(
    [`淀粉溶液 + ${CATALYSTS[catalyst].added}`, `淀粉 + ${CATALYSTS[catalyst].added}`, '淀粉'],
    TUBE.x - 6,
    TUBE.y - 18,
    { align: 'center' },
  );
  tubeRow(pen, SAMPLE, 104, [
    {
      name: '加碘水',
      seen: iodine.seen,
      fill: tube => liquid(pen, tube, surfaceOf(tube, 0.33), iodine.color),
    },
    {
      name: ['Cu(OH)2，△', 'Cu(OH)2'],
      seen: copper.seen,
      fill(tube) {
        liquid(pen, tube, surfaceOf(tube, 0.33), `rgba(96,152,222,${0.5 - 0.35 * copper.share})`);
        precipitate(pen, tube, 26, COPPER_HYDROXIDE, { color: BRICK_RED, share: copper.share });
      },
    },
  ]);
}

export function picture({ p, t, equation }: Look): Sheet {
  const hydrolysis = starchHydrolysis(p);
  const { catalyst, temp, time, stage, isDenatured } = hydrolysis;
  const added = catalyst === 'none' ? '不加催化剂' : CATALYSTS[catalyst].added;
  return {
    title: '淀粉的水解',
    lines: [equation, `${added} · ${short(temp, 0)} ℃ · ${short(time, 0)} min`],
    apparatus: { x: 12, y: -22, w: 424, h: 346, paint: pen => paint(pen, hydrolysis, t) },
    notes: [
      ['strong', `当前水解程度：第 ${STAGES.indexOf(stage)} 步（${LOOKS[stage].reached}）`],
      isDenatured ? ['warning', '温度过高，淀粉酶变性失活'] : CATALYSTS[catalyst].about,
      '检验淀粉：冷却后直接滴碘水，不能先加碱',
      catalyst === 'h2so4' && ['warning', '检验葡萄糖：先加 NaOH 中和稀硫酸，再加 Cu(OH)2'],
    ],
  };
}
