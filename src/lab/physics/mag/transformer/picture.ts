/** Two coils on an iron core: the supply on the left, load and voltmeter side by side on the right. */
import { acSupply, lamp, meter, node, route, wire } from '../../../apparatus/circuit';
import { winding } from '../../../apparatus/magnetism';
import { clamp, figures, fixed } from '../../../numbers';
import { BLUE, GREEN, GREY, PAPER, RED, STEEL } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look, Place } from '../../lesson';
import { offerOf } from '../offer';
import { isClosed, isSlight, type PARAMS, type Row, SAFE, type Setup } from './model';

const CORE = { x: 128, y: 56, w: 176, h: 176, thick: 32 };
const RIGHT = CORE.x + CORE.w;

/** full scales of the voltmeter, V */
const RANGES = [5, 10, 50, 100];

/** How far the yoke stands off the limbs. */
const gapOf = (p: Setup): number => (isClosed(p) ? 0 : 27.4 - 26 * p.core);

function paintCore(pen: Pen, gap: number): void {
  const { x, y, w, h, thick } = CORE;
  const fill = { fill: STEEL };
  if (gap) {
    pen.box(x, y - gap, w, thick, fill);
    pen.path(
      [
        [x, y + thick],
        [x + thick, y + thick],
        [x + thick, y + h - thick],
        [RIGHT - thick, y + h - thick],
        [RIGHT - thick, y + thick],
        [RIGHT, y + thick],
        [RIGHT, y + h],
        [x, y + h],
      ],
      { ...fill, close: true },
    );
  } else {
    pen.box(x, y, w, h, fill);
    pen.box(x + thick, y + thick, w - 2 * thick, h - 2 * thick, { fill: PAPER });
  }
  pen.text(gap ? '铁芯未闭合：气隙（漏磁大）' : '铁芯闭合（漏磁小）', x + w / 2, y - gap - 12, {
    align: 'center',
    color: gap ? RED : GREY,
  });
}

/** The flux runs to and fro in the core; the arrows follow it. */
function paintFlux(pen: Pen, t: number, gap: number): void {
  const { x, y, w, h, thick } = CORE;
  const flux = Math.cos(2.4 * t);
  const [from, to] = flux > 0 ? [x + 54, x + w - 54] : [x + w - 54, x + 54];
  const width = 1 + 2 * Math.abs(flux);
  pen.arrow(from, y - gap + thick / 2, to, y - gap + thick / 2, RED, width);
  pen.arrow(to, y + h - thick / 2, from, y + h - thick / 2, RED, width);
  pen.text('Φ', x + w / 2, y + h / 2 - 8, { align: 'center', color: RED, italic: true });
  pen.text(pen.px > 1 ? '交变磁通' : '铁芯中的交变磁通', x + w / 2, y + h / 2 + 8, {
    align: 'center',
    color: RED,
    size: 11,
  });
}

const [TOP, BOTTOM] = [96, 192];

/** About the limb that begins at `x`; its ends are led to a circuit that reaches to `far`. */
function paintCoil(pen: Pen, x: number, turns: number, far: number, color: string): void {
  const coil = { x: x - 6, y: CORE.y + CORE.thick + 12, w: CORE.thick + 12, h: CORE.h - 2 * CORE.thick - 24 };
  const side = far < x ? 'left' : 'right';
  const [first, last] = winding(pen, coil, Math.round(3 + turns / 33), color).map(turn => turn[side]);
  const near = first[0] + (far < x ? -18 : 18);
  wire(pen, route(...first, near, TOP, far, BOTTOM, near, last[1], last[0]));
}

/** A lamp and its switch, which is open without a load. */
function paintLoad(pen: Pen, x: number, { j }: Setup, watts: number): void {
  const [upper, lower] = [TOP + 8, TOP + 24];
  wire(pen, [
    [x, TOP],
    [x, upper],
  ]);
  wire(pen, [
    [j ? x : x + 10, upper],
    [x, lower],
    [x, BOTTOM],
  ]);
  for (const y of [upper, lower]) pen.circle(x, y, 2.2, { fill: PAPER });
  lamp(pen, x, 148, j ? clamp(0.6 * watts, 0.12, 1) : 0);
}

function paint(pen: Pen, p: Setup, { U1, U2, I2 }: Row, t: number): void {
  const [lampX, meterX] = [352, 416];
  paintCore(pen, gapOf(p));
  paintCoil(pen, CORE.x, p.n1, 52, BLUE);
  paintCoil(pen, RIGHT - CORE.thick, p.n2, meterX, GREEN);
  paintFlux(pen, t, gapOf(p));
  paintLoad(pen, lampX, p, I2 * U2);
  for (const y of [TOP, BOTTOM]) node(pen, lampX, y);
  acSupply(pen, 52, 144);
  meter(pen, meterX, 144, 'V', U2 / (RANGES.find(range => U2 <= range) ?? 100));
  pen.text('学生电源', 52, BOTTOM + 14, { align: 'center', color: GREY });
  pen.text(`U₁ = ${figures(U1, 3)} V`, 52, BOTTOM + 30, { align: 'center', color: BLUE, bold: true });
  pen.text(p.j ? '负载' : '空载', lampX, BOTTOM + 14, { align: 'center', color: GREY });
  pen.text('交流电压表', meterX, BOTTOM + 14, { align: 'center', color: GREY });
  pen.text(`U₂ = ${figures(U2, 3)} V`, meterX, BOTTOM + 30, { align: 'center', color: GREEN, bold: true });
  const below = CORE.y + CORE.h + 14;
  pen.text(`原线圈 ${fixed(p.n1, 0)} 匝`, CORE.x + 16, below, { align: 'center', color: BLUE });
  pen.text(`副线圈 ${fixed(p.n2, 0)} 匝`, RIGHT - 16, below, { align: 'center', color: GREEN });
}

const HINT = '提示：把「铁芯状态」调成“未闭合”，可见漏磁使 U₂ 显著下降（电压比与匝数比明显不等）';

/** The higher, the more. */
export const turnsAt = ({ y }: Place): number => clamp(50 + 50 * Math.round(7 * (1 - y)), 50, 400);

export function picture({ p, now, t, offered }: Look<typeof PARAMS, Row>): Sheet {
  const { U1, U2, k, ratioU, dev, I2 } = now;
  return {
    lines: [`理想变压器 U₁/U₂ = n₁/n₂；漏磁与铜损使实测 U₂ ${isSlight(now) ? '略' : ''}低于 U₁·n₂/n₁`],
    apparatus: { x: 8, y: 22, w: 450, h: 230, paint: pen => paint(pen, p, now, t) },
    readings: [
      ['电压比 U₂/U₁', fixed(ratioU, 3), RED],
      ['匝数比 n₂/n₁', fixed(k, 3)],
      ['理想 U₂', `${figures((U1 * p.n2) / p.n1, 3)} V`],
      ['实测 U₂', `${figures(U2, 3)} V（低 ${fixed(dev, 1)}%）`, GREEN],
      ['铁芯系数', fixed(p.core, 2)],
      ['副线圈电流 I₂', `${fixed(I2, 3)} A`],
    ],
    notes: [
      U2 > SAFE && ['warning', `U₂ 超过 ${SAFE} V 安全电压：不能接触裸露的导线和接线柱`],
      ['faint', offered === undefined ? HINT : offerOf('副线圈匝数 n₂', `${offered} 匝`)],
    ],
  };
}
