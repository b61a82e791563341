import type { Look } from '../../kit/experiment';
import { fmt } from '../../kit/numbers';
import { DARK, FAINT, FORCE, INK, LENGTH, METAL, type Pen, type Point, SPEED, WHITE } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { type PARAMS, type Row, secondary } from './model';
import { TEXTS } from './texts';

const [WIDTH, HEIGHT] = [460, 300];
const CORE = { x: 130, y: 50, w: 200, h: 190, thick: 34 };

/** How far the yoke stands off the limbs. */
const gapOf = (core: number): number => (core < 0.9 ? 4 + 26 * (0.9 - core) : 0);

function paintCore(pen: Pen, gap: number): void {
  const { x, y, w, h, thick } = CORE;
  pen.box(x, y + thick, thick, h - thick, { fill: METAL, stroke: DARK });
  pen.box(x + w - thick, y + thick, thick, h - thick, { fill: METAL, stroke: DARK });
  pen.box(x, y + h - thick, w, thick, { fill: METAL, stroke: DARK });
  pen.box(x, y - gap, w, thick, { fill: METAL, stroke: DARK });
  pen.text(gap ? '铁芯没有闭合：漏磁大' : '闭合铁芯', x + w / 2, y - gap - 12, {
    ...{ align: 'center', color: gap ? FORCE : INK },
  });
}

function paintCoil(pen: Pen, x: number, turns: number, color: string): void {
  const count = Math.round(3 + turns / 33);
  const [top, bottom] = [CORE.y + CORE.thick + 14, CORE.y + CORE.h - CORE.thick - 14];
  for (let i = 0; i < count; i++) {
    const y = top + ((bottom - top) * (i + 0.5)) / count;
    pen.line(x - 6, y + 2, x + CORE.thick + 6, y - 2, { stroke: color, width: 3 });
  }
}

/** The flux runs to and fro in the core; the arrows follow it. */
function paintFlux(pen: Pen, t: number, gap: number): void {
  const { x, y, w, h, thick } = CORE;
  const flux = Math.sin(2.4 * t);
  if (Math.abs(flux) < 0.15) return;
  const half = thick / 2;
  const sides: [Point, Point][] = [
    [
      [x + 70, y - gap + half],
      [x + w - 70, y - gap + half],
    ],
    [
      [x + w - 70, y + h - half],
      [x + 70, y + h - half],
    ],
  ];
  for (const [from, to] of sides) {
    const [a, b] = flux > 0 ? [from, to] : [to, from];
    pen.arrow(...a, ...b, FORCE, 1 + 2.4 * Math.abs(flux));
  }
}

function paintMeter(pen: Pen, x: number, text: string, name: string, color: string): void {
  pen.circle(x, 145, 24, { fill: WHITE, width: 1.6 });
  pen.text(name, x, 145, { align: 'center', size: 15, color, ground: WHITE });
  pen.text(text, x, 218, { align: 'center', color, bold: true });
}

export function picture({ p, rows, t }: Look<typeof PARAMS, Row>): Picture {
  const { ideal, U2, I2 } = secondary(p);
  const last = rows.at(-1);
  return {
    title: TEXTS.name,
    lines: [
      last
        ? `最近测得 U₂/U₁ = ${fmt(last.ratioU, 3)}，匝数比 n₂/n₁ = ${fmt(last.k, 3)}`
        : '提示：把「铁芯状态」调小，漏磁增多，U₂ 显著下降；上下拖动画布可改变副线圈匝数',
      `理想 U₂ = U₁·n₂/n₁ = ${fmt(ideal, 2)} V    实测 U₂ = ${fmt(U2, 2)} V（低 ${fmt((1 - U2 / ideal) * 100, 1)}%）    I₂ ≈ ${fmt(I2, 3)} A`,
    ],
    ...{ width: WIDTH, height: HEIGHT },
    paint(pen) {
      const { x, w, thick, y, h } = CORE;
      const [top, bottom] = [y + thick + 16, y + h - thick - 16];
      const wire = { stroke: INK, width: 1.6 };
      pen.path(
        [
          [x - 6, top],
          [60, top],
          [60, bottom],
          [x - 6, bottom],
        ],
        wire,
      );
      pen.path(
        [
          [x + w + 6, top],
          [400, top],
          [400, bottom],
          [x + w + 6, bottom],
        ],
        wire,
      );
      paintCore(pen, gapOf(p.core));
      paintFlux(pen, t, gapOf(p.core));
      paintCoil(pen, x, p.n1, SPEED);
      paintCoil(pen, x + w - thick, p.n2, LENGTH);
      paintMeter(pen, 60, `U₁ = ${fmt(p.U1, 1)} V`, '～', SPEED);
      paintMeter(pen, 400, `U₂ = ${fmt(U2, 2)} V`, 'V', LENGTH);
      pen.text(`原线圈 ${fmt(p.n1, 0)} 匝`, x + thick / 2, 258, { align: 'center', color: SPEED });
      pen.text(`副线圈 ${fmt(p.n2, 0)} 匝`, x + w - thick / 2, 258, { align: 'center', color: LENGTH });
      pen.text('学生电源（交流）', 60, 86, { align: 'center', color: FAINT });
      pen.text('交流电压表', 400, 86, { align: 'center', color: FAINT });
    },
  };
}
