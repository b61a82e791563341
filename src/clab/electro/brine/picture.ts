import type { ChemistryPen } from '../../contract';
import { clamp } from '../../kit/figures';
import { COLORS, type Pen } from '../../scene/pen';
import { captions } from '../kit/captions';
import { bubbles, CHLORINE, SOLUTION } from '../kit/cell';
import { drawExperiment, latest, type ReadingLine } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import {
  drawCircuit,
  drawTestPaper,
  drawTube,
  fillTube,
  GAS,
  LEFT,
  nameParts,
  RIGHT,
  SCENE,
  SOLID,
  SURFACE,
} from '../kit/u-tube';
import { brineElectrolysis } from './model';

const PINK = '#C23A66';
/** C after which the whole arm is red */
const ARM_RED = 160;

interface State {
  /** how far down the arm phenolphthalein is red, 0 … 1 */
  red: number;
  strength: number;
  clock: number;
}

function drawRedZone(pen: Pen, red: number): void {
  const depth = 24 + 56 * red;
  const color = pen.c.createLinearGradient(0, SURFACE, 0, SURFACE + depth);
  color.addColorStop(0, 'rgba(217,70,120,.65)');
  color.addColorStop(0.7, 'rgba(217,70,120,.5)');
  color.addColorStop(1, 'rgba(217,70,120,0)');
  fillTube(pen, { color, x: LEFT - 30, y: SURFACE, w: 60, h: depth });
}

function drawScene(pen: Pen, { red, strength, clock }: State): void {
  drawTube(pen, SOLUTION.clear);
  if (red > 0) drawRedZone(pen, red);
  drawCircuit(pen, clock);
  const count = 5 + 10 * strength;
  bubbles(pen, GAS(LEFT), clock, count, COLORS.grey);
  bubbles(pen, GAS(RIGHT), clock + 0.4, count, CHLORINE);
  drawTestPaper(pen, true);

  const write = captions(pen, SCENE, SOLID);
  nameParts(write, { cathode: 'C', anode: 'C', cation: 'Na⁺', anion: 'Cl⁻' });
  const [left, right] = [LEFT - 28, RIGHT + 28];
  write('H₂↑', left, 126, { align: 'right' });
  write(['Cl₂↑（黄绿色）', 'Cl₂↑'], right, 126, { color: CHLORINE });
  write('试纸变蓝', right + 18, 73, { color: COLORS.blue });
  if (red > 0) write(['酚酞变红', '变红'], left, 150, { align: 'right', color: PINK });
}

const READINGS: readonly ReadingLine[] = [
  ['current', '电流 I', 'A', 2],
  ['q', '电量 Q', 'C', 1],
  ['h2', '氢气 V(H₂)', 'mL', 1],
  ['cl2', '氯气 V(Cl₂)', 'mL', 1, CHLORINE],
  ['naoh', '生成的 n(NaOH)', 'mmol', 2, PINK],
  ['cOH', '阴极区 c(OH⁻)', 'mol/L', 3, PINK],
];

export function drawBrine(g: ChemistryPen, p: Conditions, moment: Moment): void {
  const { hasIndicator } = brineElectrolysis(p);
  const state: State = {
    red: hasIndicator ? clamp((latest(moment.rows, 'q') ?? 30) / ARM_RED, 0.05, 1) : 0,
    strength: clamp(latest(moment.rows, 'current') ?? 0.4, 0.05, 2),
    clock: moment.clock,
  };
  drawExperiment(g, moment, {
    title: '电解饱和食盐水（氯碱工业）',
    tag: 'Na⁺ 移向阴极，Cl⁻ 移向阳极',
    scene: { ...SCENE, paint: pen => drawScene(pen, state) },
    readings: READINGS,
    record: [
      ['q', 'Q/C'],
      ['naoh', 'n(NaOH)/mmol'],
    ],
    footnote: '总反应：2NaCl + 2H₂O --通电--> 2NaOH + H₂↑ + Cl₂↑（n(NaOH) = Q/F）',
  });
}
