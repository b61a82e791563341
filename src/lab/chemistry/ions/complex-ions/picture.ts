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

/** From nearly colourless to the deepest colour: of the solution in the tube, and of the scale. */
const SOLUTIONS = {
  iron: [
    [238, 226, 220],
    [178, 36, 40],
  ],
  copper: [
    [96, 150, 216],
    [30, 60, 170],
  ],
} as const;
const SCALES = {
  iron: ['rgb(246,244,242)', 'rgb(224,140,140)', 'rgb(150,18,18)'],
  copper: ['rgb(224,238,248)', 'rgb(120,176,224)', 'rgb(18,58,150)'],
} as const;

function solutionColor(m: ComplexModel): string {
  if (m.stage === 'precipitated') return '#B4D4EC';
  const [pale, deep] = SOLUTIONS[m.isIron ? 'iron' : 'copper'];
  return `rgba(${mixed(pale, deep, depthOf(m))},.9)`;
}

function colorName(m: ComplexModel): readonly string[] {
  if (m.isColorless) return ['几乎无色'];
  if (m.isIron) return m.stage === 'full' ? ['血红色（颜色似血液）', '血红色'] : ['血红色偏浅'];
  return {
    precipitated: ['浅蓝色 + 蓝色沉淀', '浅蓝色'],
    short: ['蓝色与深蓝色混杂'],
    full: ['深蓝色 [Cu(NH3)4]2+', '深蓝色'],
  }[m.stage];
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
      SCALES[m.isIron ? 'iron' : 'copper'].forEach((color, i) => {
        gradient.addColorStop(i / 2, color);
      });
      const at = 4 + length * depthOf(m);
      pen.text('颜色深浅标尺（相对吸光度 A）', 4, 7, { color: GREY });
      pen.box(4, y, length, 14, { fill: gradient, width: 0.8 });
      pen.line(at, y - 4, at, y + 18, { stroke: INK, width: 2 });
      pen.text(`当前 A = ${figures(m.absorbance, 3)}`, at, y + 28, { align: 'center' });
    },
  };
}

function amount({ isIron, isColorless, stage, nFree }: ComplexModel): Note {
  const tone = stage === 'full' ? 'good' : 'warning';
  if (!isIron) return [tone, '澄清深蓝色需要 n(NH3) ≥ 6n(Cu2+)（先 2 个生成 Cu(OH)2，再 4 个配位）'];
  return stage === 'full'
    ? [tone, 'KSCN 足量：再加 FeCl3 / KSCN，平衡右移、红色加深（同离子效应）']
    : [
        tone,
        `KSCN 不足：${isColorless ? '看不出红色' : '红色偏浅'}，还有 ${figures(nFree, 3)} mmol Fe3+ 未配位`,
      ];
}

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = complexModel(p);
  return {
    title: m.isIron ? 'Fe3+ + SCN-：血红色配离子' : 'Cu2+ + 过量氨水：深蓝色配离子',
    lines: [ionic, `配体 ${figures(m.nLigand, 3)} mmol · A ≈ ${figures(m.absorbance, 3)}`],
    apparatus: { x: 70, y: 0, w: 250, h: 236, paint: pen => paint(pen, m) },
    aside: scale(m),
    readings: [
      ['相对吸光度 A', figures(m.absorbance, 3), m.isIron ? RED : GREEN],
      ['c(配离子)', `${figures(m.concentration, 3)} mmol/L`],
      ['n(配体)/n(金属)', figures(m.ratio, 3)],
      ['n(配离子)', `${figures(m.nComplex, 3)} mmol`],
      ['n(金属离子)', `${figures(m.nMetal, 3)} mmol`],
      ['n(配体)', `${figures(m.nLigand, 3)} mmol`],
    ],
    notes: [
      amount(m),
      m.isIron
        ? 'Fe2+ + SCN- 不显红色 → 这个反应可鉴定 Fe3+'
        : '加乙醇 → 析出深蓝色晶体；加稀硫酸 → 深蓝色褪为 Cu2+ 的蓝色',
      recordNote(rows, [
        ['cCom', 'c配/(mmol/L)'],
        ['abs', 'A'],
        ['nCom', 'n配/mmol'],
        ['ratio', 'n配体/n金属'],
      ]),
    ],
  };
}
