/** The poisonous gas is led into alkali; nitric oxide first meets air on its way, for alkali doesn't take it up alone. */
import { bubbles, leanIn } from '../../../bench/apparatus/contents';
import { stopper } from '../../../bench/apparatus/fittings';
import { absorber, conicalFlask, liquid, tubing } from '../../../bench/apparatus/glassware';
import { short } from '../../../bench/numbers';
import { COPPER, GREY } from '../../../bench/picture/palette';
import type { Pen } from '../../../bench/picture/pen';
import type { Sheet } from '../../../bench/picture/sheet';
import type { Note } from '../../../bench/picture/words';
import { heldTube, ROOM, TABLE, TUBE, TUBE_BOTTOM } from '../../bathed-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { copperInNitricAcid } from './model';

const SURFACE = 166;
const RED_BROWN = '#963C1E';
const FUMES = 'rgba(168,72,40,.6)';
const FLASK = { x: 290, y: 214, w: 92, h: 104 };
/** height of the tubing */
const PIPE = 26;

type Copper = ReturnType<typeof copperInNitricAcid>;

function paint(pen: Pen, { isConcentrated, isDiluted, mass, temp }: Copper, t: number): void {
  const isGreen = isConcentrated && !isDiluted;
  heldTube(pen, temp, t, () => {
    if (isConcentrated) pen.box(TUBE.x - 30, TUBE.y, 60, SURFACE - TUBE.y, { fill: FUMES, stroke: null });
    liquid(pen, TUBE, SURFACE, isGreen ? 'rgba(60,165,95,.65)' : 'rgba(58,110,206,.55)');
    const length = 14 + 12 * Math.cbrt(mass);
    leanIn(pen, TUBE, { w: 5, h: length }, ({ x, y, w, h }) =>
      pen.box(x - w / 2, y, w, h, { fill: COPPER, width: 1 }),
    );
    bubbles(pen, { x: TUBE.x - 17, y: SURFACE + 3, w: 34, h: 40 }, isConcentrated ? 24 : 9, t);
  });

  const beaker = { x: isConcentrated ? 300 : 396, y: 246, w: 92, h: 72 };
  const inlet = isConcentrated ? TUBE.x : FLASK.x + 6;
  if (!isConcentrated) {
    conicalFlask(pen, FLASK, () =>
      pen.box(FLASK.x - 46, FLASK.y + 20, 92, 90, { fill: FUMES, stroke: null }),
    );
    tubing(pen, [
      [TUBE.x, TUBE.y + 20],
      [TUBE.x, PIPE],
      [FLASK.x - 6, PIPE],
      [FLASK.x - 6, FLASK.y + 84],
    ]);
  }
  absorber(pen, beaker);
  tubing(pen, [
    [inlet, isConcentrated ? TUBE.y + 20 : FLASK.y + 22],
    [inlet, isConcentrated ? PIPE : 184],
    [beaker.x, isConcentrated ? PIPE : 184],
    [beaker.x, beaker.y - 20],
  ]);
  stopper(pen, TUBE.x, TUBE.y, TUBE.w);
  if (!isConcentrated) stopper(pen, FLASK.x, FLASK.y, 0.26 * FLASK.w);
}

function labels(pen: Pen, { isConcentrated, isDiluted, temp }: Copper): void {
  const isGreen = isConcentrated && !isDiluted;
  const isBathed = temp > ROOM;
  const beside = TUBE.x + 36;
  const centred = { align: 'center' } as const;
  pen.text(isConcentrated ? '红棕色 NO2' : '无色 NO', isBathed ? 224 : beside, 112, {
    bold: true,
    color: isConcentrated ? RED_BROWN : undefined,
  });
  if (isBathed) pen.text(isGreen ? '绿色溶液' : '蓝色溶液', 224, 190);
  else {
    pen.text(isGreen ? '绿色溶液' : '蓝色溶液', beside, SURFACE + 8);
    pen.text('铜片', beside, TUBE_BOTTOM - 6, { color: GREY });
  }
  if (!isConcentrated) {
    pen.text(['遇空气变红棕色', '变红棕色'], FLASK.x, TABLE + 16, {
      ...centred,
      bold: true,
      color: RED_BROWN,
    });
  }
  pen.text('NaOH 溶液', isConcentrated ? 300 : 396, TABLE + 16, centred);
}

function notes({ isConcentrated, isDiluted }: Copper): Note[] {
  const colour: Note[] = isConcentrated
    ? isDiluted
      ? ['加水后 NO2 与水反应，绿色变为 Cu2+ 的蓝色：3NO2 + H2O = 2HNO3 + NO']
      : ['绿色：Cu2+ 的蓝色加上溶解的 NO2']
    : ['2NO + O2 = 2NO2：无色气体遇空气变红棕色'];
  return [
    ['strong', isConcentrated ? '浓硝酸被还原成 NO2，反应剧烈' : '稀硝酸被还原成 NO，反应较慢'],
    ...colour,
    '不放出氢气：硝酸是氧化性酸',
    ['warning', isConcentrated ? 'NO2 有毒：用 NaOH 溶液吸收' : 'NO 有毒：先与空气混合，再用 NaOH 溶液吸收'],
  ];
}

export function picture({ p, rows, t }: Look): Sheet {
  const copper = copperInNitricAcid(p);
  const { isConcentrated, isDiluted, mass, temp, gas } = copper;
  return {
    title: `铜与${isConcentrated ? '浓' : '稀'}硝酸的反应`,
    lines: [
      isConcentrated
        ? 'Cu + 4HNO3(浓) = Cu(NO3)2 + 2NO2↑ + 2H2O'
        : '3Cu + 8HNO3(稀) = 3Cu(NO3)2 + 2NO↑ + 4H2O',
      `铜 ${short(mass)} g · ${short(temp, 0)} ℃${isDiluted ? ' · 反应后加水稀释' : ''}`,
    ],
    apparatus: {
      x: 14,
      y: 14,
      w: isConcentrated ? 346 : 440,
      h: 330,
      paint(pen) {
        paint(pen, copper, t);
        labels(pen, copper);
      },
    },
    readings: [[isConcentrated ? 'V(NO2)' : 'V(NO)', `${short(gas, 0)} mL（标准状况）`]],
    notes: [...notes(copper), recordNote(rows, [['phenomena', '现象条数']])],
  };
}
