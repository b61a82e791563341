/** White silver chloride takes on the colour of the new salt. */
import { precipitate } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { clamp, figures, percent, powerText, short } from '../../../numbers';
import { GREEN, GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import { mixed, type Tint } from '../../../picture/tints';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { KSP } from '../../solutions';
import { type ConversionModel, conversionModel, PRECIPITANTS, type Precipitant } from './model';

const TUBE = { x: 130, y: 10, w: 62, h: 220 };

const CHLORIDE: Tint = [250, 250, 247];
const SOLIDS: Readonly<Record<Precipitant, { tint: Tint; name: string; change: string }>> = {
  ki: { tint: [222, 196, 50], name: '黄色 AgI', change: '白 → 黄' },
  kbr: { tint: [236, 226, 176], name: '淡黄色 AgBr', change: '白 → 淡黄' },
  na2s: { tint: [34, 32, 30], name: '黑色 Ag2S', change: '白 → 黑' },
};

function paint(pen: Pen, m: ConversionModel): void {
  const [surface, bottom] = [surfaceOf(TUBE, levelOf(m.volume)), TUBE.y + TUBE.h];
  const heap = Math.min(0.75 * (bottom - surface), 16 + 34 * clamp(m.nAgCl / 0.06, 0, 1));
  const solid = SOLIDS[m.precipitant];
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface);
    precipitate(pen, TUBE, heap, `rgb(${mixed(CHLORIDE, solid.tint, m.recoloured)})`);
  });
  const [besides, solidAt] = [TUBE.x + 42, bottom - heap / 2];
  const lineAbove = solidAt - 20 * Math.max(1, pen.px);
  pen.text('反应液', besides, Math.min(surface + 6, lineAbove), { color: GREY });
  pen.text(m.isMostlyNew ? solid.name : solid.change, besides, solidAt, { bold: true });
}

/** lg Ksp of the emptiest bar */
const LOWEST = -52;

/** The two solubility products: the shorter the bar, the less soluble. */
function products({ precipitant, ksp }: ConversionModel): Scene {
  const bars = [
    { name: 'AgCl', ksp: KSP.AgCl, tint: CHLORIDE },
    { name: PRECIPITANTS[precipitant].salt, ksp, tint: SOLIDS[precipitant].tint },
  ];
  return {
    x: 0,
    y: 0,
    w: 230,
    h: 76,
    paint(pen) {
      pen.text(['条越短 = Ksp 越小 = 越难溶（转化方向：由长到短）', '条越短 = 越难溶'], 0, 8, {
        color: GREY,
      });
      bars.forEach((bar, i) => {
        const [lgKsp, y] = [Math.log10(bar.ksp), 22 + 26 * i];
        const length = Math.max(3, 100 * (1 - lgKsp / LOWEST));
        pen.text(bar.name, 0, y + 8, { bold: true });
        pen.box(40, y, length, 16, { fill: `rgb(${bar.tint})`, width: 0.8 });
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
    lines: [ionic, `转化率 ${percent(m.converted)}`],
    apparatus: { x: 60, y: 0, w: 270, h: 236, paint: pen => paint(pen, m) },
    aside: products(m),
    readings: [
      ['转化率', percent(m.converted), m.isComplete ? GREEN : RED],
      ['c(Ag+)', `${figures(m.cAg, 3)} mol/L`],
      ['n(AgCl)', `${figures(m.nAgCl, 3)} mmol`],
      ['n(沉淀剂)', `${figures(m.nX, 3)} mmol`],
      ['lg c(Ag+)', figures(m.lgAg, 3)],
      ['Ksp 之比', `${powerText(m.ratio, 1)} 倍`],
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
