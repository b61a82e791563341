/** The gas from the hot flask is washed free of sulfur dioxide before it meets bromine. */
import { bubbles } from '../../../apparatus/contents';
import { stand, stopper, thermometer } from '../../../apparatus/fittings';
import { gasJar, liquid, roundFlask, tubing } from '../../../apparatus/glassware';
import { blastBurner, gauze, spiritLamp } from '../../../apparatus/heating';
import { short } from '../../../numbers';
import { WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { ethanolInAcid, type Flask } from './model';

const TABLE = 318;
const FLASK = { x: 120, y: 62, w: 112, h: 158, neck: 42 };
const SURFACE = 168;
const RING = FLASK.y + FLASK.h + 3.5;
const NAOH = { x: 300, y: 202, w: 76, h: 116 };
const BROMINE = { ...NAOH, x: 434 };
const SOLUTION = 256;
/** of both inlets */
const INLET = 302;

const YELLOW = { color: 'rgba(206,180,96,.6)', seen: '反应液变黄：轻度炭化' };
const BLACK = { color: 'rgba(52,42,34,.88)', seen: '反应液变黑：乙醇炭化，并产生 SO2' };
const PRODUCTS = {
  ethylene: { title: '乙醇的消去反应', verdict: '溴的四氯化碳溶液褪色（乙烯）' },
  ether: { title: '乙醇的分子间脱水', verdict: '溴的四氯化碳溶液不褪色（乙醚）' },
};

function heatedFlask(pen: Pen, { temp, isFast, isBlack, gas }: Flask, t: number): void {
  stand(
    pen,
    26,
    TABLE,
    290,
    { y: FLASK.y + 26, reach: FLASK.x, clamp: FLASK.neck },
    { y: RING, reach: FLASK.x, ring: 104 },
  );
  gauze(pen, FLASK.x, RING - 3.5, 96);
  roundFlask(pen, FLASK, () => {
    liquid(pen, FLASK, SURFACE, (isBlack ? BLACK : YELLOW).color);
    for (const dx of [-20, -2, 16]) {
      const [x, y] = [FLASK.x + dx, 214 - 0.01 * dx ** 2];
      pen.path(
        [
          [x - 6, y],
          [x + 7, y + 1],
          [x, y - 9],
        ],
        { fill: WHITE, width: 0.8, close: true },
      );
    }
    bubbles(pen, { x: 80, y: SURFACE + 3, w: 80, h: 40 }, Math.round(20 * gas), t);
  });
  stopper(pen, FLASK.x, FLASK.y, FLASK.neck);
  thermometer(pen, { x: FLASK.x - 9, top: 22, bulb: 196 }, temp, 200);
  if (isFast) blastBurner(pen, FLASK.x, TABLE - 67, 22);
  else spiritLamp(pen, FLASK.x, TABLE - 51, 34);
}

function paint(pen: Pen, flask: Flask, t: number): void {
  const { product, isFast, gas } = flask;
  const isFaded = product === 'ethylene';
  heatedFlask(pen, flask, t);
  gasJar(pen, NAOH, () => liquid(pen, NAOH, SOLUTION));
  gasJar(pen, BROMINE, () => liquid(pen, BROMINE, SOLUTION, isFaded ? undefined : 'rgba(226,96,36,.8)'));
  stopper(pen, NAOH.x, NAOH.y, 0.6 * NAOH.w);
  const out = FLASK.x + 11;
  tubing(pen, [
    [out, 82],
    [out, 40],
    [NAOH.x - 11, 40],
    [NAOH.x - 11, INLET],
  ]);
  tubing(pen, [
    [NAOH.x + 11, 220],
    [NAOH.x + 11, 172],
    [BROMINE.x, 172],
    [BROMINE.x, INLET],
  ]);
  const count = Math.round(7 * gas);
  for (const x of [NAOH.x - 11, BROMINE.x])
    bubbles(pen, { x: x - 14, y: SOLUTION + 3, w: 28, h: INLET - SOLUTION }, count, t);

  const centred = { align: 'center' } as const;
  const below = TABLE + 16;
  pen.text(['溴的 CCl4 溶液', '溴'], BROMINE.x, below, centred);
  pen.text(['NaOH 溶液（除 SO2）', 'NaOH 溶液'], NAOH.x, below, centred);
  const lamp = isFast ? ['酒精喷灯（迅速升温）', '酒精喷灯'] : ['酒精灯（缓慢升温）', '酒精灯'];
  pen.text(lamp, FLASK.x, below, centred);
  pen.text(isFaded ? '褪色' : '不褪色', BROMINE.x + 44, SOLUTION + 8, { bold: true });
  pen.text('碎瓷片', FLASK.x + 58, 200);
  pen.text('陶土网', FLASK.x + 58, RING + 14);
}

export function picture({ p, t, equation }: Look): Sheet {
  const flask = ethanolInAcid(p);
  const { product, isBlack, acid, isFast } = flask;
  const { title, verdict } = PRODUCTS[product];
  return {
    title,
    lines: [equation, `V(乙醇) : V(浓硫酸) = 1 : ${short(acid)} · ${isFast ? '迅速升温' : '缓慢升温'}`],
    apparatus: { x: 8, y: 4, w: 508, h: 340, paint: pen => paint(pen, flask, t) },
    notes: [
      ['strong', verdict],
      (isBlack ? BLACK : YELLOW).seen,
      '先用 NaOH 溶液除去 SO2，再检验乙烯',
      ['warning', '温度计水银球插入液面下；迅速越过 140 ℃，少生成乙醚'],
      ['faint', '副反应：C2H5OH + 2H2SO4(浓) = 2C + 2SO2↑ + 5H2O（温度过高时）'],
    ],
  };
}
