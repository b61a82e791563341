/** The wire goes to and fro between the flame, where it turns black, and the ethanol, where it turns red. */
import { bubbles } from '../../../apparatus/contents';
import { liquid, testTube } from '../../../apparatus/glassware';
import { spiritLamp } from '../../../apparatus/heating';
import { clamp, short } from '../../../numbers';
import { AMBER } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { mixed } from '../../../picture/tints';
import type { Look } from '../../lesson';
import { ethanolOverCopper } from './model';

const TUBE = { x: 290, y: 184, w: 76, h: 116 };
const SURFACE = 236;
/** where the coil's middle is */
const IN_FLAME: Point = [90, 212];
const IN_ETHANOL: Point = [TUBE.x, 260];
/** clears the tube's mouth */
const LIFTED = 150;

const [COPPER, OXIDE] = [
  [196, 98, 62],
  [34, 31, 29],
];
/** s: heating, moving over, dipped, moving back */
const [HEATING, MOVING, DIPPED] = [2, 0.7, 2];

/** It is shown black from the start. */
const BLACK = 0.7 * HEATING;

/** Where the wire is, 0 in the flame and 1 in the ethanol, and how black. */
function wireAt(clock: number): { way: number; black: number } {
  const t = (clock + BLACK) % (HEATING + DIPPED + 2 * MOVING);
  const since = t - HEATING - MOVING;
  if (t < HEATING) return { way: 0, black: clamp(t / BLACK, 0, 1) };
  if (since < 0) return { way: 1 + since / MOVING, black: 1 };
  if (since < DIPPED) return { way: 1, black: clamp(1 - since / (0.4 * DIPPED), 0, 1) };
  return { way: 1 - (since - DIPPED) / MOVING, black: 0 };
}

/** Up, across and down, a third of the way each. */
function placeOf(way: number): Point {
  const across = clamp(3 * way - 1, 0, 1);
  const lifted = clamp(3 * Math.min(way, 1 - way), 0, 1);
  const [, y] = way < 0.5 ? IN_FLAME : IN_ETHANOL;
  return [IN_FLAME[0] + (IN_ETHANOL[0] - IN_FLAME[0]) * across, y + (LIFTED - y) * lifted];
}

function coil(pen: Pen, [x, y]: Point, stroke: string, isNet: boolean): void {
  const half = isNet ? 15 : 11;
  const paint = { stroke, width: isNet ? 2.4 : 3.6 };
  pen.line(x, y - 112, x, y - 22, paint);
  for (let i = 0; i < 6; i++)
    pen.shape(() => pen.c.ellipse(x, y - 20 + 8 * i, half, 4.6, 0, 0, 2 * Math.PI), paint);
  if (isNet) for (const i of [-2, -1, 0, 1, 2]) pen.line(x + 6 * i, y - 22, x + 6 * i, y + 22, paint);
}

export function picture({ p, t, equation }: Look): Sheet {
  const { isHot, isNet, isOxygen, temp, cycles, heat, isPungent } = ethanolOverCopper(p);
  const { way, black } = wireAt(t);
  const tint = mixed(COPPER, OXIDE, isHot ? black : 0.25 * black);
  const isDipped = way === 1;

  function paint(pen: Pen): void {
    spiritLamp(pen, 90, 252, 44 + 24 * clamp(heat, 0, 1));
    testTube(pen, TUBE, () => {
      liquid(pen, TUBE, SURFACE);
      if (isDipped && isHot) bubbles(pen, { x: 262, y: SURFACE + 3, w: 56, h: 50 }, 12, t);
    });
    const [x, y] = placeOf(way);
    coil(pen, [x, y], `rgb(${tint})`, isNet);
    pen.text(isNet ? '铜网' : ['螺旋铜丝', '铜丝'], x + 10, y - 102);
    const below = { align: 'center', bold: true } as const;
    pen.text(isHot ? '①灼烧：变黑（CuO）' : '①灼烧：没有变黑', 90, 318, below);
    pen.text(isHot ? ['②插入乙醇：变红（Cu）', '②变红（Cu）'] : '②插入乙醇', TUBE.x, 318, below);
    pen.text('乙醇', TUBE.x + 46, 270);
    if (isPungent) pen.text(['刺激性气味（乙醛）', '乙醛'], TUBE.x + 48, 196, { color: AMBER });
  }

  return {
    title: '乙醇催化氧化',
    lines: [
      equation,
      `灼烧 ${short(temp, 0)} ℃ · ${isOxygen ? '通入纯氧' : '鼓入空气'} · 反复 ${short(cycles)} 次`,
    ],
    apparatus: { x: 20, y: 42, w: 420, h: 286, paint },
    notes: [
      ['strong', isHot ? '现象：铜丝 由红变黑（CuO）→ 由黑变红（Cu）' : '温度不够，铜丝没有变黑'],
      '①2Cu + O2 --△--> 2CuO',
      '②CH3CH2OH + CuO --△--> CH3CHO + Cu + H2O',
      '产物检验：新制 Cu(OH)2 加热 → 砖红色 Cu2O',
    ],
  };
}
