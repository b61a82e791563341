/** A cut piece of sodium with its white rim, or the burning ball in a crucible. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { inside, spiritLamp, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { type Conditions, clamp } from '../../kit/conditions';
import { flame, poly, sparks, star } from '../../kit/effects';
import { faded } from '../../kit/lines';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { sodiumInOxygen } from './model';

type Model = ReturnType<typeof sodiumInOxygen>;

const SILVER = 'rgba(190,192,200,1)';
const OXIDE = 'rgba(252,252,248,1)';
const PEROXIDE = 'rgba(240,222,120,1)';

/** The rim grows with the oxide, drawn far thicker than it is. */
function cutPiece(g: ChemistryPen, { mass, converted }: Model, caption: Caption): void {
  const size = Math.cbrt(mass / 2);
  const [w, h] = [170 * size, 110 * size];
  const [left, top] = [270 - w / 2, 330 - h];
  const rim = (2 + 600 * converted) * size;
  g.rect(140, 330, 260, 10, 'rgba(150,185,205,.45)', true);
  g.rect(140, 330, 260, 10, faded(0.5));
  g.rect(left, top, w, h, OXIDE, true);
  g.rect(left + rim, top + rim, w - 2 * rim, h - 2 * rim, SILVER, true);
  g.rect(left, top, w, h);
  caption('玻璃片', 136, 340, { align: 'right' });
  g.arrow(420, 250, left + w * 0.72, 330 - h * 0.45, faded(0.5), 1.2);
  caption('新切面：银白色', 424, 254);
  g.arrow(420, 212, left + w * 0.8, top + rim / 2, faded(0.5), 1.2);
  caption('白色 Na₂O 薄层', 424, 216);
}

function crucible(g: ChemistryPen, { mass, time, converted }: Model, phase: number, caption: Caption): void {
  const r = 14 + 18 * clamp(mass / 2, 0.1, 1);
  const [x, floor] = [270, 346];
  const y = floor - 3 - r;
  const bowl = [
    [x - 76, 288],
    [x - 52, floor],
    [x + 52, floor],
    [x + 76, 288],
  ] as const;
  // tripod and clay triangle
  for (const side of [-1, 1]) {
    g.line(x + side * 64, 318, x + side * 128, 318, 'rgba(150,110,80,.95)', 6);
    g.line(x + side * 118, 320, x + side * 134, 436, faded(0.7), 3);
  }
  spiritLamp(g, x, 392, 42 + 4 * Math.sin(2 * Math.PI * phase));
  poly(g, bowl, 'rgba(236,232,224,1)');

  const burning = time >= 40 ? 1 : 0.55;
  star(g, [x, y - r - 16], 11, 26 + 16 * burning, 12, 'rgba(255,226,130,.75)', phase);
  sparks(g, 11, [x, y - r - 6], 62 * burning, 10, phase);
  for (const [dx, share] of [
    [-0.6 * r, 0.6],
    [0.6 * r, 0.6],
    [0, 1],
  ] as const)
    flame(g, x + dx, y - 0.5 * r, (r + 74) * share * burning, 34 * share, 'rgba(246,190,50,.85)');

  // silvery melt turning into the pale yellow peroxide
  g.circle(x, y, r, SILVER, true);
  inside(g, { x: x - r, y: y + r - 2 * r * converted, w: 2 * r, h: 2 * r * converted }, () =>
    g.circle(x, y, r, PEROXIDE, true),
  );
  g.circle(x, y, r, 'rgba(120,104,30,.8)', false, 1.4);
  vessel(g, bowl);
  caption('黄色火焰', x + 62, y - r - 30, { color: 'rgba(150,105,10,1)' });
  caption('淡黄色固体 Na₂O₂', x + 84, 300);
  caption('坩埚', x - 84, 300, { align: 'right' });
}

export function drawSodiumInOxygen(g: ChemistryPen, p: Conditions, { phase }: BenchLiveState<unknown>): void {
  const model = sodiumInOxygen(p);
  const { isHeated, mass, time, converted } = model;
  const notes: Note[] = isHeated
    ? [
        ['heading', '现象 → 原因'],
        '钠先熔化（熔点 97.8 ℃）再与 O₂ 剧烈反应',
        `淡黄色固体 Na₂O₂（转化约 ${fx(100 * converted, 0)}%）`,
        ['strong', '结论：加热生成过氧化钠，氧为 −1 价'],
        ['warning', '注意：不要近距离俯视坩埚'],
      ]
    : [
        ['heading', '现象 → 原因'],
        '表面变暗 → 白色 Na₂O 薄层',
        `被氧化的钠约 ${fx(100 * converted, 1)}%（常温只能氧化表层）`,
        ['strong', '结论：4Na + O2 = 2Na2O，看不到火焰'],
      ];
  drawSheet(g, {
    title: isHeated ? '钠在加热条件下与氧气反应' : '钠在常温下被氧气氧化',
    equation: isHeated ? '2Na + O2 = Na2O2（淡黄色固体）' : '4Na + O2 = 2Na2O（白色固体）',
    conditions: `钠 ${fx(mass)} g · 时间 ${fx(time, 0)} s`,
    notes,
    frame: isHeated ? { x: 90, y: 170, w: 390, h: 272 } : { x: 80, y: 190, w: 460, h: 170 },
    apparatus: caption => (isHeated ? crucible(g, model, phase, caption) : cutPiece(g, model, caption)),
  });
}
