import type { ChemistryPen } from '../../contract';
import { clamp } from '../../kit/figures';
import { type Beaker, drawBeaker, surfaceOf } from '../../scene/glassware';
import { COLORS, type Pen, type Point } from '../../scene/pen';
import { captions } from '../kit/captions';
import { type Box, bubbles, electrode, grains, METALS, SOLUTION } from '../kit/cell';
import { ELECTRON, galvanometer, wire } from '../kit/circuit';
import { drawExperiment, latest, type ReadingLine } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import { copperZincCell } from './model';

type Cell = ReturnType<typeof copperZincCell>;

const SCENE = { width: 340, height: 240 };
const MIDDLE = SCENE.width / 2;
const WIRE = 26;
const LEVEL = 0.72;
const PLATE = { y: 74, w: 15, h: 136 };
const GLASS = { y: 114, h: 118 };

const ONE_BEAKER: Beaker = { x: 62, w: 216, ...GLASS };
const ZINC_BEAKER: Beaker = { x: 34, w: 112, ...GLASS };
const COPPER_BEAKER: Beaker = { x: 194, w: 112, ...GLASS };
const SURFACE = surfaceOf(GLASS, LEVEL);

/** From one solution over both walls into the other. */
function drawBridge(pen: Pen): void {
  const path: Point[] = [
    [128, SURFACE + 36],
    [128, 100],
    [212, 100],
    [212, SURFACE + 36],
  ];
  pen.path(path, { stroke: COLORS.ink, width: 14 });
  pen.path(path, { stroke: '#EFE6CF', width: 11 });
}

function drawScene(pen: Pen, m: Cell, strength: number, clock: number): void {
  const [zinc, copper] = m.hasBridge ? [90, 250] : [118, 222];
  const plate = (x: number): Box => ({ x: x - PLATE.w / 2, ...PLATE });
  const [zincPlate, copperPlate] = [plate(zinc), plate(copper)];
  if (m.hasBridge) {
    drawBeaker(pen, ZINC_BEAKER, LEVEL, SOLUTION.clear);
    drawBeaker(pen, COPPER_BEAKER, LEVEL, SOLUTION.copper(0.3 + 0.35 * m.c));
    drawBridge(pen);
  } else drawBeaker(pen, ONE_BEAKER, LEVEL, SOLUTION.clear);

  const circuit: Point[] = [
    [zinc, PLATE.y],
    [zinc, WIRE],
    [copper, WIRE],
    [copper, PLATE.y],
  ];
  wire(pen, circuit, clock);
  galvanometer(pen, MIDDLE, WIRE, strength);
  electrode(pen, zincPlate, m.isSanded ? METALS.zinc : METALS.dullZinc);
  if (!m.isSanded) grains(pen, zincPlate, 50, 'rgba(70,70,64,.6)', 3);
  electrode(pen, copperPlate, METALS.copper);
  const wet: Box = { x: copper - 19, y: SURFACE + 3, w: 38, h: PLATE.y + PLATE.h - SURFACE - 4 };
  if (m.hasBridge) {
    grains(pen, { ...wet, x: copper - 10, w: 20 }, 90 * strength, '#8E3A1C', 5);
  } else bubbles(pen, wet, clock, 6 + 14 * strength, COLORS.grey);

  const write = captions(pen, SCENE, [
    zincPlate,
    copperPlate,
    { x: COPPER_BEAKER.x + COPPER_BEAKER.w - 1, y: SURFACE, w: 2, h: 60 },
    { x: MIDDLE - 17, y: WIRE - 17, w: 34, h: 34 },
  ]);
  const bold = { bold: true };
  write(['Zn（负极）', 'Zn －'], zinc - 14, 88, { ...bold, align: 'right' });
  write(['Cu（正极）', 'Cu ＋'], copper + 14, 88, bold);
  write('e⁻ →', (zinc + MIDDLE) / 2 - 6, WIRE - 14, { ...bold, align: 'center', color: ELECTRON });
  write('e⁻ →', (copper + MIDDLE) / 2 + 6, WIRE - 14, { ...bold, align: 'center', color: ELECTRON });
  const centred = { align: 'center' } as const;
  if (m.hasBridge) {
    write(['盐桥（KCl）', '盐桥'], MIDDLE, 82, centred);
    write('K⁺ →', MIDDLE, 122, { ...centred, color: COLORS.red });
    write('← Cl⁻', MIDDLE, 142, { ...centred, color: COLORS.blue });
    write('ZnSO₄', zinc, 221, centred);
    write('CuSO₄', copper, 221, centred);
    write(['析出 Cu', 'Cu'], copper + 12, 186, { color: METALS.copper, size: 11 });
  } else {
    write('H₂↑', copper + 22, SURFACE + 14, bold);
    write('H⁺ →', MIDDLE, SURFACE + 26, { ...centred, color: COLORS.red });
    write('← SO₄²⁻', MIDDLE, SURFACE + 48, { ...centred, color: COLORS.blue });
    write('稀硫酸', MIDDLE, 221, centred);
  }
}

const READINGS: readonly ReadingLine[] = [
  ['emf', '电动势 E', 'V', 2],
  ['current', '电流 I', 'mA', 1, COLORS.red],
  ['q', '电量 Q', 'C', 1],
  ['znLoss', '溶解的锌 m(Zn)', 'mg', 2],
];
const COPPER_GAIN: ReadingLine = ['cuGain', '析出的铜 m(Cu)', 'mg', 2, METALS.copper];
const HYDROGEN: ReadingLine = ['h2', '氢气 V(H₂)', 'mL', 2];

export function drawCopperZincCell(g: ChemistryPen, p: Conditions, moment: Moment): void {
  const m = copperZincCell(p);
  const current = latest(moment.rows, 'current');
  const strength = current === null ? 0.35 : clamp(current / 60, 0.15, 1);
  drawExperiment(g, moment, {
    title: `Cu-Zn 原电池（${m.hasBridge ? '盐桥双液' : '稀硫酸单液'}）`,
    tag: '电子：锌 →（导线）→ 铜',
    scene: { ...SCENE, paint: pen => drawScene(pen, m, strength, moment.clock) },
    readings: [...READINGS, m.hasBridge ? COPPER_GAIN : HYDROGEN],
    record: [
      ['q', 'Q/C'],
      ['znLoss', 'm(Zn)/mg'],
    ],
  });
}
