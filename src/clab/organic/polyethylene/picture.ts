/*
 * Draws a pressure vessel in which ethylene turns into solid polymer, joined by a pipe to a gauge.
 * Conversion governs both halves of the vessel: the heap rises while the molecules above it become
 * fewer. The gauge shows the pressure at the start and at the end on one shared scale, chosen from
 * the starting pressure. The molecules drift with the clock; everything else depends on the
 * conditions alone.
 */
import { roundedRectangle } from '../../../kit/rounded-rectangle';
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { poly } from '../../kit/effects';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { pipe } from '../kit/glassware';
import { polymerisation } from './model';

const VESSEL = { x: 50, y: 110, w: 180, h: 190 };
const GAUGE = { x: 340, y: 130, r: 58 };
/** full scales of pressure gauges, MPa */
const SCALES = [1.6, 4, 10, 40, 100, 400];
/**
 * Shared by the needle for the final pressure and its caption, which ties the two together.
 */
const RED = 'rgba(178,46,40,1)';

/** Three quarters of a turn, from lower left to lower right. */
const angleOf = (share: number): number => Math.PI * (0.75 + 1.5 * share);

export function drawPolymerisation(g: ChemistryPen, p: Conditions, clock: number): void {
  const { isLowPressure, press, pressAfter, temp, conversion, density } = polymerisation(p);
  // The first scale that holds the starting pressure, so the list must stay in ascending order: 1
  // MPa reads on 1.6, 150 MPa on 400. Anything higher falls back to 400.
  const full = SCALES.find(scale => press <= scale) ?? 400;
  const { x, y, w, h } = VESSEL;

  function vessel(): void {
    const { c } = g;
    const outline = () => {
      c.beginPath();
      roundedRectangle(c, x, y, w, h, 34);
    };
    c.save();
    outline();
    c.fillStyle = 'rgba(196,214,226,.45)';
    c.fill();
    // This inner save holds the clip alone. It is undone before the wall is stroked, or the outer
    // half of the 5 wide line would be cut off.
    c.save();
    c.clip();
    // Highest point of the heap, from 288 without conversion up to 196 when it is complete.
    const top = y + h - 12 - 92 * conversion;
    poly(
      g,
      [
        [x, top + 14],
        [x + w * 0.3, top],
        [x + w * 0.62, top + 5],
        [x + w, top + 16],
        [x + w, y + h],
        [x, y + h],
      ],
      'rgba(252,251,246,1)',
    );
    // These three lines trace the upper edge of the heap and repeat its points, so both have to be
    // changed together.
    g.line(x, top + 14, x + w * 0.3, top, faded(0.35), 1);
    g.line(x + w * 0.3, top, x + w * 0.62, top + 5, faded(0.35), 1);
    g.line(x + w * 0.62, top + 5, x + w, top + 16, faded(0.35), 1);
    // The same numbers come back in every frame, so only the sine moves a molecule. Each takes
    // four of them: speed, phase, x and y.
    const next = seeded(17);
    // 52 molecules at the start, 30 at half conversion, 8 at the end.
    for (let i = 0; i < 8 + 44 * (1 - conversion); i++) {
      const drift = 5 * Math.sin(clock * (1 + next()) + 6 * next());
      // The margin of 16 exceeds the drift of 5, which keeps molecules off the walls. The lowest
      // position is 10 above the heap's peak.
      const [mx, my] = [x + 16 + (w - 32) * next() + drift, y + 14 + (top - y - 24) * next()];
      for (const side of [-2.6, 2.6]) g.circle(mx + side, my, 2.5, 'rgba(70,104,134,.8)', true);
    }
    c.restore();
    // The path has to be traced again: restore brings back styles and clip, but not the path,
    // which the drawing in between has replaced.
    outline();
    c.strokeStyle = g.ink;
    c.lineWidth = 5;
    c.stroke();
    c.restore();
  }

  // The share isn't clamped, so `value` has to lie between 0 and `full`. 1 MPa on the 1.6 scale is
  // a share of 0.625, a little right of upright.
  function needle(value: number, color: string, width: number): void {
    const angle = angleOf(value / full);
    const reach = GAUGE.r - 16;
    g.line(
      GAUGE.x,
      GAUGE.y,
      GAUGE.x + reach * Math.cos(angle),
      GAUGE.y + reach * Math.sin(angle),
      color,
      width,
    );
  }

  function gauge(): void {
    g.circle(GAUGE.x, GAUGE.y, GAUGE.r, 'rgba(255,255,252,1)', true);
    g.circle(GAUGE.x, GAUGE.y, GAUGE.r, g.ink, false, 2.4);
    for (let mark = 0; mark <= 8; mark++) {
      const [cos, sin] = [Math.cos(angleOf(mark / 8)), Math.sin(angleOf(mark / 8))];
      // Marks 0, 4 and 8 are longer: both ends of the scale and its middle, which points straight
      // up.
      const from = GAUGE.r - (mark % 4 ? 9 : 13);
      g.line(
        GAUGE.x + from * cos,
        GAUGE.y + from * sin,
        GAUGE.x + (GAUGE.r - 4) * cos,
        GAUGE.y + (GAUGE.r - 4) * sin,
      );
    }
    // The starting pressure lies pale beneath the red needle; the hub then covers the ends of
    // both.
    needle(press, faded(0.35), 2);
    needle(pressAfter, RED, 2.6);
    g.circle(GAUGE.x, GAUGE.y, 4, g.ink, true);
  }

  drawSheet(g, {
    title: '乙烯的加聚反应',
    equation: 'nCH2=CH2 —催化剂→ [-CH2—CH2-]n',
    conditions: `${isLowPressure ? '齐格勒-纳塔催化剂' : '过氧化物引发'} · ${fx(temp, 0)} ℃ · ${fx(press, 1)} MPa`,
    notes: [
      ['heading', `${isLowPressure ? '高密度聚乙烯 HDPE' : '低密度聚乙烯 LDPE'}`],
      `转化率约 ${fx(100 * conversion, 0)}%，密度约 ${fx(density, 3)} g/cm³`,
      isLowPressure ? '支链少，较硬' : '支链多，较软',
      ['strong', '气体分子连成长链，压强下降'],
      '低压法 60~75 ℃、0.5~1 MPa；高压法 200~300 ℃、100~300 MPa',
    ],
    frame: { x: 20, y: 50, w: 420, h: 275 },
    apparatus(caption) {
      // The pipe comes first, so that vessel and gauge are painted over its ends.
      pipe(g, [
        [x + w / 2, y],
        [x + w / 2, 80],
        [250, 80],
        [250, GAUGE.y],
        [GAUGE.x - GAUGE.r, GAUGE.y],
      ]);
      vessel();
      gauge();
      caption('乙烯', x + w / 2 - 14, y - 12, { align: 'right' });
      caption('聚乙烯（白色固体）', x + w / 2, y + h - 12, { align: 'center' });
      caption(`满刻度 ${full} MPa`, GAUGE.x, 214, { align: 'center' });
      caption(`开始 ${fx(press, 1)} MPa`, GAUGE.x, 240, { align: 'center' });
      caption(`结束约 ${fx(pressAfter, 1)} MPa`, GAUGE.x, 266, { align: 'center', bold: true, color: RED });
    },
  });
}
