/** Iodine between two layers in a separating funnel, or with starch, heated and cooled again. */
import { separatingFunnel } from '../../../apparatus/dropping';
import { stand } from '../../../apparatus/fittings';
import { beaker, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { powerText, short } from '../../../numbers';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { heatedTube } from '../../heated-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { spaced } from '../../spaced';
import { type IodineModel, iodineModel } from './model';

const TABLE = 316;
const FUNNEL = { x: 150, y: 24, w: 106, h: 158 };
const VIOLET = 'rgba(142,40,130,.78)';

function extraction(pen: Pen, { solvent, ratio, isWaterClear }: IodineModel): void {
  const { x, y, h } = FUNNEL;
  const water = `rgba(232,200,110,${isWaterClear ? '.15' : '.5'})`;
  const organic = ratio / (1 + ratio);
  const surface = y + 0.33 * h;
  const meeting = y + h * (0.86 - 0.42 * (solvent.isBelow ? organic : 1 - organic));
  const [upper, lower] = solvent.isBelow ? [water, VIOLET] : [VIOLET, water];
  stand(pen, 40, TABLE, 290, { y: y + 0.74 * h, reach: x, ring: 74 });
  /** the stem touches its wall */
  const cup = { x: x - 33, y: 250, w: 74, h: TABLE - 257 };
  beaker(pen, cup);
  separatingFunnel(pen, FUNNEL, 272, 0.78, upper, { surface: meeting, color: lower });
  const side = x + 0.56 * FUNNEL.w;
  const [own, other] = [
    spaced(`${solvent.name}层：紫红色`),
    `水层：${isWaterClear ? '几乎无色' : '略带黄色'}`,
  ];
  pen.text(solvent.isBelow ? other : own, side, (surface + meeting) / 2, { bold: true });
  pen.text(solvent.isBelow ? own : other, side, (meeting + y + h) / 2, { bold: true });
  pen.text('分液漏斗', x + 34, y + 4);
  pen.text('烧杯', x + 14, 286);
}

const TUBE = { x: 16, y: 44, w: 42, h: 168 };

function starch(pen: Pen, { blue }: IodineModel): void {
  const color = `rgba(28,52,168,${0.25 + blue / 140})`;
  const centred = { align: 'center', bold: true } as const;
  for (const x of [TUBE.x, 346]) {
    const tube = { ...TUBE, x };
    testTube(pen, tube, () => liquid(pen, tube, surfaceOf(tube, 0.33), color));
    pen.text(x === TUBE.x ? '① 加碘水' : '③ 冷却', x, 24, centred);
    pen.text(x === TUBE.x ? '变蓝' : '又变蓝', x, 232, centred);
  }
  heatedTube(pen, { volume: 5, color: 'rgba(232,232,222,.8)', celsius: 90 });
  pen.text('② 加热', 136, 24, centred);
  pen.text('蓝色褪去', 156, 150, { bold: true });
}

const leftInWater = ({ inWater }: IodineModel): string => powerText(inWater, 2);

export function picture({ p, rows, all }: Look): Sheet {
  const m = iodineModel(p);
  const { solvent, conc, ratio } = m;
  if (m.isStarch) {
    return {
      lines: [`显色实验：淀粉溶液 + 碘水 ${short(conc, 3)} mol/L`],
      apparatus: { x: -24, y: 10, w: 412, h: 260, paint: pen => starch(pen, m) },
      readings: [['蓝色深浅', `${short(m.blue, 0)}%`]],
      notes: [
        ['strong', '加热 → 蓝色褪去；冷却 → 蓝色恢复（可逆）'],
        '碘分子进入淀粉的螺旋结构，没有生成新的化学键，所以可以恢复',
        recordNote(rows, [['c0', 'c₀']]),
      ],
    };
  }
  /** the table rounds it further */
  const unrounded = rows.map((row, i) => ({
    ...row,
    measures: { ...row.measures, cW: leftInWater(iodineModel(all[i])) },
  }));
  return {
    title: '碘与淀粉显蓝 · 碘的萃取（CCl₄ / 苯）',
    lines: [
      `碘水 ${short(conc, 3)} mol/L · V(有机)/V(水) = ${short(ratio)} · 分配系数 ${solvent.K}（${solvent.name}/水）`,
    ],
    apparatus: { x: 20, y: 10, w: 310, h: 310, paint: pen => extraction(pen, m) },
    readings: [
      ['萃取率 E', `${short(m.extracted, 1)}%`],
      ['有机层碘浓度', `${short(m.inSolvent, 4)} mol/L`],
      ['萃取后水层碘浓度', `${leftInWater(m)} mol/L`],
    ],
    notes: [
      solvent.isBelow ? '下层从下口放出，上层从上口倒出' : '水层在下，先从下口放出；苯层在上，再从上口倒出',
      recordNote(unrounded, [
        ['c0', 'c₀'],
        ['ratio', 'r'],
        ['E', '萃取率%'],
        ['cW', '水层'],
      ]),
    ],
  };
}
