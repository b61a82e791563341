import type { ChemistryPen } from '../../contract';
import { spiritLamp, vessel } from '../../kit/apparatus';
import { type Conditions, clamp } from '../../kit/conditions';
import { poly } from '../../kit/effects';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import {
  bubbling,
  filled,
  pipe,
  type RoundFlask,
  roundFlask,
  stopper,
  type TestTube,
  testTube,
  thermometer,
} from '../kit/glassware';
import { ethanolInAcid } from './model';

const FLASK: RoundFlask = { x: 95, y: 210, r: 58, neck: { w: 42, h: 42 } };
const MOUTH = FLASK.y - FLASK.r - FLASK.neck.h;
const SURFACE = 206;
const WASH = { x: 238, y: 190, w: 64, h: 112 };
const TUBE: TestTube = { x: 400, y: 176, w: 52, h: 130 };

/** yellowish when clear, brown-black when charred */
const acidColor = (charred: number): string => {
  const part = (from: number, to: number) => Math.round(from + (to - from) * charred);
  return `rgba(${part(226, 40)},${part(206, 32)},${part(130, 26)},${0.5 + 0.4 * charred})`;
};

export function drawEthanolInAcid(g: ChemistryPen, p: Conditions, clock: number): void {
  const { temp, acid, isFast, isEthylene, isTooCold, charring, gas } = ethanolInAcid(p);
  /** little of it while the liquid is only warm enough for ether */
  const charred = isEthylene ? clamp(charring, 0, 1) : 0.35 * charring;
  const boiling = Math.round(4 + 16 * gas);

  function flask(): void {
    roundFlask(g, FLASK, () => {
      g.rect(30, SURFACE, 130, 80, acidColor(charred), true);
      g.line(30, SURFACE, 160, SURFACE, 'rgba(38,34,28,.5)', 1.2);
      for (const dx of [-18, 0, 16])
        poly(
          g,
          [
            [FLASK.x + dx - 6, 262],
            [FLASK.x + dx + 7, 264],
            [FLASK.x + dx, 254],
          ],
          'rgba(236,232,222,1)',
        );
      bubbling(g, 47, [FLASK.x, SURFACE + 3], [84, 44], boiling, clock);
    });
    stopper(g, FLASK.x, MOUTH, FLASK.neck.w);
    thermometer(g, FLASK.x - 9, 62, 234);
    spiritLamp(g, FLASK.x, 306, isFast ? 38 : 26);
  }

  function washBottle(): void {
    const { x, y, w, h } = WASH;
    g.liquid(x - w / 2, y + 46, w, h - 46, 'rgba(150,196,222,.45)');
    vessel(g, [
      [x - 24, y],
      [x - 24, y + 10],
      [x - w / 2, y + 22],
      [x - w / 2, y + h],
      [x + w / 2, y + h],
      [x + w / 2, y + 22],
      [x + 24, y + 10],
      [x + 24, y],
    ]);
    stopper(g, x, y, 48);
    pipe(g, [
      [FLASK.x + 10, MOUTH + 20],
      [FLASK.x + 10, 84],
      [x - 12, 84],
      [x - 12, y + h - 14],
    ]);
    pipe(g, [
      [x + 12, y + 26],
      [x + 12, 130],
      [TUBE.x, 130],
      [TUBE.x, TUBE.y + 100],
    ]);
    bubbling(g, 53, [x - 12, y + 50], [22, h - 66], Math.ceil(boiling / 3), clock);
  }

  drawSheet(g, {
    title: isEthylene ? '乙醇的消去反应' : '乙醇的分子间脱水',
    equation: isEthylene
      ? 'CH3CH2OH —浓硫酸，170 ℃→ CH2=CH2↑ + H2O'
      : '2CH3CH2OH —浓硫酸，140 ℃→ CH3CH2OCH2CH3 + H2O',
    conditions: `V(乙醇) : V(浓硫酸) = 1 : ${fx(acid)} · ${isFast ? '迅速升温' : '缓慢升温'}`,
    notes: [
      ['heading', isEthylene ? '主要产物：乙烯' : isTooCold ? '温度太低，几乎不脱水' : '主要产物：乙醚'],
      isEthylene ? '溴的四氯化碳溶液褪色' : '溴的四氯化碳溶液不褪色',
      isTooCold
        ? '反应液几乎没有变化'
        : charred > 0.55
          ? '反应液变黑：乙醇炭化，并产生 SO2'
          : '反应液变黄：轻度炭化',
      ['strong', '先用 NaOH 溶液除去 SO2，再检验乙烯'],
      '迅速越过 140 ℃，少生成乙醚',
    ],
    frame: { x: 14, y: 42, w: 476, h: 312 },
    apparatus(caption) {
      testTube(g, TUBE, () => {
        filled(g, TUBE, TUBE.y + 50, `rgba(214,84,34,${isEthylene ? 0.1 : 0.75})`);
      });
      flask();
      washBottle();
      if (isEthylene) bubbling(g, 59, [TUBE.x, TUBE.y + 54], [30, 48], 7, clock);
      caption(`${fx(temp, 0)} ℃`, FLASK.x - 20, 76, {
        align: 'right',
        bold: true,
        color: 'rgba(178,46,40,1)',
      });
      caption('NaOH 溶液', WASH.x, 322, { align: 'center' });
      caption('（除去 SO₂）', WASH.x, 342, { align: 'center' });
      caption('溴的 CCl₄ 溶液', TUBE.x, 326, { align: 'center' });
      caption(isEthylene ? '褪色' : '不褪色', TUBE.x + 34, TUBE.y + 76, { bold: true });
      caption('碎瓷片', FLASK.x + 40, 290);
    },
  });
}
