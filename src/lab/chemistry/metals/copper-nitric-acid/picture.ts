/** The poisonous gas is led into alkali; nitric oxide first meets air on its way, for alkali doesn't take it up alone. */
import { bubbles, leanIn } from '../../../apparatus/contents';
import { stopper } from '../../../apparatus/fittings';
import { absorber, conicalFlask, liquid, tubing } from '../../../apparatus/glassware';
import { short } from '../../../numbers';
import { COPPER, GREY } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import { ROOM } from '../../../room';
import { heldTube, TABLE, TUBE, TUBE_BOTTOM } from '../../bathed-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type Copper, copperInNitricAcid } from './model';

const SURFACE = 166;
const RED_BROWN = '#963C1E';
const FUMES = 'rgba(168,72,40,.6)';
const FLASK = { x: 290, y: 214, w: 92, h: 104 };
/** height of the tubing */
const PIPE = 26;
const OUTLET: Point = [TUBE.x, TUBE.y + 20];
/** axis of the absorber for concentrated acid, and of the flask's inlet for dilute acid */
const [ABSORBER, INLET] = [300, FLASK.x - 6];

/** Into the beaker about the axis `x`, with the tubing's level part at the height `top`. */
function intoAlkali(pen: Pen, from: Point, top: number, x: number): void {
  const beaker = { x, y: 246, w: 92, h: TABLE - 246 };
  absorber(pen, beaker);
  tubing(pen, [from, [from[0], top], [x, top], [x, beaker.y - 20]]);
  pen.text('NaOH 溶液', x, TABLE + 16, { align: 'center' });
}

function throughAir(pen: Pen): void {
  const { x, y, w, h } = FLASK;
  conicalFlask(pen, FLASK, () => pen.box(x - w / 2, y + 20, w, h, { fill: FUMES, stroke: null }));
  tubing(pen, [OUTLET, [TUBE.x, PIPE], [INLET, PIPE], [INLET, y + 84]]);
  intoAlkali(pen, [x + 6, y + 22], 184, 396);
  pen.text(['遇空气立即变红棕色', '变红棕色'], x, TABLE + 16, {
    align: 'center',
    bold: true,
    color: RED_BROWN,
  });
  stopper(pen, x, y, 0.26 * w);
}

function paint(pen: Pen, { isConcentrated, isDiluted, mass, temp, isWarm }: Copper, t: number): void {
  const isGreen = isConcentrated && !isDiluted;
  heldTube(pen, isWarm ? temp : ROOM, t, () => {
    if (isConcentrated) pen.box(TUBE.x - 30, TUBE.y, 60, SURFACE - TUBE.y, { fill: FUMES, stroke: null });
    liquid(pen, TUBE, SURFACE, isGreen ? 'rgba(60,165,95,.65)' : 'rgba(58,110,206,.55)');
    // water is added when all the copper has dissolved
    if (isDiluted) return;
    leanIn(pen, TUBE, { w: 5, h: 14 + 12 * Math.cbrt(mass) }, ({ x, y, w, h }) =>
      pen.box(x - w / 2, y, w, h, { fill: COPPER, width: 1 }),
    );
    bubbles(pen, { x: TUBE.x - 17, y: SURFACE + 3, w: 34, h: 40 }, isConcentrated ? 24 : 9, t);
  });
  const beside = TUBE.x + (isWarm ? 108 : 36);
  pen.solid((isConcentrated ? ABSORBER : INLET) - 4, PIPE, 8, FLASK.y - PIPE);
  if (isConcentrated)
    pen.text(['红棕色 NO2（有刺激性气味）', '红棕色 NO2', 'NO2'], beside, 112, {
      bold: true,
      color: RED_BROWN,
    });
  else pen.text(['无色气体 NO', '无色 NO', 'NO'], beside, 112, { bold: true });
  pen.text(isGreen ? ['绿色溶液', '绿色'] : ['蓝色溶液', '蓝色'], beside, SURFACE + 8);
  if (isConcentrated) intoAlkali(pen, OUTLET, PIPE, ABSORBER);
  else throughAir(pen);
  stopper(pen, TUBE.x, TUBE.y, TUBE.w);
  if (!isDiluted) pen.text('铜片', beside, TUBE_BOTTOM - 8, { color: GREY });
}

const notes = ({ isConcentrated, isDiluted }: Copper): (Note | false)[] => [
  ...(isConcentrated && !isDiluted
    ? ['绿色 = Cu2+ 的蓝 + 溶在溶液里的 NO2', '加少量水稀释后变为蓝色（Cu2+）', '3NO2 + H2O = 2HNO3 + NO']
    : ['蓝色 = Cu2+ 的水合离子']),
  isConcentrated ? isDiluted && '（加水后 NO2 与水反应，绿色褪去）' : '2NO + O2 = 2NO2',
  ['strong', '都不放出氢气：硝酸是氧化性酸'],
  '浓 → NO2（红棕色）；稀 → NO（无色）',
  ['warning', 'NO2 / NO 有毒 → 尾气用 NaOH 吸收'],
];

export function picture({ p, rows, t, equation }: Look): Sheet {
  const copper = copperInNitricAcid(p);
  const { isConcentrated, isDiluted, isWarm, mass, temp, gas } = copper;
  const [acid, pace] = isConcentrated ? ['浓', ' · 反应剧烈'] : ['稀', isWarm ? '' : ' · 反应较慢'];
  return {
    title: `铜与${acid}硝酸的反应`,
    lines: [
      equation.replace('HNO3', `HNO3(${acid})`),
      `铜 ${short(mass)} g · ${short(temp, 0)} ℃${pace}${isDiluted ? ' · 已加水稀释' : ''}`,
    ],
    apparatus: {
      x: 14,
      y: 14,
      w: isConcentrated ? 346 : 440,
      h: 330,
      paint: pen => paint(pen, copper, t),
    },
    readings: [[isConcentrated ? 'V(NO2)' : 'V(NO)', `${short(gas, 0)} mL（标准状况）`]],
    notes: [...notes(copper), recordNote(rows)],
  };
}
