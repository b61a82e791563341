/** The piece of sodium waits beside the beaker until the first observation drops it in. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import { beaker, inside } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { type Conditions, clamp } from '../../kit/conditions';
import { bubblesUp, flame, star } from '../../kit/effects';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { sodiumInWater } from './model';

const TABLE = 390;
const BEAKER = { x: 290, y: 190, w: 210, h: TABLE - 190 };
const SURFACE = 262;
const PINK = 'rgba(214,74,96,.5)';
const CLEAR = 'rgba(150,190,215,.42)';

export function drawSodiumInWater(
  g: ChemistryPen,
  p: Conditions,
  state: BenchLiveState<ObservationRow>,
): void {
  const { mass, temp, drops, burns, vigour } = sodiumInWater(p);
  const isIn = state.rows.length > 0;

  function waiting(caption: Caption): void {
    const size = Math.cbrt(mass / 0.6);
    const [w, h] = [70 * size, 46 * size];
    g.rect(112, TABLE - 4, 116, 3, 'rgba(255,255,255,.95)', true);
    g.rect(112, TABLE - 4, 116, 3, faded(0.4));
    g.rect(170 - w / 2, TABLE - 4 - h, w, h, 'rgba(176,176,180,1)', true);
    g.rect(170 - w / 2, TABLE - 4 - h, w, h);
    caption('钠块（滤纸吸干煤油）', 170, TABLE + 20, { align: 'center' });
    const { c } = g;
    c.save();
    c.strokeStyle = faded(0.55);
    c.lineWidth = 1.4;
    c.setLineDash([5, 4]);
    c.beginPath();
    c.moveTo(170, TABLE - 14 - h);
    c.bezierCurveTo(180, 160, 395, 90, 395, 215);
    c.stroke();
    c.restore();
    g.arrow(395, 215, 395, 240, faded(0.55));
    caption('把钠投入水中', 268, 148, { align: 'center' });
  }

  function reacting(caption: Caption): void {
    const r = 10 + 16 * clamp(mass / 0.6, 0.15, 1);
    const reach = clamp(20 + 90 * vigour, 24, 63 - r); // the sound's word stays inside the beaker
    const x = BEAKER.x + BEAKER.w / 2 + reach * Math.sin(2 * Math.PI * state.phase);
    const y = SURFACE + 0.35 * r;
    // the gas forms on the sodium, not in the water below
    const band = { x0: x - 1.5 * r, x1: x + 1.5 * r, top: SURFACE + 2, bottom: y + 1.7 * r };
    bubblesUp(
      g,
      7 + 100 * mass,
      band,
      Math.round(10 + 30 * clamp(mass / 0.6, 0.1, 1)),
      (state.phase * 4) % 1,
    );
    if (burns) {
      star(g, [x, y - r - 18], 9, 30, 10, 'rgba(250,214,90,.7)', state.phase);
      flame(g, x, y - r + 3, 44, 26, 'rgba(246,190,50,.9)', 'rgba(255,248,214,.95)');
    }
    g.circle(x, y, r, 'rgba(228,228,232,1)', true);
    g.circle(x, y, r, 'rgba(90,90,96,.9)', false, 1.4);
    g.circle(x - 0.3 * r, y - 0.35 * r, 0.32 * r, 'rgba(255,255,255,.95)', true);
    for (const side of [-1, 1]) {
      const from = x + side * (r + 7);
      g.line(from, SURFACE - 5, from + side * 10, SURFACE - 12, faded(0.5), 1.2);
      g.line(from + side * 3, SURFACE - 2, from + side * 15, SURFACE - 5, faded(0.4), 1.2);
    }
    caption('嘶嘶', x + r + 6, SURFACE - 20);
    caption('熔成小球，浮在水面游动', 276, SURFACE + 4, { align: 'right' });
  }

  drawSheet(g, {
    title: '钠与水反应',
    equation: '2Na + 2H2O = 2NaOH + H2↑',
    conditions: `水温 ${fx(temp, 0)} ℃ · 钠块 ${fx(mass)} g · 酚酞 ${fx(drops, 0)} 滴`,
    notes: [
      ['heading', '现象 → 原因'],
      '浮：密度比水小',
      '熔：熔点 97.8 ℃ + 放热',
      '游 / 响：H₂ 推动小球',
      drops > 0 ? ['red', '红：生成 NaOH（碱性）'] : ['faint', '（未滴酚酞，看不到红）'],
      ['strong', '结论：钠要保存在煤油中'],
      '活泼金属着火用干燥沙土，不能用水',
    ],
    frame: { x: 90, y: 130, w: 430, h: 285 },
    apparatus(caption) {
      const cavity = beaker(g, BEAKER.x, BEAKER.y, BEAKER.w, BEAKER.h);
      inside(g, cavity, () =>
        g.liquid(BEAKER.x, SURFACE, BEAKER.w, TABLE - SURFACE, isIn && drops > 0 ? PINK : CLEAR),
      );
      g.line(96, TABLE, 514, TABLE, faded(0.45), 2);
      if (isIn) reacting(caption);
      else waiting(caption);
    },
  });
}
