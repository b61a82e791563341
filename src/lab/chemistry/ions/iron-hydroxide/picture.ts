/** The precipitate in its tube, or, filtered off and ignited, dry in a crucible. */
import { precipitate } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { clayTriangle, crucible, spiritLamp } from '../../../apparatus/heating';
import { figures, percent, short } from '../../../numbers';
import { GREEN, GREY, IRON, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { mixed } from '../../../picture/tints';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type IronModel, ironModel } from './model';

const TUBE = { x: 130, y: 10, w: 62, h: 220 };
const [FERRIC, OXIDE] = ['#8B3A1E', '#A8482A'];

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
  { color: FERRIC, name: '红褐色 Fe(OH)3', moment: '接触空气一段时间后', since: OXIDATION },
];

const solidOf = ({ isFerrous }: IronModel, observations: number): Solid =>
  isFerrous
    ? FERROUS[observations % FERROUS.length]
    : { color: FERRIC, name: '红褐色 Fe(OH)3', moment: '滴加碱后' };

/** Pale green or yellow, the deeper the more iron is left. */
function upperColor({ isFerrous, isComplete, complete }: IronModel): string {
  const depth = isComplete ? 0 : 1 - 0.6 * (complete / 100);
  const tint = isFerrous
    ? mixed([222, 232, 226], [164, 218, 176], depth)
    : mixed([232, 232, 222], [218, 184, 102], depth);
  return `rgb(${tint})`;
}

function paintCrucible(pen: Pen): void {
  const [x, seat] = [150, 118];
  crucible(pen, { x, y: seat - 26, w: 84, h: 54 }, OXIDE);
  clayTriangle(pen, x, seat, 150);
  for (const side of [-1, 1]) pen.line(x + 74 * side, seat, x + 88 * side, 250, { stroke: IRON, width: 4 });
  spiritLamp(pen, x, 192, 44);
  pen.text('红棕色 Fe2O3', x + 56, seat - 38, { bold: true });
  pen.text('坩埚', x - 54, seat - 16, { align: 'right', color: GREY });
  pen.text('泥三角', x + 82, seat - 10, { color: GREY });
  pen.text('灼烧', x + 34, 178, { color: GREY });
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
  return {
    title: m.isFerrous ? '硫酸亚铁与氢氧化钠' : '氯化铁与氢氧化钠',
    lines: m.isHeated ? [equation, '沉淀过滤、洗涤后灼烧'] : [solid.since ?? ionic, solid.moment],
    apparatus: m.isHeated
      ? { x: 20, y: 60, w: 290, h: 200, paint: paintCrucible }
      : { x: 60, y: 0, w: 260, h: 236, paint: pen => paintTube(pen, m, rows.length) },
    readings: [
      ['沉淀的铁', percent(m.complete, 2), m.isComplete ? GREEN : RED],
      [`n(${m.isFerrous ? 'Fe2+' : 'Fe3+'})`, `${figures(m.nFe, 3)} mmol`],
      ['n(OH-)', `${figures(m.nOH, 3)} mmol`],
      ['碱的用量', `${m.excess < 1 ? figures(m.excess, 2) : short(m.excess, 1)} 倍`],
    ],
    notes: [...(m.isInExcess ? ['NaOH 过量：沉淀不溶解（区别于 Al(OH)3）'] : []), recordNote(rows)],
  };
}
