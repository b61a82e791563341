/** Three tubes side by side in a water bath: common salt, the salt, and the salt with what was added. */
import { precipitate } from '../../../apparatus/contents';
import { beaker, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { spiritLamp, tripod } from '../../../apparatus/heating';
import { figures, percent } from '../../../numbers';
import { BLUE, GREY, INK, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { mixed, type Tint } from '../../../picture/tints';
import { IRON_HYDROXIDE } from '../../colours';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type Acidity, type HydrolysisModel, hydrolysisModel, type Indicator, type Salt } from './model';
import { INDICATOR_TEXTS, SALT_NAMES } from './names';

const BATH = { x: 170, y: 74, w: 250, h: 92 };
const TUBES = [82, 170, 258].map(x => ({ x, y: 18, w: 46, h: 138 }));
const TABLE = 300;

const COLORLESS: Tint = [226, 236, 242];
const LITMUS: Readonly<Record<Indicator, Tint>> = {
  red: [222, 124, 138],
  blue: [124, 150, 216],
  unchanged: [178, 154, 202],
};
const PHENOLPHTHALEIN: Tint = [226, 92, 154];
const IRON: Tint = [240, 226, 180];
const HOT_IRON: Tint = [210, 156, 80];
/** thin, or with acid */
const PALE_IRON: Tint = [246, 240, 214];

/** With its indicator. */
function colorOf({ indicator, redness }: Acidity, salt: Salt): Tint {
  if (salt === 'nh4cl') return LITMUS[indicator];
  // however faint, the red must be seen
  return indicator === 'red' ? mixed(COLORLESS, PHENOLPHTHALEIN, 0.25 + 0.75 * redness) : COLORLESS;
}

/** Common salt, the salt, and the salt with what was added. */
function colorsOf(m: HydrolysisModel): readonly Tint[] {
  const { salt, untreated, now } = m;
  if (!untreated || !now) {
    const iron = mixed(IRON, HOT_IRON, Math.max(0, m.temperature - 25) / 55);
    const tinted = (color: Tint, yellowness: number) =>
      yellowness ? mixed(PALE_IRON, color, yellowness) : COLORLESS;
    const treated = m.reagent === 'hcl' ? PALE_IRON : iron;
    return [COLORLESS, tinted(iron, m.untreatedYellowness), tinted(treated, m.yellowness)];
  }
  const control = salt === 'nh4cl' ? LITMUS.unchanged : COLORLESS;
  return [control, colorOf(untreated, salt), colorOf(now, salt)];
}

function paint(pen: Pen, m: HydrolysisModel): void {
  const colors = colorsOf(m);
  const names = [
    ['NaCl（对照）', 'NaCl'],
    [SALT_NAMES[m.salt], '原溶液'],
    m.reagent === 'none' ? ['（未加试剂）', '未加'] : '加了试剂',
  ];
  beaker(pen, BATH, () => liquid(pen, BATH, BATH.y + 12));
  TUBES.forEach((tube, i) => {
    testTube(pen, tube, () => {
      liquid(pen, tube, surfaceOf(tube, 0.55), `rgb(${colors[i]})`);
      if (i === 2 && m.salt === 'fecl3' && m.reagent === 'naoh') precipitate(pen, tube, 20, IRON_HYDROXIDE);
    });
  });
  // the control's name gives way first
  for (const i of [2, 1, 0]) pen.text(names[i], TUBES[i].x, 4, { align: 'center', bold: i > 0 });
  const besides = BATH.x + BATH.w / 2 + 8;
  pen.text(`水浴 ${m.temperature} ℃`, besides, BATH.y + 30, { color: GREY });
  if (!m.isWarm) return;
  const seat = BATH.y + BATH.h;
  tripod(pen, { x: BATH.x, y: seat, w: 236, h: TABLE - seat });
  spiritLamp(pen, BATH.x, TABLE - 44, 38);
  pen.text('陶土网（石棉网）', besides, seat + 6, { color: GREY });
}

const INDICATORS: Readonly<Record<Salt, string>> = {
  ch3coona: '酚酞',
  nh4cl: '紫色石蕊',
  fecl3: 'pH 试纸',
};
const TONES: Readonly<Record<Indicator, string>> = { red: RED, blue: BLUE, unchanged: INK };

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = hydrolysisModel(p);
  const { now } = m;
  return {
    title: `盐类的水解：${SALT_NAMES[m.salt]}`,
    lines: [
      ionic,
      `c = ${figures(m.c, 3)} mol/L · ${m.temperature} ℃ · ${m.reagent === 'none' ? '只改变浓度/温度' : '已加入试剂'}`,
    ],
    apparatus: { x: 30, y: -6, w: 390, h: m.isWarm ? 312 : 180, paint: pen => paint(pen, m) },
    readings: [
      [
        '指示剂 / pH 试纸',
        `${INDICATORS[m.salt]}：${INDICATOR_TEXTS[m.indicator]}${!now && m.indicator === 'red' ? '（pH < 7）' : ''}`,
        TONES[m.indicator],
      ],
      ...(now
        ? ([
            ['pH', figures(now.pH, 3)],
            ['c(H+)', `${figures(now.cH, 3)} mol/L`],
            ['c(OH-)', `${figures(now.cOH, 3)} mol/L`],
            ['水解程度', now.degree < 5e-4 ? '不到 0.001%' : percent(now.degree, 3)],
          ] as const)
        : ([
            ['pH', '—（教材未给常数）', GREY],
            ['开始沉淀的 pH', figures(m.pHPrecipitation, 3)],
          ] as const)),
    ],
    notes: [
      recordNote(rows, [
        ['c', 'c/(mol/L)'],
        ['pH', 'pH'],
        ['lgC', 'lg c'],
        ['alpha', '水解/%'],
      ]),
    ],
  };
}
