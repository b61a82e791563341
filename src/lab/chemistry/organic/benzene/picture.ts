/** Two set-ups about one flask: bromination with what takes up its gases, or nitration and what it gives in water. */
import { bubbles, precipitate } from '../../../apparatus/contents';
import { haze } from '../../../apparatus/effects';
import { stand, stopper, thermometer } from '../../../apparatus/fittings';
import {
  absorber,
  beaker,
  conicalFlask,
  gasJar,
  liquid,
  roundFlask,
  tubing,
} from '../../../apparatus/glassware';
import { BATH_STAND, waterBath } from '../../../apparatus/heating';
import { clamp, short } from '../../../numbers';
import { BROWN, faded } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { benzeneSubstitution, type Flask } from './model';

const TABLE = 318;
const FLASK = { x: 98, y: 92, w: 96, h: 126, neck: 34 };
const BOTTOM = FLASK.y + FLASK.h;
const SURFACE = 172;
const BATH = { x: 108, y: 142, w: 144, h: TABLE - BATH_STAND - 142 };
/** the long tube cools the vapours, and they run back */
const TOP = 18;

const WASHER = { x: 226, y: 208, w: 68, h: 110 };
const SILVER = { x: 332, y: 200, w: 104, h: 118 };
const TAIL = { x: 462, y: 228, w: 92, h: 90 };
const PRODUCT = { x: 356, y: 206, w: 124, h: 112 };

/** Held by its neck, on a ring or in a bath. */
function flask(pen: Pen, { temp, isNitration, isWarm }: Flask, t: number, fill: () => void): void {
  const isBathed = isNitration || isWarm;
  const clamp = { y: FLASK.y + 20, reach: FLASK.x, clamp: FLASK.neck };
  const ring = { y: BOTTOM, reach: FLASK.x, ring: 80 };
  stand(pen, 18, TABLE, 290, clamp, ...(isBathed ? [] : [ring]));
  if (isBathed) {
    waterBath(pen, BATH, 160, temp, t);
    thermometer(pen, { x: 164, top: 84, bulb: 218 }, temp);
  }
  roundFlask(pen, FLASK, fill);
  stopper(pen, FLASK.x, FLASK.y, FLASK.neck);
}

function bromination(pen: Pen, own: Flask, t: number): void {
  const { isCatalysed, losesBromine, catalyst } = own;
  flask(pen, own, t, () => {
    haze(pen, [FLASK.x, 146], 60, '176,70,28', 0.5);
    liquid(pen, FLASK, SURFACE, 'rgba(188,84,30,.85)');
    for (let i = 0; i < clamp(Math.round(4 + 6 * catalyst), 4, 16); i++)
      pen.box(FLASK.x - 22 + ((i * 17) % 42), BOTTOM - 9 - ((i * 5) % 7), 5, 3, {
        fill: '#2C2A28',
        width: 0,
      });
    if (isCatalysed) bubbles(pen, { x: 64, y: SURFACE + 3, w: 68, h: 34 }, 14, t);
  });
  gasJar(pen, WASHER, () =>
    liquid(pen, WASHER, 262, `rgba(176,70,28,${isCatalysed || losesBromine ? 0.35 : 0.12})`),
  );
  conicalFlask(pen, SILVER, () => {
    liquid(pen, SILVER, 278);
    if (!isCatalysed) return;
    haze(pen, [SILVER.x, 258], 30, '255,255,255', 0.95);
    precipitate(pen, SILVER, 12, '#EBDD8C');
  });
  absorber(pen, TAIL);
  stopper(pen, WASHER.x, WASHER.y, 0.6 * WASHER.w);
  stopper(pen, SILVER.x, SILVER.y, 0.26 * SILVER.w);
  tubing(pen, [
    [FLASK.x, FLASK.y + 18],
    [FLASK.x, TOP],
    [WASHER.x - 11, TOP],
    [WASHER.x - 11, 304],
  ]);
  pen.solid(WASHER.x - 15, TOP, 8, 60);
  tubing(pen, [
    [WASHER.x + 11, 226],
    [WASHER.x + 11, 170],
    [SILVER.x - 7, 170],
    [SILVER.x - 7, 264],
  ]);
  tubing(pen, [
    [SILVER.x + 7, 218],
    [SILVER.x + 7, 170],
    [TAIL.x, 170],
    [TAIL.x, TAIL.y - 20],
  ]);
  if (isCatalysed) bubbles(pen, { x: WASHER.x - 24, y: 265, w: 26, h: 38 }, 5, t);

  const [centred, below] = [{ align: 'center' } as const, TABLE + 15];
  const second = below + 18 * Math.max(1, pen.px);
  pen.text(['长导管：导气 + 冷凝回流', '长导管'], FLASK.x + 10, TOP + 24);
  pen.text('苯 + 液溴 + 铁屑', FLASK.x, below, centred);
  pen.text(['CCl4（除溴）', 'CCl4'], WASHER.x, below, centred);
  pen.text(['AgNO3 溶液', 'AgNO3'], SILVER.x, below, centred);
  pen.text(['NaOH 溶液', 'NaOH'], TAIL.x, below, centred);
  pen.text(isCatalysed ? ['淡黄色 AgBr', 'AgBr'] : '几乎无沉淀', SILVER.x, second, {
    ...centred,
    bold: true,
  });
  pen.text(['吸收尾气', '尾气'], TAIL.x, second, centred);
}

const NITRATIONS = {
  cold: { made: '硝基苯极少', verdict: '温度偏低，几乎不反应' },
  good: { made: '硝基苯（在水下）', verdict: '混合液变淡黄色' },
  hot: { made: '不纯的硝基苯', verdict: '温度过高：NO2 红棕色气体 + 多硝化副反应' },
};

function nitration(pen: Pen, own: Flask, t: number): void {
  const { nitration: outcome } = own;
  const [isCold, isHot] = [outcome === 'cold', outcome === 'hot'];
  const oil = isHot ? 'rgba(206,140,50,.95)' : 'rgba(240,218,110,.95)';
  flask(pen, own, t, () => {
    if (isHot) haze(pen, [FLASK.x, 146], 62, '168,72,40', 0.8);
    // the acids are the denser layer
    liquid(pen, FLASK, SURFACE, isCold ? 'rgba(236,236,226,.9)' : oil, SURFACE + 14);
    liquid(pen, FLASK, SURFACE + 14, isCold ? 'rgba(226,230,226,.8)' : 'rgba(242,230,170,.9)');
    if (!isCold) bubbles(pen, { x: 66, y: SURFACE + 3, w: 64, h: 34 }, isHot ? 14 : 6, t);
  });
  tubing(pen, [
    [FLASK.x, FLASK.y + 18],
    [FLASK.x, TOP],
  ]);
  const bottom = PRODUCT.y + PRODUCT.h;
  const depth = isCold ? 3 : 16;
  beaker(pen, PRODUCT, () => {
    liquid(pen, PRODUCT, 234, undefined, bottom - depth);
    liquid(pen, PRODUCT, bottom - depth, oil);
  });
  pen.arrow(212, 262, 268, 262, faded(0.8));

  const centred = { align: 'center' } as const;
  pen.text('倒入水中', 240, 246, centred);
  pen.text(['长导管：导气 + 冷凝回流', '长导管'], FLASK.x + 12, TOP + 16);
  pen.text(['苯 + 混酸（浓硝酸 + 浓硫酸）', '苯 + 混酸'], FLASK.x, TABLE + 15, centred);
  pen.text(NITRATIONS[outcome].made, PRODUCT.x, TABLE + 15, { ...centred, bold: true });
  if (isHot) pen.text('红棕色 NO2', 182, 132, { color: BROWN });
  pen.text('水浴', 188, 200);
}

export function picture({ p, t, equation }: Look): Sheet {
  const own = benzeneSubstitution(p);
  const { isNitration, isCatalysed, catalyst, temp, time } = own;
  const settings = `${short(temp, 0)} ℃ · ${short(time, 0)} min`;
  if (isNitration) {
    const { verdict } = NITRATIONS[own.nitration];
    return {
      title: '苯的硝化（浓硫酸催化、水浴控温）',
      lines: [equation, `浓硫酸 ${short(catalyst)} mL · ${settings}`],
      apparatus: { x: 4, y: 10, w: 436, h: 330, paint: pen => nitration(pen, own, t) },
      notes: [
        ['strong', `${own.isBathRight ? '水浴 50~60 ℃：' : ''}${verdict}`],
        '产物：硝基苯（无色油状、密度比水大、苦杏仁气味）——含 NO2 时显淡黄色',
        '浓硫酸：催化剂和吸水剂',
        ['warning', '水浴 50~60 ℃；硝基苯有毒，在通风橱中进行'],
      ],
    };
  }
  return {
    title: '苯的溴代（FeBr3 催化）',
    lines: [equation, `铁屑 ${short(catalyst)} g · ${settings}`],
    apparatus: { x: 4, y: 10, w: 512, h: 372, paint: pen => bromination(pen, own, t) },
    notes: [
      ['strong', isCatalysed ? '白雾（HBr）· 导管口红棕色气体 · 液体微沸' : '催化剂太少，几乎不反应'],
      isCatalysed && '淡黄色 AgBr 沉淀（证明生成 HBr）',
      '2Fe + 3Br2 = 2FeBr3，FeBr3 是催化剂',
      '产物：溴苯（无色油状、密度比水大）——粗品溶溴呈褐色',
      ['warning', '必须用液溴，溴水只发生萃取；液溴、苯有毒，在通风橱中进行'],
    ],
  };
}
