import { clamp, fixed } from '../../../numbers';
import { INK, IRON, RED, STEEL, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { scattered } from '../../../random';
import type { Look } from '../../lesson';
import { PARAMS, PRESSURE_ERROR, pressure, type Row, type Setup, VOLUME_ERROR } from './model';
import { shownVolume } from './piston';

/** the inside of the barrel, from 0 to 20 mL */
const BARREL = { x: 56, y: 26, length: 140, height: 36 };
const MIDDLE = BARREL.y + BARREL.height / 2;
const ROD = 150;
const SENSOR = { x: 6, y: 120, w: 152, h: 84 };
/** kPa, full scale of the dial */
const DIAL = 600;
const MOLECULES = 34;
const HOSE: readonly Point[] = [
  [44, MIDDLE],
  [26, MIDDLE],
  [18, MIDDLE + 4],
  [14, MIDDLE + 14],
  [14, SENSOR.y],
];

function paintGas(pen: Pen, piston: number, t: number): void {
  const { x, y, height } = BARREL;
  pen.box(x, y, piston - x, height, { fill: 'rgba(90,150,200,.24)', stroke: null });
  for (let i = 0; i < MOLECULES; i++) {
    const across = x + 3 + (piston - x - 6) * scattered(1.7 * i) + 2.2 * Math.sin(2.1 * t + i);
    const down = y + 5 + (height - 10) * scattered(3.3 * i) + 2.2 * Math.cos(1.7 * t + 1.3 * i);
    pen.circle(clamp(across, x + 2, piston - 2), down, 1.6, { fill: '#2F6FA5', stroke: null });
  }
}

function paintSyringe(pen: Pen, V: number, t: number): void {
  const { x, y, length, height } = BARREL;
  const at = (mL: number) => x + (mL / PARAMS.V.max) * length;
  const piston = at(V);
  const bottom = y + height;
  pen.box(x + length - 16, MIDDLE, 6, 154, { fill: STEEL });
  pen.box(x + length - 30, MIDDLE + 153, 62, 7, { fill: IRON });
  pen.box(x, y, length + 8, height, { fill: WHITE, stroke: null });
  paintGas(pen, piston, t);
  pen.box(piston + 7, MIDDLE - 4, ROD, 8, { fill: STEEL });
  pen.box(piston + 7 + ROD, MIDDLE - 15, 5, 30, { fill: STEEL });
  pen.box(piston, y + 1, 7, height - 2, { fill: IRON });
  pen.path(
    [
      [x + length + 8, y],
      [x, y],
      [x, MIDDLE - 4],
      [44, MIDDLE - 4],
    ],
    { width: 1.8 },
  );
  pen.path(
    [
      [x + length + 8, bottom],
      [x, bottom],
      [x, MIDDLE + 4],
      [44, MIDDLE + 4],
    ],
    { width: 1.8 },
  );
  pen.line(x + length + 8, y - 8, x + length + 8, y, { width: 2.4 });
  pen.line(x + length + 8, bottom, x + length + 8, bottom + 8, { width: 2.4 });
  for (let mL = 0; mL <= PARAMS.V.max; mL++) {
    pen.line(at(mL), bottom, at(mL), bottom + (mL % 5 ? 4 : 8), { width: mL % 5 ? 0.7 : 1.1 });
    if (mL % 5 === 0) pen.text(String(mL), at(mL), bottom + 16, { align: 'center' });
  }
  pen.text('注射器（mL）', x + length / 2 - 8, bottom + 29, { align: 'center' });
  // beside the rim of the barrel
  pen.text('活塞', Math.min(piston + 4, x + length - 12), y - 10, { align: 'center', bold: true });
}

function paintHose(pen: Pen, dead: number): void {
  pen.path(HOSE, { width: 8, stroke: IRON });
  pen.path(HOSE, { width: 5, stroke: dead ? `rgba(225,90,70,${0.4 + 0.7 * dead})` : '#E8E4DA' });
  if (dead) pen.text(`死体积 ${fixed(dead, 1)} mL`, 22, SENSOR.y - 9, { bold: true, color: RED });
  else pen.text('软管', 22, SENSOR.y - 9);
}

function paintSensor(pen: Pen, p: number, tremor: number): void {
  const { x, y, w, h } = SENSOR;
  pen.box(x, y, w, h, { fill: '#E9E5DB' });
  pen.box(x + 12, y + 22, 62, 24, { fill: '#22302A' });
  pen.text(fixed(p, 1), x + 43, y + 34.5, {
    size: 17,
    bold: true,
    align: 'center',
    color: '#B8F0C2',
    isOnDark: true,
  });
  pen.text('kPa', x + 43, y + 57, { align: 'center' });
  const [cx, cy, r] = [x + w - 36, y + 35, 26];
  const angleOf = (share: number) => Math.PI * (0.82 + 1.36 * share);
  pen.circle(cx, cy, r + 3, { fill: WHITE });
  for (let i = 0; i <= 8; i++) {
    const [cos, sin] = [Math.cos(angleOf(i / 8)), Math.sin(angleOf(i / 8))];
    pen.line(cx + (r - 5) * cos, cy + (r - 5) * sin, cx + r * cos, cy + r * sin, { width: 1 });
  }
  const needle = angleOf(clamp(p / DIAL, 0, 1)) + tremor;
  pen.line(cx, cy, cx + (r - 6) * Math.cos(needle), cy + (r - 6) * Math.sin(needle), {
    stroke: RED,
    width: 1.8,
  });
  pen.circle(cx, cy, 2.4, { fill: INK });
  pen.text(`0～${DIAL} kPa`, cx, y + h - 9, { align: 'center' });
  pen.text('压强传感器', x + w / 2, y + h + 11, { align: 'center' });
}

/** 10 to 40 ℃ */
function paintThermometer(pen: Pen, T: number): void {
  const [x, top, bottom] = [290, 104, 184];
  const height = ((T - 10) / 30) * (bottom - top - 8);
  pen.box(x - 4.5, top, 9, bottom - top, { fill: WHITE });
  pen.circle(x, bottom + 4, 7, { fill: RED });
  pen.box(x - 2, bottom - height, 4, height + 2, { fill: RED, stroke: null });
  for (let mark = 10; mark <= 40; mark += 5) {
    const y = bottom - ((mark - 10) / 30) * (bottom - top - 8);
    pen.line(x + 4.5, y, x + (mark % 10 ? 8 : 11), y, { width: 0.8 });
    if (mark % 10 === 0) pen.text(String(mark), x + 14, y);
  }
  pen.text(`${fixed(T, 1)}℃`, x, top - 11, { align: 'center', bold: true });
}

function paint(pen: Pen, set: Setup, V: number, p: number, t: number): void {
  paintSyringe(pen, V, t);
  paintHose(pen, set.dead);
  paintSensor(pen, p, set.fluc > 0 ? 0.012 * Math.sin(5 * t) : 0);
  paintThermometer(pen, set.T);
}

export function picture({ p: set, rows, now, isRecorded, t, running }: Look<typeof PARAMS, Row>): Sheet {
  const V = isRecorded ? now.V : shownVolume(set.V, running);
  const p = isRecorded ? now.p : pressure(V, set.T, set.dead);
  const last = rows.at(-1);
  const errors = `±${fixed(VOLUME_ERROR * set.readErr, 2)} mL / ${fixed(100 * PRESSURE_ERROR * set.readErr, 2)}%`;
  return {
    lines: ['玻意耳定律 pV = C：温度与质量不变时，p 与 1/V 成正比'],
    apparatus: { x: 0, y: 0, w: 372, h: 221, paint: pen => paint(pen, set, V, p, t) },
    readings: [
      ['压强 p', `${fixed(p, 1)} kPa`, RED],
      ['体积 V', `${fixed(V, 1)} mL`],
      ['pV', `${fixed(p * V, 1)} kPa·mL`],
      ['1/V', `${fixed(1 / V, 4)} mL⁻¹`],
      last && !isRecorded && ['最近读数', `p = ${fixed(last.p, 1)} kPa，pV = ${fixed(last.pV, 1)}`],
      ['读数误差', errors],
    ],
  };
}
