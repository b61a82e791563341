/** The sample with each of the four reagents; the chosen one is framed. */
import { precipitate } from '../../../apparatus/contents';
import { liquid, surfaceOf } from '../../../apparatus/glassware';
import { type Sample, tubeRow } from '../../../apparatus/tube-row';
import { percent, short } from '../../../numbers';
import type { Box, Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type IronModel, ironModel } from './model';
import { testOf } from './tests';

const TUBE = { x: 62, y: 44, w: 46, h: 158 };
const PITCH = 116;

const [PALE_GREEN, YELLOW, RED] = ['rgba(196,226,200,.8)', 'rgba(232,190,96,.6)', 'rgba(186,28,28,.8)'];
const [BROWN, GREY_GREEN, BLUE] = ['#A5522A', '#8FA88E', '#2B4AA8'];

function paint(pen: Pen, { test, hasFe2, hasFe3 }: IronModel): void {
  const own = hasFe3 ? YELLOW : PALE_GREEN;
  const filled = (color: string, solid?: string) => (tube: Box) => {
    liquid(pen, tube, surfaceOf(tube, 0.5), color);
    if (solid) precipitate(pen, tube, 34, solid);
  };
  const samples: readonly (Sample & { key: string })[] = [
    {
      key: 'kscn',
      name: 'KSCN',
      seen: hasFe3 ? '血红色' : '不变红',
      fill: filled(hasFe3 ? RED : own),
    },
    {
      key: 'naoh',
      name: 'NaOH',
      seen: hasFe3 ? '红褐色沉淀' : ['白→灰绿→红褐', '灰绿色沉淀'],
      fill: filled('rgba(226,232,228,.6)', hasFe3 ? BROWN : GREY_GREEN),
    },
    {
      key: 'ferri',
      name: 'K3[Fe(CN)6]',
      seen: hasFe2 ? '蓝色沉淀' : ['无蓝色沉淀', '无沉淀'],
      fill: hasFe2 ? filled('rgba(120,150,210,.4)', BLUE) : filled(own),
    },
    {
      key: 'chlorine',
      name: ['KSCN，再加氯水', '再加氯水'],
      seen: hasFe3 ? '本来就变红' : ['先不变红，后变红', '后变红'],
      fill: filled(RED),
    },
  ];
  tubeRow(
    pen,
    TUBE,
    PITCH,
    samples.map(({ key, ...sample }) => ({ ...sample, isChosen: key === test })),
  );
}

export function picture({ p, rows, equation }: Look): Sheet {
  const m = ironModel(p);
  const test = testOf(m);
  const found = test.find(m);
  return {
    title: 'Fe²⁺ 与 Fe³⁺ 的检验',
    lines: [
      ...(found.ion ? [equation.replace(/（.*/, '')] : []),
      `试样：${m.isFerrous ? 'FeSO₄' : 'FeCl₃'} 溶液 · 所用试剂：${test.name}`,
    ],
    apparatus: { x: 4, y: 12, w: 464, h: 224, paint: pen => paint(pen, m) },
    readings: [
      ['检验对象', test.target],
      m.isFerrous && ['Fe²⁺ 已被氧化的程度', `${percent(100 * m.oxidised, 0)}（放置越久越大）`],
      ['血红色深度', `${short(m.color, 1)} / 100（${short(m.volume, 1)} mL 定容到 50.00 mL）`],
      ['蓝色沉淀强度', `${short(m.blue, 1)} / 100`],
    ],
    notes: [
      ['strong', found.text],
      recordNote(rows, [
        ['color', '血红'],
        ['blue', '蓝沉'],
        ['brown', '红褐'],
        ['ox', '氧化'],
      ]),
    ],
  };
}
