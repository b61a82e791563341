/** The wire goes to and fro between the flame, where it turns black, and the ethanol, where it turns red. */
import type { ChemistryPen } from '../../contract';
import { spiritLamp } from '../../kit/apparatus';
import { type Conditions, clamp } from '../../kit/conditions';
import type { Point } from '../../kit/effects';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { bubbling, filled, type TestTube, testTube } from '../kit/glassware';
import { ethanolOverCopper } from './model';

const WICK: Point = [90, 262];
const TUBE: TestTube = { x: 290, y: 150, w: 76, h: 160 };
const SURFACE = 214;
/** where the coil's middle is */
const IN_FLAME: Point = [90, 222];
const IN_ETHANOL: Point = [290, 250];
/** clears the tube's mouth */
const LIFTED = 116;

const COPPER = [196, 98, 62] as const;
const OXIDE = [34, 31, 29] as const;

/** s: heating, moving over, dipped, moving back */
const TIMES = [2, 0.7, 2, 0.7] as const;
const ROUND = TIMES.reduce((sum, time) => sum + time, 0);

/** Where the wire is, 0 in the flame and 1 in the ethanol, and how black. */
function wireAt(clock: number): { way: number; black: number } {
  const [heating, over, dipped, back] = TIMES;
  const t = clock % ROUND;
  if (t < heating) return { way: 0, black: clamp(t / (0.7 * heating), 0, 1) };
  if (t < heating + over) return { way: (t - heating) / over, black: 1 };
  const since = t - heating - over;
  if (since < dipped) return { way: 1, black: clamp(1 - since / (0.4 * dipped), 0, 1) };
  return { way: 1 - (since - dipped) / back, black: 0 };
}

/** Up, across and down, a third of the way each. */
function placeOf(way: number): Point {
  const across = clamp(3 * way - 1, 0, 1);
  const lifted = clamp(3 * Math.min(way, 1 - way), 0, 1);
  const [, y] = way < 0.5 ? IN_FLAME : IN_ETHANOL;
  return [IN_FLAME[0] + (IN_ETHANOL[0] - IN_FLAME[0]) * across, y + (LIFTED - y) * lifted];
}

function coil({ c }: ChemistryPen, [x, y]: Point, color: string, isNet: boolean): void {
  const half = isNet ? 15 : 11;
  c.save();
  c.strokeStyle = color;
  c.lineWidth = isNet ? 2.4 : 3.6;
  c.beginPath();
  c.moveTo(x, y - 104);
  c.lineTo(x, y - 22);
  c.stroke();
  for (let i = 0; i < 6; i++) {
    c.beginPath();
    c.ellipse(x, y - 20 + 8 * i, half, 4.6, 0, 0, 2 * Math.PI);
    c.stroke();
  }
  if (isNet) {
    for (let i = -2; i <= 2; i++) {
      c.beginPath();
      c.moveTo(x + 6 * i, y - 22);
      c.lineTo(x + 6 * i, y + 22);
      c.stroke();
    }
  }
  c.restore();
}

export function drawEthanolOverCopper(g: ChemistryPen, p: Conditions, clock: number): void {
  const { isHot, isNet, isOxygen, temp, cycles, heat, smells } = ethanolOverCopper(p);
  const { way, black } = wireAt(clock);
  const tint = COPPER.map((part, i) =>
    Math.round(part + (OXIDE[i]! - part) * (isHot ? black : 0.25 * black)),
  );
  const wire = placeOf(way);
  drawSheet(g, {
    title: '乙醇的催化氧化',
    equation: '2CH3CH2OH + O2 —Cu，△→ 2CH3CHO + 2H2O',
    conditions: `灼烧 ${fx(temp, 0)} ℃ · ${isOxygen ? '通入纯氧' : '鼓入空气'} · 反复 ${fx(cycles)} 次`,
    notes: [
      ['heading', isHot ? '铜丝：红 → 黑 → 红' : '温度不够，铜丝没有变黑'],
      '①灼烧：2Cu + O2 = 2CuO',
      '②插入乙醇：CH3CH2OH + CuO → CH3CHO + Cu + H2O',
      ['strong', '铜的质量不变：它是催化剂'],
      '检验乙醛：新制 Cu(OH)2 加热，出现砖红色 Cu2O',
    ],
    frame: { x: 0, y: 10, w: 440, h: 336 },
    apparatus(caption) {
      spiritLamp(g, ...WICK, 44 + 24 * clamp(heat, 0, 1));
      const isDipped = way === 1;
      if (!isDipped) coil(g, wire, `rgb(${tint})`, isNet);
      testTube(g, TUBE, () => {
        filled(g, TUBE, SURFACE, 'rgba(190,216,228,.4)');
        if (isDipped) coil(g, wire, `rgb(${tint})`, isNet);
      });
      if (isDipped && isHot) bubbling(g, 29, [TUBE.x, SURFACE + 3], [48, 60], 9, clock);
      caption(isHot ? '①灼烧：变黑（CuO）' : '①灼烧：没有变黑', WICK[0], 328, {
        align: 'center',
        bold: true,
      });
      caption(isHot ? '②插入乙醇：变红（Cu）' : '②插入乙醇', TUBE.x, 336, { align: 'center', bold: true });
      caption('乙醇', TUBE.x + 48, 270);
      if (smells) caption('刺激性气味', TUBE.x + 48, 164, { color: 'rgba(150,84,20,1)' });
      if (smells) caption('（乙醛）', TUBE.x + 48, 184, { color: 'rgba(150,84,20,1)' });
    },
  });
}
