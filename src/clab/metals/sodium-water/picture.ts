/** The piece of sodium waits beside the beaker until the first observation drops it in. */
import { bubbles } from '../../../bench/apparatus/contents';
import { flame, glare } from '../../../bench/apparatus/effects';
import { beaker, liquid } from '../../../bench/apparatus/glassware';
import type { BenchLiveState } from '../../../bench/contract';
import { clamp, short } from '../../../bench/numbers';
import { faded, INK, WATER, WHITE } from '../../../bench/picture/palette';
import type { Pen } from '../../../bench/picture/pen';
import type { Sheet } from '../../../bench/picture/sheet';
import type { ObservationRow } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { sodiumInWater } from './model';

const TABLE = 260;
const BEAKER = { x: 290, y: 60, w: 210, h: TABLE - 60 };
const SURFACE = 132;
const PINK = 'rgba(214,74,96,.5)';

function waiting(pen: Pen, mass: number): void {
  const size = Math.cbrt(mass / 0.6);
  const [w, h] = [70 * size, 46 * size];
  pen.box(40, TABLE - 4, 116, 3, { fill: WHITE, width: 1 });
  pen.box(98 - w / 2, TABLE - 4 - h, w, h, { fill: '#B0B0B4' });
  const way = () => {
    pen.c.moveTo(98, TABLE - 14 - h);
    pen.c.bezierCurveTo(108, 30, BEAKER.x, -40, BEAKER.x, 84);
  };
  pen.shape(way, { stroke: faded(0.55), dash: [5, 4] });
  pen.arrow(BEAKER.x, 84, BEAKER.x, 108, faded(0.55));
  pen.text('钠块（滤纸吸干煤油）', 98, TABLE + 14, { align: 'center' });
  pen.text('把钠投入水中', 150, 12, { align: 'center' });
}

function reacting(pen: Pen, { mass, burns, vigour }: ReturnType<typeof sodiumInWater>, clock: number): void {
  const r = 10 + 16 * clamp(mass / 0.6, 0.15, 1);
  const x = BEAKER.x + clamp(20 + 90 * vigour, 24, 63 - r) * Math.sin(1.6 * clock);
  const y = SURFACE + 0.35 * r;
  if (burns) {
    glare(pen, [x, y - r - 18], 9, 30, clock);
    flame(pen, x, y - r + 3, 44, 'rgba(246,190,50,.9)');
  }
  // the gas forms on the sodium, not in the water below
  bubbles(pen, { x: x - 1.5 * r, y: SURFACE + 2, w: 3 * r, h: 2 * r }, 10 + 50 * mass, 4 * clock);
  pen.circle(x, y, r, { fill: '#E4E4E8' });
  pen.circle(x - 0.3 * r, y - 0.35 * r, 0.32 * r, { fill: WHITE, stroke: null });
  pen.text('嘶嘶', x + r + 6, SURFACE - 20);
  pen.text(['熔成小球，浮在水面游动', '熔成小球'], BEAKER.x - 114, SURFACE, { align: 'right', bold: true });
}

export function picture(p: Conditions, { rows, t }: BenchLiveState<ObservationRow>): Sheet {
  const m = sodiumInWater(p);
  const isIn = rows.length > 0;
  return {
    title: '钠与水反应',
    lines: [
      '2Na + 2H2O = 2NaOH + H2↑',
      `水温 ${short(m.temp, 0)} ℃ · 钠块 ${short(m.mass)} g · 酚酞 ${short(m.drops, 0)} 滴`,
    ],
    apparatus: {
      ...{ x: 20, y: 0, w: 400, h: 280 },
      paint(pen) {
        beaker(pen, BEAKER, () => liquid(pen, BEAKER, SURFACE, isIn && m.drops > 0 ? PINK : WATER));
        pen.line(24, TABLE, 416, TABLE, { stroke: INK, width: 2 });
        if (isIn) reacting(pen, m, t);
        else waiting(pen, m.mass);
      },
    },
    notes: [
      ['strong', '钠要保存在煤油中'],
      m.drops > 0 ? ['warning', '红：生成 NaOH（碱性）'] : ['faint', '（未滴酚酞，看不到红）'],
      '浮：密度比水小',
      '熔：熔点 97.8 ℃，反应放热',
      '游、响：H2 推动小球',
      '活泼金属着火用干燥沙土，不能用水',
    ],
  };
}
