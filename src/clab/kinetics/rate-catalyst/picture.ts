/** Ten seconds of the reaction in real time: bubbles, a splint in the gas, and the oxygen collected so far. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import { inside, tube, tubeCavity, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { type Conditions, clamp } from '../../kit/conditions';
import { bubblesUp, flame, particles, poly } from '../../kit/effects';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { fixed } from '../kit/numbers';
import { CATS, decomposition } from './model';

/**
 * Draws a decomposing H2O2 solution whose oxygen passes through a delivery tube into a cylinder,
 * with a splint test and a bar chart of the catalysts beside it. `decomposition` gives the rate
 * and the limit; the live `phase` turns them into elapsed time and collected volume, which the
 * painters read from the enclosing function. This constant is the span in seconds that one run of
 * `phase` covers. The recorded rows affect only the heading note, not the apparatus.
 */
export const SHOWN = 10; // s

/**
 * Keyed by the catalyst objects themselves, so a lookup needs the same object that `CATS` holds; a
 * copy would fall back to the pale colour.
 */
const SOLUTIONS = new Map([
  [CATS.fecl3, 'rgba(214,160,70,.55)'],
  [CATS.cuso4, 'rgba(80,140,210,.5)'],
]);
const TUBE = { x: 90, y: 96, w: 56, h: 190 };
const CYLINDER = { x: 250, y: 70, w: 54, h: 200 };
const BARS = { x: 496, y: 84, pitch: 42, length: 110 };
const SPLINT = { x: 474, y: 290 };

export function drawDecomposition(
  g: ChemistryPen,
  p: Conditions,
  { t, phase, rows }: BenchLiveState<ObservationRow>,
): void {
  const { amount, percent, temp, catalyst, isCatalysed, isLively, rateOf, vO2, total } = decomposition(p);
  // Before the clock runs, the picture shows the state at the end, 10 s; while it runs, a phase of
  // 0.25 means 2.5 s.
  const elapsed = t ? phase * SHOWN : SHOWN;
  // Gas stops at what the peroxide can yield: 5 mL/s for 10 s would be 50 mL, but a total of 30 mL
  // holds it at 30.
  const oxygen = Math.min(vO2 * elapsed, total);
  const size = total <= 50 ? 50 : 250; // mL, of the cylinder

  function paintTube(): void {
    const { x, y, w, h } = TUBE;
    const surface = y + 80;
    inside(g, tubeCavity(x, y, w, h), () => {
      const color = (isCatalysed && SOLUTIONS.get(catalyst)) || 'rgba(205,224,234,.6)';
      g.liquid(x - w / 2, surface, w, h, color);
      if (isCatalysed && catalyst === CATS.mno2)
        particles(g, 7, [x, y + h - 18], [w / 2, 16], Math.round(60 + 180 * amount), 'rgba(50,46,42,.95)');
      const band = { x0: x - w / 2 + 3, x1: x + w / 2 - 3, top: surface, bottom: y + h - 8 };
      // The square root keeps slow and fast reactions distinguishable: 4 mL/s gives 40 bubbles,
      // and from 12.25 mL/s the count stays at 70. At least one bubble is drawn. They rise three
      // times in one run of `phase`.
      bubblesUp(g, 5, band, Math.round(clamp(20 * Math.sqrt(vO2), 1, 70)), (3 * phase) % 1);
    });
    tube(g, x, y, w, h);
    poly(
      g,
      [
        [x - w / 2 - 4, y - 10],
        [x + w / 2 + 4, y - 10],
        [x + w / 2 - 2, y + 16],
        [x - w / 2 + 2, y + 16],
      ],
      'rgba(128,100,84,1)',
    );
  }

  /** from the stopper under the water and into the cylinder */
  function paintDeliveryTube(): void {
    const [from, down, up, top, under] = [TUBE.x, CYLINDER.x - 20, CYLINDER.x + 14, 44, CYLINDER.y + 213];
    // Two strokes 5.2 px apart form the pipe walls. The falling leg takes `-d` so that a wall that
    // is inner at the first bend does not cross the other one.
    for (const d of [-2.6, 2.6])
      vessel(
        g,
        [
          [from + d, TUBE.y + 26],
          [from + d, top + d],
          [down - d, top + d],
          [down - d, under + d],
          [up + d, under + d],
          [up + d, under - 24],
        ],
        1.3,
      );
  }

  function paintSplint(caption: Caption): void {
    const { x, y } = SPLINT;
    g.line(x, y, x + 52, y + 14, '#8a6a3a', 4);
    if (isLively) flame(g, x, y + 4, 28, 14);
    else g.circle(x, y, 3, 'rgba(200,90,50,.9)', true);
    caption(isLively ? '木条复燃' : '木条不复燃', x + 66, y + 14);
  }

  /** upside down in water: the gas gathers at its top */
  function paintCylinder(caption: Caption): void {
    const { x, y, w, h } = CYLINDER;
    // The scale covers the height less its last 20 px: 25 mL in the 50 mL cylinder puts the water
    // level at 70 + 180 × 0.5 = 160. With no gas the water reaches the closed top.
    const level = y + (h - 20) * (oxygen / size);
    g.rect(x - 34, y + h - 26, w + 68, 50, 'rgba(150,196,230,.5)', true);
    g.rect(x, level, w, y + h - level, 'rgba(150,196,230,.6)', true);
    g.line(x, level, x + w, level, 'rgba(60,110,150,.8)', 1.4);
    // Ten marks counted downwards from the closed end, the fifth and tenth longer; one step is 5
    // mL or 25 mL, depending on the cylinder.
    for (let i = 1; i <= 10; i++) {
      const mark = y + ((h - 20) * i) / 10;
      g.line(x + w - (i % 5 ? 8 : 15), mark, x + w, mark, faded(0.5), 1);
    }
    vessel(g, [
      [x, y + h],
      [x, y],
      [x + w, y],
      [x + w, y + h],
    ]);
    vessel(g, [
      [x - 34, y + h - 40],
      [x - 34, y + h + 24],
      [x + w + 34, y + h + 24],
      [x + w + 34, y + h - 40],
    ]);
    caption(`${fixed(elapsed, 1)} s 收集 ${fixed(oxygen, 1)} mL`, x + w / 2, y + h + 46, {
      ...{ align: 'center', bold: true },
    });
    caption(`${size} mL 量筒`, x + w + 8, y + 132);
  }

  function paintBars(caption: Caption): void {
    const { x, y, pitch, length } = BARS;
    // The MnO2 rate under the present conditions sets the full bar length, so bars compare
    // catalysts with one another, not one setting with the next.
    const most = rateOf(CATS.mno2!);
    caption('同样条件下的产气速率（mL/s）', x + 50, y - 26, { align: 'center' });
    // `Object.values` returns a new array, so sorting it in place leaves the order of `CATS`
    // alone.
    Object.values(CATS)
      .sort((a, b) => b.k - a.k)
      .forEach((one, i) => {
        const top = y + i * pitch;
        const v = rateOf(one);
        const color = one === catalyst ? 'rgba(170,50,40,.9)' : 'rgba(120,140,160,.6)';
        // At least 1 px, so that a very slow reaction still shows a bar.
        g.rect(x, top, Math.max(1, (length * v) / most), 16, color, true);
        caption(one === CATS.none ? '不加' : one.short.replace(' 溶液', ''), x - 8, top + 13, {
          align: 'right',
        });
        caption(fixed(v, v < 0.1 ? 3 : 2), x + (length * v) / most + 8, top + 13);
      });
  }

  const last = rows.at(-1)?.measures;
  // A `t20` that is not a number is reported as 20 mL not having been reached.
  const time = typeof last?.t20 === 'number' ? `${fixed(last.t20, 1)} s 收满 20 mL` : '没有收满 20 mL';
  drawSheet(g, {
    title: '催化剂对 H₂O₂ 分解速率的影响',
    equation: '2H2O2 = 2H2O + O2↑',
    conditions: `${catalyst.name}${catalyst === CATS.none ? '' : ` ${fx(amount)} g`} · H₂O₂ ${fx(percent)}% · ${fx(temp)} ℃`,
    notes: [
      ['heading', last ? `上次观察：${time}` : `产气速率约 ${fixed(vO2, vO2 < 0.1 ? 3 : 2)} mL/s`],
      isLively ? '带火星的木条复燃：气体是 O₂' : '带火星的木条不复燃：O₂ 太少',
      ['strong', '催化剂降低活化能，自身质量、化学性质不变'],
      '同一催化剂：v 与 H₂O₂ 浓度成正比',
      ['faint', `2 mL 溶液最多放出 ${fixed(total, 1)} mL O₂（标准状况）`],
    ],
    frame: { x: 20, y: 36, w: 646, h: 290 },
    apparatus(caption) {
      paintTube();
      caption(isCatalysed ? `加入 ${catalyst.short}` : '不加催化剂', TUBE.x, 312, {
        ...{ align: 'center', bold: true },
      });
      paintCylinder(caption);
      // Comes after the cylinder, whose translucent water would otherwise tint the pipe.
      paintDeliveryTube();
      paintBars(caption);
      paintSplint(caption);
    },
  });
}
