/** The mixture beside a control, both as red as their equilibrium makes them; the particles drift with the clock. */
import { precipitate } from '../../../apparatus/contents';
import { beaker, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { clamp, figures, fixed, measured, short } from '../../../numbers';
import { BLUE, GREY, IRON, RED, STEEL } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { scattered } from '../../../random';
import { IRON_HYDROXIDE } from '../../colours';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { bathText, bathWater } from '../baths';
import { SHIFTS } from '../shift';
import { complexEquilibrium, DEEPEST, type Equilibrium } from './model';

const [CONTROL, CHANGED] = [
  { x: 84, y: 34, w: 66, h: 190 },
  { x: 268, y: 34, w: 66, h: 190 },
];

const COLOURS = {
  deeper: { look: ['平衡正向移动（红色变深）', '红色变深', '变深'], color: RED },
  same: { look: ['平衡基本不移动（颜色几乎不变）', '颜色几乎不变', '几乎不变', '不变'], color: GREY },
  paler: { look: ['平衡逆向移动（红色变浅）', '红色变浅', '变浅'], color: BLUE },
  gone: { look: ['红色褪去', '褪去'], color: BLUE },
};

const OPERATIONS = {
  fecl3: '加 FeCl3',
  kscn: '加 KSCN',
  naoh: '加 NaOH',
  water: '加水稀释',
  heat: '水浴',
  pressure: '加压',
};

/**
 * The control keeps one red, unless it is next to colourless; a deeper or paler mixture stands out from it more than
 * its absorbance alone would show.
 */
const redOf = (complex: number, { before, absRef }: Equilibrium): string =>
  `rgba(152,14,22,${clamp(0.5 * (complex / before) ** 1.8, 0.02, 0.97) * Math.min(1, 10 * absRef)})`;

/** Complexes that wander through the liquid: the more of them, the redder. */
function drift(pen: Pen, tube: typeof CONTROL, surface: number, depth: number, clock: number): void {
  const [w, h] = [tube.w - 14, tube.y + tube.h - surface - 24];
  for (let i = 0; i < Math.round(16 * depth); i++) {
    const across = tube.x - w / 2 + w * scattered(i) + 4 * Math.sin(0.9 * clock + 5 * i);
    const down = surface + 8 + h * scattered(i + 40) + 4 * Math.cos(0.7 * clock + 3 * i);
    pen.circle(across, down, 2.2, { fill: '#7A0E16', stroke: null });
  }
}

function paint(pen: Pen, m: Equilibrium, clock: number): void {
  const { op, drops, temp, Vadd, x, before, abs, absRef, hasPrecipitate } = m;
  const { look, color } = COLOURS[m.colour];
  if (op === 'heat') {
    const bath = { x: CHANGED.x, y: 110, w: 122, h: 128 };
    beaker(pen, bath, () => liquid(pen, bath, bath.y + 16, bathWater(temp)));
    pen.solid(bath.x - bath.w / 2 - 6, bath.y, bath.w + 12, bath.h);
  }
  for (const [tube, depth, complex] of [
    [CONTROL, absRef, before],
    [CHANGED, abs, x],
  ] as const) {
    pen.solid(tube.x - tube.w / 2 - 2, tube.y, tube.w + 4, tube.h);
    testTube(pen, tube, () => {
      const surface = surfaceOf(tube, 0.55) - (tube === CHANGED ? Math.min(50, 12 * Vadd) : 0);
      liquid(pen, tube, surface, '#F6F1EC');
      pen.box(tube.x - tube.w / 2, surface, tube.w, tube.h, { fill: redOf(complex, m), stroke: null });
      drift(pen, tube, surface, depth, clock);
      if (hasPrecipitate && tube === CHANGED) precipitate(pen, tube, 4 * drops, IRON_HYDROXIDE);
    });
  }
  if (op === 'pressure') {
    const { x, y, w } = CHANGED;
    pen.box(x - 3, y - 22, 6, 46, { fill: STEEL });
    pen.box(x - w / 2 + 2, y + 24, w - 4, 10, { fill: IRON });
    pen.arrow(x + 52, y - 12, x + 52, y + 30);
  }
  const [from, to] = [CONTROL.x + 50, CHANGED.x - (op === 'heat' ? 70 : 50)];
  const middle = (from + to) / 2;
  const amount = op === 'heat' ? ` ${short(temp)} ℃` : op === 'pressure' ? '' : ` ${short(Vadd)} mL`;
  pen.text('对照', CONTROL.x, 14, { align: 'center', bold: true });
  const [x0, y0] = op === 'pressure' ? [CHANGED.x + 60, 8] : [CHANGED.x, 14];
  pen.text(`${OPERATIONS[op]}${amount}`, x0, y0, { align: 'center', bold: true });
  pen.arrow(from, 150, to, 150, color, 2);
  pen.text(look, middle, 134, { align: 'center', color });
  const depthText = (depth: number) => `A ${depth < DEEPEST ? '=' : '≥'} ${fixed(depth, 3)}`;
  pen.text(depthText(absRef), CONTROL.x, 250, { align: 'center', color: RED });
  pen.text(depthText(abs), CHANGED.x, 250, { align: 'center', color: RED });
  if (hasPrecipitate) pen.text('Fe(OH)3', CHANGED.x - 42, 212, { align: 'right' });
}

const NAMES = {
  fecl3: '加 FeCl₃ 溶液',
  kscn: '加 KSCN 溶液',
  naoh: '加 NaOH 溶液',
  water: '加蒸馏水稀释',
  pressure: '注射器加压',
};

export function picture({ p, rows, t }: Look): Sheet {
  const m = complexEquilibrium(p);
  return {
    title: 'Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃ 的平衡移动',
    lines: [
      `操作：${m.op === 'heat' ? bathText(m.temp) : NAMES[m.op]} · 血红色越深 → c[Fe(SCN)₃] 越大`,
      `FeCl3 ${short(m.stockFe, 3)} mol/L 与 KSCN ${short(m.stockSCN, 3)} mol/L 等体积混合，${short(m.temp)} ℃`,
    ],
    apparatus: { x: 20, y: 0, w: 330, h: 262, paint: pen => paint(pen, m, t) },
    readings: [
      ['平衡移动', SHIFTS[m.shift], RED],
      ['c[Fe(SCN)3]', measured(m.x * 1e4, { label: '', unit: '10⁻⁴ mol/L', figures: 3 })],
      ['游离 c(Fe3+)', `${figures(m.free.iron * 1000, 3)} mmol/L`],
      ['游离 c(SCN-)', `${figures(m.free.thiocyanate * 1000, 3)} mmol/L`],
    ],
    notes: [
      '结论：增大反应物浓度（或减小生成物浓度）→ 平衡正向移动；减小反应物浓度 → 平衡逆向移动；升温向吸热方向移动',
      recordNote(rows, [
        m.op === 'heat' ? ['temp', '温度/℃'] : ['Vadd', '加入/mL'],
        ['abs', 'A'],
        ['cCom', 'c/10⁻⁴ mol/L'],
      ]),
    ],
  };
}
