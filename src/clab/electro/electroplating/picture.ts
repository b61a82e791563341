import type { ChemistryPen } from '../../contract';
import { clamp } from '../../kit/figures';
import { drawBeaker, surfaceOf } from '../../scene/glassware';
import { COLORS, type Pen } from '../../scene/pen';
import { captions } from '../kit/captions';
import { electrode, grains, METALS, SOLUTION } from '../kit/cell';
import { ELECTRON, source, wire } from '../kit/circuit';
import { drawExperiment, latest, type ReadingLine } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import { electroplating } from './model';

const SCENE = { width: 340, height: 240 };
const MIDDLE = SCENE.width / 2;
const WIRE = 24;
const BATH = { x: 64, y: 104, w: 212, h: 128 };
const LEVEL = 0.82;
const SURFACE = surfaceOf(BATH, LEVEL);
const [CATHODE, ANODE] = [112, 228];
const PLATE = { y: 70, h: 138 };
const END = PLATE.y + PLATE.h;

interface State {
  isZinc: boolean;
  /** of the coating, in units of the scene: far thicker than it is */
  coating: number;
  anodeWidth: number;
  clock: number;
}

function drawIons(pen: Pen, clock: number, color: string): void {
  for (let i = 0; i < 9; i++) {
    const share = (i / 9 + 0.1 * clock) % 1;
    const x = ANODE - 18 - (ANODE - CATHODE - 36) * share;
    pen.circle(x, SURFACE + 52 + 24 * ((0.37 * i) % 1), 2.6, {
      fill: color,
      stroke: COLORS.grey,
      width: 0.6,
    });
  }
}

function drawScene(pen: Pen, { isZinc, coating, anodeWidth, clock }: State): void {
  const [metal, symbol] = isZinc ? [METALS.zinc, 'Zn'] : [METALS.copper, 'Cu'];
  drawBeaker(pen, BATH, LEVEL, isZinc ? SOLUTION.clear : SOLUTION.copper(0.7));
  wire(
    pen,
    [
      [MIDDLE - 5, WIRE],
      [CATHODE, WIRE],
      [CATHODE, PLATE.y],
    ],
    clock,
  );
  wire(
    pen,
    [
      [ANODE, PLATE.y],
      [ANODE, WIRE],
      [MIDDLE + 5, WIRE],
    ],
    clock,
  );
  source(pen, MIDDLE, WIRE);
  const wet = { y: SURFACE + 2, h: END - SURFACE - 2 };
  const coat = { x: CATHODE - 8 - coating, w: 16 + 2 * coating, y: wet.y, h: wet.h + coating };
  if (coating > 0) {
    electrode(pen, coat, metal);
    grains(pen, coat, 40, isZinc ? '#D5DCE0' : '#8E3A1C', 9);
  }
  electrode(
    pen,
    { x: CATHODE - 8, w: 16, ...PLATE, h: coating > 0 ? wet.y - PLATE.y : PLATE.h },
    METALS.iron,
  );
  electrode(pen, { x: ANODE - 8, w: 16, y: PLATE.y, h: SURFACE - PLATE.y }, metal);
  electrode(pen, { x: ANODE - anodeWidth / 2, w: anodeWidth, y: SURFACE, h: END - SURFACE }, metal);
  drawIons(pen, clock, isZinc ? '#E3E9EC' : '#2F78C4');

  const plates = [CATHODE, ANODE].map(x => ({ x: x - 8, y: WIRE, w: 16, h: END - WIRE }));
  const write = captions(pen, SCENE, [...plates, { x: MIDDLE - 7, y: WIRE - 14, w: 14, h: 28 }]);
  const [bold, centred] = [{ bold: true }, { align: 'center' } as const];
  write(['镀件 Fe（阴极）', '阴极'], CATHODE - 14, 86, { ...bold, align: 'right' });
  write([`${symbol}（阳极）`, '阳极'], ANODE + 14, 86, bold);
  write('－', MIDDLE - 18, WIRE - 13, { ...centred, color: COLORS.blue });
  write('＋', MIDDLE + 18, WIRE - 13, { ...centred, color: COLORS.red });
  write('e⁻ ↓', CATHODE - 9, WIRE + 20, { ...bold, align: 'right', color: ELECTRON });
  write('e⁻ ↑', ANODE + 9, WIRE + 20, { ...bold, color: ELECTRON });
  write(`← ${symbol}²⁺`, MIDDLE, SURFACE + 18, { ...centred, color: COLORS.red });
  write('SO₄²⁻ →', MIDDLE, SURFACE + 38, { ...centred, color: COLORS.blue });
  write(`${symbol}SO₄ 电镀液`, MIDDLE, 222, centred);
  write('直流电源', MIDDLE, WIRE + 26, centred);
}

const READINGS: readonly ReadingLine[] = [
  ['current', '电流 I', 'A', 2],
  ['j', '电流密度 j', 'A/cm²', 3],
  ['q', '电量 Q', 'C', 1],
  ['coat', '镀层质量 m', 'mg', 1, METALS.copper],
  ['thickness', '镀层厚度 d', 'μm', 2],
  ['efficiency', '电流效率 η', '%', 1],
];

export function drawElectroplating(g: ChemistryPen, p: Conditions, moment: Moment): void {
  const { isZinc } = electroplating(p);
  const [metal, symbol] = isZinc ? ['锌', 'Zn'] : ['铜', 'Cu'];
  const thickness = latest(moment.rows, 'thickness');
  const state: State = {
    ...{ isZinc, clock: moment.clock },
    coating: thickness === null ? 0 : clamp(0.8 + 0.05 * thickness, 0.8, 5),
    anodeWidth: clamp(16 - (latest(moment.rows, 'anodeLoss') ?? 0) / 110, 5, 16),
  };
  drawExperiment(g, moment, {
    title: `电镀（铁上镀${metal}）`,
    tag: `${metal}由阳极转移到镀件`,
    scene: { ...SCENE, paint: pen => drawScene(pen, state) },
    readings: READINGS,
    record: [
      ['q', 'Q/C'],
      ['coat', 'm(镀层)/mg'],
    ],
    footnote: `电镀液浓度基本不变：阳极溶解的 ${symbol} 约等于阴极析出的 ${symbol}`,
  });
}
