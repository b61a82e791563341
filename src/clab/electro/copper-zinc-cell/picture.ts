/** Both metals in one beaker of acid, or each in its own solution with a salt bridge between them. */
import { electrode, flow, meter, wire } from '../../../bench/apparatus/circuit';
import { bubbles, grains } from '../../../bench/apparatus/contents';
import { beaker, liquid, tubing } from '../../../bench/apparatus/glassware';
import { clamp, fixed } from '../../../bench/numbers';
import { BLUE, COPPER, RED, ZINC } from '../../../bench/picture/palette';
import type { Pen, Point } from '../../../bench/picture/pen';
import type { Sheet } from '../../../bench/picture/sheet';
import { recordNote } from '../../record';
import { latest } from '../kit/picture';
import type { Conditions, Moment } from '../kit/reaction';
import { copperZincCell } from './model';

const [MIDDLE, WIRE, SURFACE, BOTTOM] = [200, 24, 152, 246];
const PLATE = { y: 80, w: 16, h: 150 };
const GLASS = { y: 118, h: BOTTOM - 118 };

function paint(pen: Pen, m: ReturnType<typeof copperZincCell>, strength: number, clock: number): void {
  const [zinc, copper] = m.hasBridge ? [100, 300] : [142, 258];
  const solution = (x: number, w: number, color?: string) => {
    const glass = { x, w, ...GLASS };
    beaker(pen, glass, () => liquid(pen, glass, SURFACE, color));
  };
  if (m.hasBridge) {
    solution(zinc, 130);
    solution(copper, 130, `rgba(58,132,205,${0.3 + 0.17 * m.c})`);
    tubing(
      pen,
      [
        [148, 190],
        [148, 102],
        [252, 102],
        [252, 190],
      ],
      '#EFE6CF',
      14,
    );
  } else solution(MIDDLE, 250);

  const circuit: Point[] = [
    [zinc, PLATE.y],
    [zinc, WIRE],
    [copper, WIRE],
    [copper, PLATE.y],
  ];
  wire(pen, circuit);
  flow(pen, circuit, clock);
  meter(pen, MIDDLE, WIRE, 'G', 0.5 + 0.5 * strength);
  electrode(pen, { x: zinc, ...PLATE }, m.isSanded ? ZINC : '#8E8E86');
  electrode(pen, { x: copper, ...PLATE }, COPPER);
  const wet = { x: copper - 12, y: SURFACE + 4, w: 24, h: 74 };
  if (m.hasBridge) grains(pen, wet, 120 * strength, '#8E3A1C');
  else bubbles(pen, { ...wet, x: copper - 20, w: 40 }, 8 + 14 * strength, clock);

  const [bold, centred] = [{ bold: true }, { align: 'center' } as const];
  pen.text(['Zn（负极）', 'Zn －'], zinc - 14, 96, { bold: true, align: 'right' });
  pen.text(['Cu（正极）', 'Cu ＋'], copper + 14, 96, bold);
  pen.text('e- →', (zinc + MIDDLE) / 2 - 8, WIRE - 13, { ...centred, color: RED });
  const [cation, anion, height] = m.hasBridge ? ['K+ →', '← Cl-', 120] : ['H+ →', '← SO42-', 176];
  pen.text(cation, MIDDLE, height, { ...centred, color: RED });
  pen.text(anion, MIDDLE, height + 22, { ...centred, color: BLUE });
  if (m.hasBridge) {
    pen.text(['盐桥（KCl）', '盐桥'], MIDDLE, 84, centred);
    pen.text('ZnSO4', zinc, BOTTOM + 12, centred);
    pen.text('CuSO4', copper, BOTTOM + 12, centred);
  } else {
    pen.text('H2↑', copper + 24, SURFACE + 16, bold);
    pen.text('稀硫酸', MIDDLE, BOTTOM - 12, centred);
  }
}

export function picture(p: Conditions, { rows, clock, electrodes }: Moment): Sheet {
  const m = copperZincCell(p);
  const measured = (key: string, unit: string, decimals: number) =>
    `${fixed(latest(rows, key), decimals)} ${unit}`;
  const current = latest(rows, 'current');
  const strength = current === null ? 0.35 : clamp(current / 60, 0.15, 1);
  return {
    title: `铜锌原电池（${m.hasBridge ? '盐桥双液' : '稀硫酸单液'}）`,
    lines: [m.hasBridge ? 'Zn + Cu2+ = Zn2+ + Cu' : 'Zn + 2H+ = Zn2+ + H2↑'],
    apparatus: { x: 20, y: 0, w: 360, h: 262, paint: pen => paint(pen, m, strength, clock) },
    readings: [
      ['电动势 E', measured('emf', 'V', 2)],
      ['电流 I', measured('current', 'mA', 1), RED],
      ['电量 Q', measured('q', 'C', 1)],
      ['溶解的锌', measured('znLoss', 'mg', 2)],
      m.hasBridge ? ['析出的铜', measured('cuGain', 'mg', 2), COPPER] : ['氢气', measured('h2', 'mL', 2)],
    ],
    notes: [
      ...electrodes,
      recordNote(rows, [
        ['q', 'Q/C'],
        ['znLoss', 'm(Zn)/mg'],
      ]),
    ],
  };
}
