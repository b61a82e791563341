/** The precipitate in its tube, or poured off and ignited. */
import { precipitate } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { figures, percent, short } from '../../../numbers';
import { GREEN, GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { mixed } from '../../../picture/tints';
import { IRON_HYDROXIDE } from '../../colours';
import { droplets, FOOT_X, FOOT_Y, HEATED, heatedTube } from '../../heated-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type IronModel, ironModel } from './model';

const TUBE = { x: 130, y: 10, w: 62, h: 220 };
const OXIDE = '#A8482A';

const OXIDATION = '4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3';

interface Solid {
  color: string;
  name: string;
  moment: string;
  /** what has happened to it since it precipitated */
  since?: string;
}

/** Fe(OH)₂ as air oxidises it: each observation looks at a later moment, then a new sample begins. */
const FERROUS: readonly Solid[] = [
  { color: '#E4E4DC', name: '白色 Fe(OH)2', moment: '刚滴入碱' },
  { color: '#96A88C', name: '灰绿色', moment: '放置片刻', since: OXIDATION },
  { color: IRON_HYDROXIDE, name: '红褐色 Fe(OH)3', moment: '接触空气一段时间后', since: OXIDATION },
];

const solidOf = ({ isFerrous }: IronModel, observations: number): Solid =>
  isFerrous
    ? FERROUS[observations % FERROUS.length]
    : { color: IRON_HYDROXIDE, name: '红褐色 Fe(OH)3', moment: '滴加碱后' };

/** Pale green or yellow, the deeper the more iron is left. */
function upperColor({ isFerrous, isComplete, complete }: IronModel): string {
  const depth = isComplete ? 0 : 1 - 0.6 * (complete / 100);
  const tint = isFerrous
    ? mixed([222, 232, 226], [164, 218, 176], depth)
    : mixed([232, 232, 222], [218, 184, 102], depth);
  return `rgb(${tint})`;
}

/** poured off and dry, as nothing under water can be ignited */
function paintHeated(pen: Pen, { volume }: IronModel): void {
  heatedTube(pen, { volume, fill: () => precipitate(pen, HEATED, 22, OXIDE) });
  pen.text('红棕色 Fe2O3', FOOT_X - 34, FOOT_Y - 12, { align: 'right', bold: true });
  droplets(pen, ['管壁水珠']);
}

function paintTube(pen: Pen, m: IronModel, observations: number): void {
  const [surface, bottom] = [surfaceOf(TUBE, levelOf(m.volume)), TUBE.y + TUBE.h];
  const heap = Math.min(0.75 * (bottom - surface), 8 + 30 * m.nPre);
  const solid = solidOf(m, observations);
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface, upperColor(m));
    precipitate(pen, TUBE, heap, solid.color);
  });
  const upper = m.isComplete ? '接近无色' : m.isFerrous ? '浅绿色' : '黄色';
  pen.text(solid.name, TUBE.x + 42, bottom - heap / 2, { bold: true });
  pen.text(`上层液：${upper}`, TUBE.x + 42, surface + 6, { color: GREY });
}

export function picture({ p, rows, equation, ionic }: Look): Sheet {
  const m = ironModel(p);
  const solid = solidOf(m, rows.length);
  const ion = m.isFerrous ? 'Fe2+' : 'Fe3+';
  return {
    title: 'Fe 盐 + NaOH：红褐色沉淀',
    lines: m.isHeated
      ? [equation, `${ion} · 加热灼烧 · 灼烧中`]
      : [solid.since ?? ionic, `${ion} · 常温 · ${solid.moment}`],
    apparatus: m.isHeated
      ? { x: -20, y: 8, w: 340, h: 262, paint: pen => paintHeated(pen, m) }
      : { x: 60, y: 0, w: 260, h: 236, paint: pen => paintTube(pen, m, rows.length) },
    readings: [
      ['沉淀完全度', percent(m.complete), m.isComplete ? GREEN : RED],
      ['沉淀 n', `${figures(m.nPre, 3)} mmol`],
      ['n(Fe)', `${figures(m.nFe, 3)} mmol`],
      ['n(OH-)', `${figures(m.nOH, 3)} mmol`],
      ['需要的 OH-/Fe', String(m.need)],
      ['碱过量倍数', `${short(m.excess, 1)} 倍`],
    ],
    notes: [
      m.isInExcess
        ? '过量碱中沉淀不溶解：Fe(OH)3 不是两性氢氧化物'
        : ['faint', '（把 NaOH 滴数调大，检验沉淀在过量碱中是否溶解）'],
      recordNote(rows),
      ['faint', '观察记录（纯定性反应：没有量化列，画面靠现象与记录变化）'],
    ],
  };
}
