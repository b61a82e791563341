import type { ChemistryPen } from '../../contract';
import { clamp } from '../../kit/figures';
import { COLORS, type Pen } from '../../scene/pen';
import { captions } from '../kit/captions';
import { bubbles, CHLORINE, grains, METALS, SOLUTION } from '../kit/cell';
import { drawExperiment, latest, type ReadingLine } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import {
  drawCircuit,
  drawTestPaper,
  drawTube,
  GAS,
  LEFT,
  nameParts,
  RIGHT,
  ROD,
  ROD_END,
  SCENE,
  SOLID,
  SURFACE,
} from '../kit/u-tube';
import { copperChloride } from './model';

interface State {
  hasCopperAnode: boolean;
  /** next to no current flows */
  isIdle: boolean;
  /** of the solution's blue, 0 … 1 */
  blue: number;
  strength: number;
  clock: number;
}

function drawScene(pen: Pen, { hasCopperAnode, isIdle, blue, strength, clock }: State): void {
  drawTube(pen, SOLUTION.copper(blue));
  drawCircuit(pen, isIdle ? 0 : clock, hasCopperAnode ? METALS.copper : METALS.graphite);
  const write = captions(pen, SCENE, SOLID);
  nameParts(write, { cathode: 'C', anode: hasCopperAnode ? 'Cu' : 'C', cation: 'Cu²⁺', anion: 'Cl⁻' });
  const [left, right] = [LEFT - 28, RIGHT + 28];
  if (isIdle) {
    drawTestPaper(pen, false);
    write(['电压太低，几乎不电解', '几乎不电解'], right, 136);
    return;
  }

  const deposit = { x: LEFT - ROD.w / 2 - 2, y: SURFACE + 1, w: ROD.w + 4, h: ROD_END - SURFACE + 1 };
  pen.box(deposit.x, deposit.y, deposit.w, deposit.h, { fill: 'rgba(180,85,47,.75)' }, 2);
  grains(pen, deposit, 60, '#8E3A1C', 7);
  if (!hasCopperAnode) {
    bubbles(pen, GAS(RIGHT), clock, 4 + 9 * strength, CHLORINE);
    drawTestPaper(pen, true);
  }

  write(['析出红色的铜', '析出 Cu'], left, 136, { align: 'right', color: METALS.copper });
  if (hasCopperAnode) write(['铜棒溶解', 'Cu 溶解'], right, 136, { color: METALS.copper });
  else {
    write(['Cl₂↑（黄绿色）', 'Cl₂↑'], right, 136, { color: CHLORINE });
    write(['试纸变蓝'], right + 18, 73, { color: COLORS.blue });
  }
}

const READINGS: readonly ReadingLine[] = [
  ['current', '电流 I', 'A', 2],
  ['q', '电量 Q', 'C', 1],
  ['cuMass', '析出的铜 m(Cu)', 'mg', 1, METALS.copper],
  ['cuRemain', '剩余的 Cu²⁺', '%', 1, COLORS.blue],
];
const CHLORINE_GAINED: ReadingLine = ['cl2', '氯气 V(Cl₂)', 'mL', 1, CHLORINE];
const ANODE_LOST: ReadingLine = ['anodeLoss', '阳极溶解的铜', 'mg', 1, METALS.copper];

export function drawCopperChloride(g: ChemistryPen, p: Conditions, moment: Moment): void {
  const { hasCopperAnode, isIdle, c } = copperChloride(p);
  const left = hasCopperAnode ? 100 : (latest(moment.rows, 'cuRemain') ?? 100);
  const state: State = {
    ...{ hasCopperAnode, isIdle, clock: moment.clock },
    blue: clamp((0.35 + 0.035 * c) * (left / 100), 0, 1),
    strength: clamp(latest(moment.rows, 'current') ?? 0.4, 0.05, 2),
  };
  drawExperiment(g, moment, {
    title: `电解 CuCl₂ 溶液（${hasCopperAnode ? '铜棒活性阳极' : '石墨惰性电极'}）`,
    tag: hasCopperAnode ? '铜由阳极转移到阴极' : 'Cu²⁺ 移向阴极，Cl⁻ 移向阳极',
    scene: { ...SCENE, paint: pen => drawScene(pen, state) },
    readings: [...READINGS, hasCopperAnode ? ANODE_LOST : CHLORINE_GAINED],
    record: [
      ['q', 'Q/C'],
      ['cuMass', 'm(Cu)/mg'],
    ],
  });
}
