/** How deep the colour is, beside a scale from colourless to the deepest. */
import { precipitate } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { clamp, figures } from '../../../numbers';
import { GREEN, GREY, INK, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import { mixed } from '../../../picture/tints';
import type { Note } from '../../../picture/words';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type ComplexModel, complexModel } from './model';

const TUBE = { x: 130, y: 10, w: 74, h: 220 };
/** absorbance of the deepest colour */
const DEEPEST = 0.8;

const depthOf = ({ absorbance }: ComplexModel): number => clamp(absorbance / DEEPEST, 0, 1);

/** From nearly colourless to the deepest colour. */
const RAMPS = {
  iron: [
    [246, 244, 242],
    [150, 18, 18],
  ],
  copper: [
    [224, 238, 248],
    [18, 58, 150],
  ],
} as const;

/** `depth` 0 … 1; most of the light is lost in the first third, as absorption goes. */
function colorAt({ isIron }: ComplexModel, depth: number): string {
  const [pale, deep] = RAMPS[isIron ? 'iron' : 'copper'];
  const share = (1 - Math.exp(-5 * depth)) / (1 - Math.exp(-5));
  return `rgb(${mixed(pale, deep, share)})`;
}

function solutionColor(m: ComplexModel): string {
  if (m.bound === 'none') return m.isColorless ? colorAt(m, 0) : '#B4D4EC';
  // however thin, the colour must be seen as what it is called
  return colorAt(m, Math.max(depthOf(m), m.isPale ? 0.05 : 0.12));
}

function colorName(m: ComplexModel): readonly string[] {
  if (m.isIron) return m.isPale ? ['浅红色'] : ['血红色 Fe(SCN)3', '血红色'];
  if (m.bound === 'all') return ['深蓝色 [Cu(NH3)4]2+', '深蓝色'];
  if (m.bound === 'some') return ['溶液逐渐变深蓝色', '渐变深蓝'];
  return [m.isColorless ? '溶液几乎无色' : '浅蓝色溶液'];
}

function paint(pen: Pen, m: ComplexModel): void {
  const [surface, bottom] = [surfaceOf(TUBE, levelOf(m.volume)), TUBE.y + TUBE.h];
  const heap = m.nHydroxide > 0 ? 10 + 36 * clamp(m.nHydroxide / 0.05, 0, 1) : 0;
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface, solutionColor(m));
    precipitate(pen, TUBE, heap, '#5894D0');
  });
  const besides = TUBE.x + 48;
  pen.text(colorName(m), besides, surface + 0.3 * (bottom - surface), { bold: true });
  if (heap) pen.text(['蓝色 Cu(OH)2 沉淀', 'Cu(OH)2'], besides, bottom - heap / 2, { bold: true });
}

function scale(m: ComplexModel): Scene {
  const [length, y] = [220, 18];
  return {
    x: 0,
    y: 0,
    w: 230,
    h: 56,
    paint(pen) {
      const gradient = pen.c.createLinearGradient(4, 0, 4 + length, 0);
      for (let i = 0; i <= 8; i++) gradient.addColorStop(i / 8, colorAt(m, i / 8));
      const at = 4 + length * depthOf(m);
      pen.text('颜色深浅标尺（相对吸光度 A）', 4, 7, { color: GREY });
      pen.box(4, y, length, 14, { fill: gradient, width: 0.8 });
      pen.line(at, y - 4, at, y + 18, { stroke: INK, width: 2 });
      pen.text(`A = ${figures(m.absorbance, 3)}`, at, y + 28, { align: 'center' });
    },
  };
}

function amount(m: ComplexModel): Note {
  const tone = m.bound === 'all' ? 'good' : 'warning';
  if (!m.isIron) return [tone, '得到澄清的深蓝色溶液需要 n(NH3) ≥ 6n(Cu2+)'];
  return m.bound === 'all'
    ? [tone, 'KSCN 足量：再加 FeCl3 或 KSCN，平衡右移，红色加深']
    : [tone, `KSCN 不足：红色偏浅，还有 ${figures(m.nFree, 3)} mmol Fe3+ 未配位`];
}

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = complexModel(p);
  const complex = m.isIron ? '配合物' : '配离子';
  return {
    title: m.isIron ? '铁离子与硫氰根：血红色配合物' : '铜离子与过量氨水：深蓝色配离子',
    lines: [ionic],
    apparatus: { x: 70, y: 0, w: 250, h: 236, paint: pen => paint(pen, m) },
    aside: scale(m),
    readings: [
      ['相对吸光度 A', figures(m.absorbance, 3), m.isIron ? RED : GREEN],
      [`c(${complex})`, `${figures(m.concentration, 3)} mmol/L`],
      ['n(配体)/n(金属)', figures(m.ratio, 3)],
      ['n(金属离子)', `${figures(m.nMetal, 3)} mmol`],
      ['n(配体)', `${figures(m.nLigand, 3)} mmol`],
    ],
    notes: [
      amount(m),
      recordNote(rows, [
        ['cCom', 'c配/(mmol/L)'],
        ['abs', 'A'],
        ['nCom', 'n配/mmol'],
        ['ratio', 'n配体/n金属'],
      ]),
    ],
  };
}
