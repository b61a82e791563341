/** The photocell in its divider circuit, and the current that every voltage gives. */
import { battery, meter, node, rheostat, route, wire } from '../../../apparatus/circuit';
import { clamp, fixed, powerText } from '../../../numbers';
import { BLUE, faded, GREY, INK, RED, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { waveColor } from '../../light-colour';
import { isUltraviolet, type PARAMS, photoelectric, type Row, type Setup, tubeCurrent } from './model';

const ULTRAVIOLET = '#6A5ACD';
const colorOf = (setup: Setup): string => (isUltraviolet(setup) ? ULTRAVIOLET : waveColor(setup.lambda));

/** cathode and anode */
const [K, A] = [108, 194];
const RHEOSTAT = { x: 112, y: 276, length: 106 };

/** The light falls past the anode on the face of the cathode that the electrons leave. */
function paintTube(pen: Pen, setup: Setup, t: number): void {
  const rays = Math.round(1 + setup.intensity / 34);
  const dash = isUltraviolet(setup) ? [5, 4] : undefined;
  pen.circle(151, 110, 62, { fill: 'rgba(190,215,235,.3)' });
  for (let i = 0; i < rays; i++) {
    const off = 9 * (i - (rays - 1) / 2);
    pen.line(226, 34 + off, K + 4, 104 + off, { stroke: colorOf(setup), width: 2, dash });
  }
  pen.box(226, 14, 34, 38, { fill: '#3A3F4A' });
  pen.text('光源', 243, 64, { align: 'center' });
  const light = `λ = ${fixed(setup.lambda, 1)} nm（${isUltraviolet(setup) ? '紫外' : '可见光'}）`;
  pen.text(light, 216, 14, { align: 'right', color: colorOf(setup) });
  pen.text(['光电管（石英窗）', '光电管'], 214, 148);
  pen.line(K, 78, K, 142, { width: 5 });
  pen.line(A, 92, A, 128, { width: 5 });
  pen.text('K', 82, 110, { align: 'right', bold: true });
  pen.text('A', 218, 110, { bold: true });
  if (photoelectric(setup).emits) paintElectrons(pen, setup, t);
  else pen.text('无光电子', 151, 146, { align: 'center', color: RED });
}

/** They cross to the anode, or turn back where the reverse voltage has used up their energy. */
function paintElectrons(pen: Pen, setup: Setup, t: number): void {
  const { Uc } = photoelectric(setup);
  const reach = setup.voltage > -Uc ? 1 : clamp(Uc / -setup.voltage, 0.1, 1);
  const count = Math.round(2 + setup.intensity / 25);
  for (let i = 0; i < count; i++) {
    const way = (0.35 * t + i / count) % 1;
    const share = reach < 1 ? reach * (1 - Math.abs(2 * way - 1)) : way;
    pen.circle(K + 4 + 78 * share, 84 + ((i * 23) % 52), 2.8, { fill: BLUE, stroke: null });
  }
}

/**
 * A divider: the slide picks the size of the voltage, the way the supply is connected its sign. The voltmeter is joined
 * outside the microammeter, which must not take in the voltmeter's current.
 */
function paintCircuit(pen: Pen, { voltage }: Setup, { U, I, emit }: Row): void {
  const slider = Math.abs(voltage) / 4;
  const right = RHEOSTAT.x + RHEOSTAT.length;
  wire(pen, route(K, 142, K, 314, 232, RHEOSTAT.y, right));
  wire(pen, route(K, RHEOSTAT.y, RHEOSTAT.x));
  wire(pen, route(A, 128, A, 248, RHEOSTAT.x + slider * RHEOSTAT.length, RHEOSTAT.y - 15));
  wire(pen, route(K, 226, A));
  for (const x of [K, A]) node(pen, x, 226);
  node(pen, K, RHEOSTAT.y);
  rheostat(pen, { ...RHEOSTAT, slider, used: 'left' });
  battery(pen, 168, 314, voltage < 0 ? 'left' : 'right', 2);
  meter(pen, 151, 226, 'V', 0.5 + U / 8);
  meter(pen, K, 190, 'μA', I / 3);
  pen.text('滑动变阻器', 240, RHEOSTAT.y, { color: GREY });
  pen.text(`U = ${fixed(U, 2)} V`, A + 8, 226, { bold: true });
  pen.text(`I = ${fixed(I, 2)} μA`, K - 22, 190, { align: 'right', bold: true });
  const wordings =
    voltage < 0
      ? ['A 接负极：反向电压（减速，到 −U_c 时电流为零）', 'A 接负极：反向电压']
      : ['A 接正极：正向电压（加速，趋饱和）', 'A 接正极：正向电压'];
  pen.text(voltage ? wordings.slice(emit ? 0 : 1) : '电压调到零', 168, 338, { align: 'center' });
}

/** Current against voltage, with the saturation and the stopping voltage. */
function curve(setup: Setup, measured: Row, running: boolean): Scene {
  const { emits, Uc, saturation } = photoelectric(setup);
  const [left, right, top, bottom] = [8, 232, 24, 150];
  const low = -Math.max(1.2, 1.25 * Uc + 0.3, 0.2 - setup.voltage);
  const high = 4;
  const most = 1.3 * Math.max(saturation, 0.5);
  const at = (U: number, I: number): Point => [
    left + ((right - left) * (U - low)) / (high - low),
    bottom - ((bottom - top) * I) / most,
  ];
  const voltages = Array.from({ length: 121 }, (_, i) => low + ((high - low) * i) / 120);
  const [zero] = at(0, 0);
  const stop = at(-Uc, 0);
  return {
    x: 0,
    y: 0,
    w: 240,
    h: 186,
    paint(pen) {
      pen.box(left, top, right - left, bottom - top, { fill: WHITE, stroke: null });
      pen.line(left, bottom, right, bottom);
      pen.line(zero, top, zero, bottom, { stroke: faded(0.6) });
      pen.path(
        voltages.map(U => at(U, tubeCurrent(setup, U))),
        { stroke: colorOf(setup), width: 2.4 },
      );
      pen.text('I / μA', zero, 12, { align: 'center' });
      pen.text('U / V', right, bottom + 12, { align: 'right' });
      pen.text('0', zero, bottom + 12, { align: 'center' });
      if (emits) {
        const [, level] = at(0, saturation);
        pen.line(left, level, right, level, { stroke: faded(0.5), width: 1, dash: [4, 4] });
        pen.text(`饱和电流 ${fixed(saturation, 2)} μA`, right - 4, level - 11, {
          align: 'right',
          color: GREY,
        });
        pen.circle(...stop, 3.4, { fill: RED, stroke: null });
        pen.text(`遏止电压 ${fixed(measured.Uc, 3)} V`, stop[0], bottom + 28, {
          align: 'center',
          color: RED,
          bold: true,
        });
      }
      const [x, y] = at(setup.voltage, tubeCurrent(setup, setup.voltage));
      pen.circle(x, y, 4.4, { fill: INK });
      if (y > bottom - 12) pen.text('工作点', x, y - 13, { size: 11, align: 'center' });
      else pen.text('工作点', Math.min(x + 8, right - 36), y + 12, { size: 11 });
      if (running) pen.text('扫描中…', left + 4, top + 10, { size: 11, color: GREY });
    },
  };
}

export function picture({ p, rows, now, t, running }: Look<typeof PARAMS, Row>): Sheet {
  const { nu, eps, W, Uc, emits, cutOff, name } = photoelectric(p);
  const last = rows.at(-1);
  return {
    lines: ['E_k = hν − W₀，eU_c = E_k'],
    apparatus: {
      x: 8,
      y: 6,
      w: 304,
      h: 342,
      paint(pen) {
        paintCircuit(pen, p, now);
        paintTube(pen, p, t);
      },
    },
    aside: curve(p, now, running),
    readings: [
      emits ? ['最大初动能 E_k', `${fixed(Uc, 3)} eV`, RED] : ['hν < W₀', '不发生光电效应', RED],
      ['光子能量 hν', `${fixed(eps, 3)} eV`],
      ['逸出功 W₀', `${fixed(W, 2)} eV（${name}）`],
      ['频率 ν', `${powerText(nu, 2)} Hz`],
      ['截止频率 ν_c', `${powerText(cutOff, 2)} Hz`],
    ],
    notes: [
      last && `最近记录：${last.Uc === null ? '不发生光电效应' : `遏止电压 ${fixed(last.Uc, 3)} V`}`,
      ['faint', '光强只改变饱和电流的高度；曲线与 U 轴的交点 −U_c 不随光强移动'],
    ],
  };
}
