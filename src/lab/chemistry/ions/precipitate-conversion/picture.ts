/** White silver chloride turns into a salt of another colour, grain by grain. */
import { precipitate, WHITE_SOLID } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { clamp, figures, percent, powerText, short } from '../../../numbers';
import { GREEN, GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { KSP } from '../../solutions';
import { type ConversionModel, conversionModel, PRECIPITANTS, type Precipitant } from './model';

const TUBE = { x: 130, y: 10, w: 62, h: 220 };

const SOLIDS: Readonly<Record<Precipitant, { color: string; name: string }>> = {
  ki: { color: '#DEC432', name: '黄色 AgI' },
  kbr: { color: '#E6D88C', name: '淡黄色 AgBr' },
  na2s: { color: '#22201E', name: '黑色 Ag2S' },
};

function paint(pen: Pen, m: ConversionModel): void {
  const [surface, bottom] = [surfaceOf(TUBE, levelOf(m.volume)), TUBE.y + TUBE.h];
  const heap = Math.min(0.75 * (bottom - surface), 16 + 34 * clamp(m.nAgCl / 0.06, 0, 1));
  const solid = SOLIDS[m.precipitant];
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface);
    precipitate(pen, TUBE, heap, m.solid === 'new' ? solid.color : WHITE_SOLID, {
      color: solid.color,
      share: m.changed,
    });
  });
  const [besides, solidAt] = [TUBE.x + 42, bottom - heap / 2];
  const lineAbove = solidAt - 20 * Math.max(1, pen.px);
  pen.text('反应液', besides, Math.min(surface + 6, lineAbove), { color: GREY });
  const names = { new: solid.name, mixed: `白色 AgCl 与${solid.name}`, white: '白色 AgCl' };
  pen.text(names[m.solid], besides, solidAt, { bold: true });
}

/** lg Ksp of the emptiest bar */
const LOWEST = -52;

/** The two solubility products: the shorter the bar, the less soluble. */
function products({ precipitant, ksp }: ConversionModel): Scene {
  const bars = [
    { name: 'AgCl', ksp: KSP.AgCl, color: WHITE_SOLID },
    { name: PRECIPITANTS[precipitant].salt, ksp, color: SOLIDS[precipitant].color },
  ];
  return {
    x: 0,
    y: 0,
    w: 230,
    h: 76,
    paint(pen) {
      pen.text(precipitant === 'na2s' ? '组成类型不同，不能直接比较' : '越短越难溶', 0, 8, { color: GREY });
      bars.forEach((bar, i) => {
        const [lgKsp, y] = [Math.log10(bar.ksp), 22 + 26 * i];
        const length = Math.max(3, 100 * (1 - lgKsp / LOWEST));
        pen.text(bar.name, 0, y + 8, { bold: true });
        pen.box(40, y, length, 16, { fill: bar.color, width: 0.8 });
        pen.text(`lg Ksp = ${short(lgKsp, 2)}`, 46 + length, y + 8, { color: GREY });
      });
    },
  };
}

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = conversionModel(p);
  const { salt } = PRECIPITANTS[m.precipitant];
  return {
    title: `沉淀的转化：AgCl → ${salt}`,
    lines: [ionic],
    apparatus: { x: 60, y: 0, w: 270, h: 236, paint: pen => paint(pen, m) },
    aside: products(m),
    readings: [
      ['AgCl 的转化率', percent(m.converted), m.isComplete ? GREEN : RED],
      ['平衡后 c(Ag+)', `${figures(m.cAg, 3)} mol/L`],
      ['n(AgCl)', `${figures(m.nAgCl, 3)} mmol`],
      ['n(沉淀剂)', `${figures(m.nX, 3)} mmol`],
      ...(m.precipitant === 'na2s' ? [] : [['Ksp 之比', `${powerText(m.ratio, 1)}`] as const]),
    ],
    notes: [
      recordNote(rows, [
        ['alpha', '转化/%'],
        ['cAg', 'c(Ag+)'],
        ['lgX', 'lg c(X-)'],
        ['lgAg', 'lg c(Ag+)'],
      ]),
    ],
  };
}
