import type { ChemistryPen } from '../../contract';
import { clamp, seeded } from '../../kit/figures';
import { COLORS, type Pen, type Point } from '../../scene/pen';
import { captions } from '../kit/captions';
import { bubbles, METALS, SOLUTION } from '../kit/cell';
import { ELECTRON, electrons } from '../kit/circuit';
import { drawExperiment, latest, type ReadingLine } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import { ironCorrosion } from './model';

/** A cut through the iron's surface: air above, the film of water, iron with a grain of carbon. */
const SCENE = { width: 340, height: 236 };
const EDGE = { x: 6, w: SCENE.width - 12 };
const FILM = { y: 56, h: 82 };
const SURFACE = FILM.y + FILM.h;
const CARBON = { x: 226, w: 54, h: 40 };
const MIDDLE_OF_CARBON = CARBON.x + CARBON.w / 2;
const RUST = '#8A4B23';
const OXYGEN = '#9C2D20';

interface State {
  isAcidic: boolean;
  /** without acid or oxygen nothing takes the electrons */
  isRunning: boolean;
  /** how much is corroded, 0 … 1.2 */
  amount: number;
  clock: number;
}

/** Where the iron dissolves, the surface sinks; rust gathers beside it. */
function drawIron(pen: Pen, { isAcidic, amount }: State): void {
  const pit = 11 * Math.min(1, amount);
  const surface: Point[] = [
    [EDGE.x, SURFACE],
    [44, SURFACE],
    [62, SURFACE + pit],
    [104, SURFACE + pit],
    [122, SURFACE],
    [EDGE.x + EDGE.w, SURFACE],
  ];
  pen.path([...surface, [EDGE.x + EDGE.w, 230], [EDGE.x, 230]], { fill: '#B9BAB8' }, true);
  pen.path(surface, { stroke: COLORS.ink, width: 1.3 });
  pen.box(
    CARBON.x,
    SURFACE,
    CARBON.w,
    CARBON.h,
    { fill: METALS.graphite, stroke: COLORS.ink, width: 1.2 },
    3,
  );
  const random = seeded(6);
  const heaps = Math.round((isAcidic ? 3 : 22) * amount);
  for (let i = 0; i < heaps; i++) {
    const r = 2.5 + 3.5 * random();
    pen.circle(132 + 78 * random(), SURFACE - 1 - 5 * random() * Math.min(1, amount), r, {
      ...{ fill: 'rgba(138,75,35,.8)', stroke: 'rgba(110,58,26,.9)', width: 0.7 },
    });
  }
}

function drawOxygen(pen: Pen, clock: number): void {
  for (let i = 0; i < 7; i++) {
    const sunk = (i / 7 + 0.12 * clock) % 1;
    const [x, y] = [MIDDLE_OF_CARBON - 24 + 48 * ((0.37 * i) % 1), 34 + (SURFACE - 40) * sunk];
    for (const side of [-2, 2]) pen.circle(x + side, y, 2.4, { fill: '#D9503F', stroke: OXYGEN, width: 0.6 });
  }
}

function drawScene(pen: Pen, state: State): void {
  const { isAcidic, isRunning, amount, clock } = state;
  const film = isAcidic ? 'rgba(236,222,170,.6)' : SOLUTION.clear;
  pen.box(EDGE.x, FILM.y, EDGE.w, FILM.h + 14, { fill: film });
  pen.line([EDGE.x, FILM.y], [EDGE.x + EDGE.w, FILM.y], 'rgba(38,34,28,.45)', 1.1);
  drawIron(pen, state);
  if (isAcidic) {
    const rising = { x: CARBON.x + 4, y: FILM.y - 26, w: CARBON.w - 8, h: FILM.h + 24 };
    bubbles(pen, rising, clock, 4 + 10 * amount, COLORS.grey);
  } else if (isRunning) drawOxygen(pen, clock);
  const path: Point[] = [
    [84, SURFACE + 18],
    [84, SURFACE + 28],
    [CARBON.x - 6, SURFACE + 28],
  ];
  if (isRunning) electrons(pen, path, clock);

  const write = captions(pen, SCENE, [{ ...CARBON, y: SURFACE }]);
  const [bold, centred] = [{ bold: true }, { align: 'center' } as const];
  write(['铁（负极）', '铁 －'], 84, SURFACE + 56, { ...bold, ...centred });
  write(['碳（正极）', '碳 ＋'], MIDDLE_OF_CARBON, SURFACE + 56, { ...bold, ...centred });
  const water = isAcidic ? '较强酸性水膜' : isRunning ? '中性水膜（溶有 O₂）' : '中性水膜（几乎没有 O₂）';
  write([water, '水膜'], 14, FILM.y + 14);
  write('空气', 14, FILM.y - 16, { color: COLORS.grey });
  if (!isRunning) return;
  write('e⁻ →', 155, SURFACE + 44, { ...bold, ...centred, color: ELECTRON });
  write('Fe²⁺ ↑', 84, SURFACE - 14, { ...bold, ...centred, color: '#3E7D55' });
  const [above, besides] = [CARBON.x + CARBON.w + 10, CARBON.x - 8];
  if (isAcidic) {
    write('H₂↑', above, FILM.y - 14, bold);
    write('H⁺ →', besides, SURFACE - 44, { ...bold, align: 'right', color: COLORS.red });
  } else {
    write('O₂ ↓', above, FILM.y - 14, { ...bold, color: OXYGEN });
    write('← OH⁻', besides, SURFACE - 44, { ...bold, align: 'right', color: COLORS.blue });
    if (amount > 0.1) write(['铁锈 Fe₂O₃·xH₂O', '铁锈'], 170, SURFACE - 20, { ...centred, color: RUST });
  }
}

const READINGS: readonly ReadingLine[] = [
  ['t', '腐蚀时间 t', 'h', 0],
  ['massLoss', '铁的损失 Δm', 'mg', 1, RUST],
  ['rate', '平均速率 v', 'mg/h', 2],
  ['phLocal', '铁片附近 pH', '', 2],
];
const HYDROGEN: ReadingLine = ['h2', '放出 V(H₂)', 'mL', 1];
const OXYGEN_USED: ReadingLine = ['o2Used', '消耗 V(O₂)', 'mL', 1];

export function drawIronCorrosion(g: ChemistryPen, p: Conditions, moment: Moment): void {
  const { isAcidic, oxygen } = ironCorrosion(p);
  const isRunning = isAcidic || oxygen > 0;
  const loss = latest(moment.rows, 'massLoss') ?? (isRunning ? 6 : 0);
  const state: State = { isAcidic, isRunning, amount: clamp(loss / 30, 0, 1.2), clock: moment.clock };
  drawExperiment(g, moment, {
    title: `铁的电化学腐蚀（${isAcidic ? '析氢腐蚀' : '吸氧腐蚀'}）`,
    tag: isAcidic ? '较强酸性水膜' : '中性或弱酸性水膜',
    scene: { ...SCENE, paint: pen => drawScene(pen, state) },
    readings: [...READINGS, isAcidic ? HYDROGEN : OXYGEN_USED],
    record: [
      ['t', 't/h'],
      ['massLoss', 'Δm/mg'],
    ],
    footnote: isAcidic
      ? '总反应：Fe + 2H⁺ = Fe²⁺ + H₂↑（析氢腐蚀）'
      : '总反应：2Fe + O₂ + 2H₂O = 2Fe(OH)₂ → Fe(OH)₃ → Fe₂O₃·xH₂O（铁锈）',
  });
}
