import type { ChemistryPen } from '../../contract';
import { clamp } from '../../kit/figures';
import { COLORS, type Pen } from '../../scene/pen';
import { captions } from '../kit/captions';
import { electrode, grains } from '../kit/cell';
import { ELECTRON, galvanometer, lamp, wire } from '../kit/circuit';
import { drawExperiment, latest, type ReadingLine } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import { fuelCell } from './model';

/** A gas chamber, a porous electrode, the electrolyte, and the same mirrored. */
const SCENE = { width: 340, height: 240 };
const MIDDLE = SCENE.width / 2;
const TANK = { x: 52, y: 88, w: 236, h: 126 };
const PLATE = { w: 14, y: 76, h: 138 };
const [NEGATIVE, POSITIVE] = [118, 222];
const WIRE = 28;
const HYDROGEN = '#3F74B5';
const OXYGEN = '#C0402F';

interface State {
  isAlkaline: boolean;
  /** of the current, 0 … 1 */
  strength: number;
  clock: number;
}

/** Molecules drift from the inlet into the electrode, where they are used up. `way` 1 to the right, −1 to the left */
function drawGas(pen: Pen, from: number, way: number, clock: number, color: string): void {
  for (let i = 0; i < 8; i++) {
    const share = (i / 8 + 0.14 * clock) % 1;
    const [x, y] = [from + way * 50 * share, TANK.y + 44 + 66 * ((0.37 * i) % 1)];
    for (const side of [-2, 2]) pen.circle(x + side, y, 2.3, { fill: color });
  }
}

function drawIons(pen: Pen, { isAlkaline, clock }: State): void {
  const [from, to] = isAlkaline ? [POSITIVE - 12, NEGATIVE + 12] : [NEGATIVE + 12, POSITIVE - 12];
  for (let i = 0; i < 8; i++) {
    const share = (i / 8 + 0.12 * clock) % 1;
    const y = TANK.y + 52 + 40 * ((0.61 * i) % 1);
    pen.circle(from + (to - from) * share, y, 2.6, { fill: isAlkaline ? COLORS.blue : COLORS.red });
  }
}

function drawScene(pen: Pen, state: State): void {
  const { isAlkaline, strength, clock } = state;
  pen.box(TANK.x, TANK.y, TANK.w, TANK.h, { fill: 'rgba(255,255,255,.72)' });
  const between = { x: NEGATIVE, y: TANK.y + 14, w: POSITIVE - NEGATIVE, h: TANK.h - 14 };
  pen.box(between.x, between.y, between.w, between.h, {
    fill: isAlkaline ? 'rgba(190,200,235,.6)' : 'rgba(236,222,170,.6)',
  });
  pen.box(TANK.x, TANK.y, TANK.w, TANK.h, { stroke: COLORS.ink, width: 1.5 }, 2);
  drawGas(pen, TANK.x + 8, 1, clock, HYDROGEN);
  drawGas(pen, TANK.x + TANK.w - 8, -1, clock, OXYGEN);
  drawIons(pen, state);
  wire(
    pen,
    [
      [NEGATIVE, PLATE.y],
      [NEGATIVE, WIRE],
      [POSITIVE, WIRE],
      [POSITIVE, PLATE.y],
    ],
    clock,
  );
  lamp(pen, MIDDLE - 22, WIRE, strength);
  galvanometer(pen, MIDDLE + 18, WIRE, strength);
  for (const x of [NEGATIVE, POSITIVE]) {
    const plate = { x: x - PLATE.w / 2, ...PLATE };
    electrode(pen, plate, '#77776F');
    grains(pen, plate, 70, '#3A3A36', 4);
  }
  const wet = isAlkaline ? NEGATIVE - 11 : POSITIVE + 11;
  for (let i = 0; i < 4; i++) {
    const y = TANK.y + 46 + ((24 * i + 10 * clock) % 74);
    pen.circle(wet, y, 2.8, { fill: 'rgba(120,180,225,.95)', stroke: HYDROGEN, width: 0.7 });
  }

  const solid = [NEGATIVE, POSITIVE].map(x => ({ x: x - 7, y: WIRE, w: 14, h: 186 }));
  const write = captions(pen, SCENE, solid);
  const [bold, centred] = [{ bold: true }, { align: 'center' } as const];
  write(['负极（－）', '负极'], NEGATIVE - 12, 66, { ...bold, align: 'right' });
  write(['正极（＋）', '正极'], POSITIVE + 12, 66, bold);
  write('H₂ →', TANK.x - 6, TANK.y + 76, { ...bold, align: 'right', color: HYDROGEN });
  write('← O₂', TANK.x + TANK.w + 6, TANK.y + 76, { ...bold, color: OXYGEN });
  write('e⁻ ↑', NEGATIVE - 9, WIRE + 14, { ...bold, align: 'right', color: ELECTRON });
  write('e⁻ ↓', POSITIVE + 9, WIRE + 14, { ...bold, color: ELECTRON });
  const ion = isAlkaline ? '← OH⁻' : 'H⁺ →';
  write(ion, MIDDLE, TANK.y + 32, { ...bold, ...centred, color: isAlkaline ? COLORS.blue : COLORS.red });
  write(isAlkaline ? 'KOH 溶液' : '稀硫酸', MIDDLE, TANK.y + 112, centred);
  const side = isAlkaline ? TANK.x + 28 : TANK.x + TANK.w - 28;
  write('生成 H₂O', side, TANK.y + TANK.h + 14, { ...centred, color: HYDROGEN });
}

const READINGS: readonly ReadingLine[] = [
  ['emf', '电动势 E', 'V', 2],
  ['current', '电流 I', 'mA', 1, COLORS.red],
  ['q', '电量 Q', 'C', 1],
  ['h2Used', '消耗 V(H₂)', 'mL', 1, HYDROGEN],
  ['o2Used', '消耗 V(O₂)', 'mL', 1, OXYGEN],
  ['ph', '电解质 pH', '', 2],
];

export function drawFuelCell(g: ChemistryPen, p: Conditions, moment: Moment): void {
  const { isAlkaline } = fuelCell(p);
  const current = latest(moment.rows, 'current') ?? 90; // mA
  const state: State = { isAlkaline, clock: moment.clock, strength: clamp(current / 300, 0.1, 1) };
  drawExperiment(g, moment, {
    title: `氢氧燃料电池（${isAlkaline ? '碱性电解质 KOH' : '酸性电解质 稀 H₂SO₄'}）`,
    tag: isAlkaline ? 'OH⁻ 移向负极，pH 减小' : 'H⁺ 移向正极，pH 增大',
    scene: { ...SCENE, paint: pen => drawScene(pen, state) },
    readings: READINGS,
    record: [
      ['q', 'Q/C'],
      ['h2Used', 'V(H₂)/mL'],
    ],
    footnote: '总反应：2H₂ + O₂ = 2H₂O',
  });
}
