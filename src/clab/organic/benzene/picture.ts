import type { ChemistryPen } from '../../contract';
import { beaker } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { type Conditions, clamp } from '../../kit/conditions';
import { haze } from '../../kit/effects';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import {
  bubbling,
  conicalFlask,
  filled,
  pipe,
  type RoundFlask,
  roundFlask,
  stopper,
  type TestTube,
  testTube,
  thermometer,
  WATER,
  waterBath,
} from '../kit/glassware';
import { benzeneSubstitution } from './model';

const FLASK: RoundFlask = { x: 90, y: 252, r: 50, neck: { w: 34, h: 30 } };
const MOUTH = FLASK.y - FLASK.r - FLASK.neck.h;
const SURFACE = 250;
const WASH: TestTube = { x: 226, y: 176, w: 50, h: 124 };
const SILVER = { x: 356, base: 302, w: 104, h: 116 };
const BROMINE = '176,70,28';

type Flask = ReturnType<typeof benzeneSubstitution>;

function drawBromination(g: ChemistryPen, caption: Caption, clock: number, flask: Flask): void {
  const { isCatalysed, catalyst } = flask;
  roundFlask(g, FLASK, () => {
    haze(g, [FLASK.x, 222], 70, BROMINE, 0.5);
    g.rect(30, SURFACE, 120, 60, 'rgba(188,84,30,.85)', true);
    for (let i = 0; i < clamp(Math.round(4 + 6 * catalyst), 4, 16); i++)
      g.rect(FLASK.x - 22 + ((i * 17) % 44), 290 + ((i * 5) % 9), 5, 3, 'rgba(44,42,40,1)', true);
    if (isCatalysed) bubbling(g, 97, [FLASK.x, SURFACE + 3], [70, 40], 16, clock);
  });
  testTube(g, WASH, () => {
    filled(g, WASH, 226, `rgba(${BROMINE},${isCatalysed ? 0.35 : 0.15})`);
  });
  conicalFlask(g, SILVER, () => {
    g.liquid(300, 252, 112, 50, isCatalysed ? 'rgba(240,232,176,.6)' : 'rgba(196,218,232,.55)');
    if (isCatalysed) {
      g.rect(300, 290, 112, 12, 'rgba(236,220,120,1)', true);
      haze(g, [SILVER.x, 236], 34, '255,255,255', 0.95);
    }
  });
  stopper(g, FLASK.x, MOUTH, FLASK.neck.w);
  stopper(g, WASH.x, WASH.y, WASH.w);
  pipe(g, [
    [FLASK.x, MOUTH + 18],
    [FLASK.x, 66],
    [WASH.x - 10, 66],
    [WASH.x - 10, 280],
  ]);
  pipe(g, [
    [WASH.x + 10, 196],
    [WASH.x + 10, 146],
    [SILVER.x, 146],
    [SILVER.x, 228],
  ]);
  if (isCatalysed) bubbling(g, 101, [WASH.x - 10, 230], [16, 46], 5, clock);
  caption('长导管：导气、冷凝回流', FLASK.x + 8, 54);
  caption('苯、液溴、铁屑', FLASK.x, 328, { align: 'center' });
  caption('CCl₄（除溴）', WASH.x, 328, { align: 'center' });
  caption('AgNO₃ 溶液', SILVER.x, 328, { align: 'center' });
  if (isCatalysed) caption('白雾', SILVER.x + 22, 206);
  caption(isCatalysed ? '淡黄色 AgBr' : '几乎无沉淀', SILVER.x, 348, { align: 'center', bold: true });
}

function drawNitration(g: ChemistryPen, caption: Caption, clock: number, flask: Flask): void {
  const { isCold, isHot, temp } = flask;
  const oil = isHot ? 'rgba(206,140,50,.95)' : 'rgba(240,218,110,.95)';
  waterBath(g, 22, 204, 150, 110);
  thermometer(g, 156, 130, 282);
  roundFlask(g, FLASK, () => {
    if (isHot) haze(g, [FLASK.x, 222], 66, '168,72,40', 0.8);
    // the acids are the denser layer
    g.rect(30, SURFACE, 120, 18, isCold ? 'rgba(236,236,226,.9)' : oil, true);
    g.rect(30, SURFACE + 18, 120, 50, isCold ? 'rgba(226,230,226,.7)' : 'rgba(242,230,170,.85)', true);
    g.line(30, SURFACE + 18, 150, SURFACE + 18, 'rgba(38,34,28,.4)', 1);
    g.line(30, SURFACE, 150, SURFACE, 'rgba(38,34,28,.5)', 1.2);
    if (!isCold) bubbling(g, 103, [FLASK.x, SURFACE + 3], [64, 38], isHot ? 14 : 6, clock);
  });
  stopper(g, FLASK.x, MOUTH, FLASK.neck.w);
  pipe(g, [
    [FLASK.x, MOUTH + 18],
    [FLASK.x, 56],
  ]);

  g.arrow(196, 250, 250, 250, g.ink, 1.8);
  caption('倒入水中', 223, 236, { align: 'center' });
  beaker(g, 276, 196, 122, 118);
  g.liquid(277, 216, 120, 97, WATER);
  const depth = isCold ? 4 : 24;
  g.rect(277, 313 - depth, 120, depth, oil, true);
  g.line(277, 313 - depth, 397, 313 - depth, 'rgba(38,34,28,.4)', 1);
  caption('长导管：冷凝回流', FLASK.x + 12, 76);
  caption(`水浴 ${fx(temp, 0)} ℃`, 97, 336, { align: 'center', bold: true });
  caption(isCold ? '硝基苯极少' : isHot ? '不纯的硝基苯' : '硝基苯（在水下）', 337, 336, {
    align: 'center',
    bold: true,
  });
  if (isHot) caption('红棕色 NO₂', FLASK.x + 96, 178, { color: 'rgba(150,60,30,1)' });
}

export function drawBenzene(g: ChemistryPen, p: Conditions, clock: number): void {
  const flask = benzeneSubstitution(p);
  const { isNitration, isCatalysed, isCold, isHot, catalyst, temp, time } = flask;
  const settings = `${fx(temp, 0)} ℃ · ${fx(time, 0)} min`;
  drawSheet(
    g,
    isNitration
      ? {
          title: '苯的硝化反应',
          equation: isHot
            ? 'C6H6 + 2HNO3 —浓硫酸，△→ C6H4(NO2)2 + 2H2O（多硝化）'
            : 'C6H6 + HNO3 —浓硫酸，50~60 ℃→ C6H5NO2 + H2O',
          conditions: `浓硫酸 ${fx(catalyst)} mL · ${settings}`,
          notes: [
            ['heading', isCold ? '温度偏低，几乎不反应' : isHot ? '温度过高，副反应多' : '生成硝基苯'],
            '硝基苯：无色油状液体，密度比水大，有苦杏仁气味；溶有 NO2 时显淡黄色',
            ['strong', '浓硫酸：催化剂和吸水剂'],
            ['warning', '水浴 50~60 ℃；硝基苯有毒'],
          ],
          frame: { x: 14, y: 46, w: 400, h: 300 },
          apparatus: caption => drawNitration(g, caption, clock, flask),
        }
      : {
          title: '苯的溴代反应',
          equation: 'C6H6 + Br2 —FeBr3→ C6H5Br + HBr',
          conditions: `铁屑 ${fx(catalyst)} g · ${settings}`,
          notes: [
            ['heading', isCatalysed ? '液体微沸，产生 HBr' : '催化剂太少，几乎不反应'],
            '2Fe + 3Br2 = 2FeBr3，FeBr3 是催化剂',
            '溴苯：无色油状液体，密度比水大；粗品溶有溴，呈褐色',
            ['strong', '必须用液溴，溴水只发生萃取'],
            ['warning', '液溴、苯有毒，在通风橱中进行'],
          ],
          frame: { x: 20, y: 38, w: 404, h: 320 },
          apparatus: caption => drawBromination(g, caption, clock, flask),
        },
  );
}
