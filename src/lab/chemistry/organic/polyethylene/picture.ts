/** Gas becomes a solid in a closed vessel, and its pressure falls. */
import { roundedRectangle } from '../../../../kit/rounded-rectangle';
import { tubing } from '../../../apparatus/glassware';
import { partText, short } from '../../../numbers';
import { faded, RED, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { seeded } from '../../../random';
import type { Look } from '../../lesson';
import { polymerisation } from './model';

const VESSEL = { x: 20, y: 62, w: 180, h: 196 };
const GAUGE = { x: 312, y: 84, r: 58 };
/** full scales of pressure gauges, MPa */
const SCALES = [1.6, 4, 10, 40, 100, 400];

type Reactor = ReturnType<typeof polymerisation>;

/** Heaped polymer below, molecules of gas above it. */
function contents(pen: Pen, { conversion, isTooHot }: Reactor, t: number): void {
  const { x, y, w, h } = VESSEL;
  const top = y + h - 14 - 92 * conversion;
  const heap: Point[] = [
    [x, top + 14],
    [x + 0.3 * w, top],
    [x + 0.62 * w, top + 5],
    [x + w, top + 16],
  ];
  pen.path([...heap, [x + w, y + h], [x, y + h]], { fill: isTooHot ? '#EFE2B4' : WHITE, stroke: null });
  pen.path(heap, { stroke: faded(0.45) });
  const next = seeded(17);
  for (let i = 0; i < 8 + 44 * (1 - conversion); i++) {
    const drift = 5 * Math.sin(t * (1 + next()) + 6 * next());
    const [mx, my] = [x + 16 + (w - 32) * next() + drift, y + 14 + (top - y - 24) * next()];
    for (const side of [-2.6, 2.6])
      pen.circle(mx + side, my, 2.5, { fill: 'rgba(70,104,134,.8)', stroke: null });
  }
}

/** Three quarters of a turn, from lower left to lower right. */
function gauge(pen: Pen, full: number, before: number, now: number): void {
  const { x, y, r } = GAUGE;
  const at = (value: number, reach: number): Point => {
    const angle = Math.PI * (0.75 + (1.5 * value) / full);
    return [x + reach * Math.cos(angle), y + reach * Math.sin(angle)];
  };
  pen.circle(x, y, r, { fill: WHITE, width: 2.2 });
  for (let mark = 0; mark <= 8; mark++) {
    const value = (full * mark) / 8;
    pen.path([at(value, r - (mark % 4 ? 9 : 13)), at(value, r - 4)], { width: 1 });
    if (mark % 4 === 0) pen.text(short(value, 1), ...at(value, r - 22), { align: 'center', size: 10 });
  }
  pen.path([[x, y], at(before, r - 16)], { stroke: faded(0.35), width: 2 });
  pen.path([[x, y], at(now, r - 16)], { stroke: RED, width: 2.6 });
  pen.circle(x, y, 4, { fill: faded(1) });
}

function paint(pen: Pen, reactor: Reactor, t: number): void {
  const { press, pressAfter, left, isTooHot } = reactor;
  const { x, y, w, h } = VESSEL;
  const middle = x + w / 2;
  tubing(pen, [
    [middle, y],
    [middle, 30],
    [226, 30],
    [226, GAUGE.y],
    [GAUGE.x - GAUGE.r, GAUGE.y],
  ]);
  const outline = () => roundedRectangle(pen.c, x, y, w, h, 34);
  pen.shape(outline, { fill: 'rgba(196,214,226,.45)', stroke: null });
  pen.inside(outline, () => contents(pen, reactor, t));
  pen.shape(outline, { width: 5 });
  gauge(pen, SCALES.find(scale => press <= scale)!, press, pressAfter);

  const centred = { align: 'center' } as const;
  pen.text('乙烯', middle - 12, y - 16, { align: 'right' });
  pen.text([isTooHot ? '聚乙烯（发黄）' : '聚乙烯（白色固体）', '聚乙烯'], middle, y + h + 16, centred);
  pen.text('MPa', GAUGE.x, GAUGE.y + 32, { ...centred, size: 10 });
  pen.text(`开始 ${short(press, 1)} MPa`, GAUGE.x, 166, centred);
  pen.text(`结束约 ${left} MPa`, GAUGE.x, 188, { ...centred, bold: true, color: RED });
}

export function picture({ p, t, equation }: Look): Sheet {
  const reactor = polymerisation(p);
  const { isLowPressure, press, temp, conversion, density, isTooHot } = reactor;
  return {
    title: '乙烯加聚（加聚反应）',
    lines: [
      equation,
      `${isLowPressure ? '齐格勒-纳塔催化剂' : '过氧化物引发'} · ${short(temp, 0)} ℃ · ${short(press, 1)} MPa`,
    ],
    apparatus: { x: 14, y: 16, w: 372, h: 268, paint: pen => paint(pen, reactor, t) },
    readings: [
      ['产物', isLowPressure ? 'HDPE（低压法）' : 'LDPE（高压法）'],
      ['转化率', partText(conversion)],
      ['密度', `约 ${short(density, 3)} g/cm³`],
    ],
    notes: [
      ['strong', '气体分子连成长链，压强下降'],
      isTooHot ? '温度过高：产物发软、发黄' : isLowPressure ? '支链少，较硬' : '支链多，较软',
      [
        'faint',
        `条件：${isLowPressure ? 'TiCl4-Al(C2H5)3、60~75 ℃、0.5~1 MPa' : '过氧化物引发、200~300 ℃、100~300 MPa'}`,
      ],
    ],
  };
}
