/** Three tubes side by side in a water bath: common salt, the salt, and the salt with what was added. */
import { precipitate } from '../../../apparatus/contents';
import { beaker, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { spiritLamp, tripod } from '../../../apparatus/heating';
import { clamp, figures } from '../../../numbers';
import { GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type Acidity, type HydrolysisModel, hydrolysisModel } from './model';
import { INDICATOR_TEXTS, SALT_NAMES } from './names';

const BATH = { x: 170, y: 74, w: 250, h: 92 };
const TUBES = [90, 170, 250].map(x => ({ x, y: 18, w: 46, h: 138 }));
const TABLE = 300;

const COLORLESS = 'rgb(226,236,242)';
const LITMUS_PURPLE = 'rgb(178,154,202)';
const ACIDIFIED_IRON = 'rgb(246,240,214)';
const IRON_HYDROXIDE = '#8B3A1E';

/** Phenolphthalein, litmus from pH 5 to 8, or the yellow of Fe³⁺, deeper when warm. */
function colorOf({ salt, temperature }: HydrolysisModel, acidity: Acidity | null): string {
  const mixed = (from: readonly number[], to: readonly number[], share: number) =>
    `rgb(${from.map((part, i) => Math.round(part + (to[i] - part) * clamp(share, 0, 1))).join(',')})`;
  if (salt === 'fecl3' || !acidity) return mixed([240, 226, 180], [210, 156, 80], (temperature - 25) / 55);
  if (salt === 'ch3coona') return mixed([226, 236, 242], [226, 92, 154], acidity.redness);
  return mixed([222, 124, 138], [124, 150, 216], (acidity.pH - 5) / 3);
}

const ADDED: Readonly<Record<string, string>> = { hcl: '加盐酸', naoh: '加 NaOH', salt: '加同种盐' };

function paint(pen: Pen, m: HydrolysisModel): void {
  const control = m.salt === 'nh4cl' ? LITMUS_PURPLE : COLORLESS;
  const isIron = m.salt === 'fecl3';
  const treated = isIron && m.reagent === 'hcl' ? ACIDIFIED_IRON : colorOf(m, m.now);
  const colors = [control, colorOf(m, m.untreated), treated];
  const names = [['NaCl（对照）', 'NaCl'], [SALT_NAMES[m.salt], '原溶液'], ADDED[m.reagent] ?? '同左'];
  beaker(pen, BATH, () => liquid(pen, BATH, BATH.y + 12));
  TUBES.forEach((tube, i) => {
    testTube(pen, tube, () => {
      liquid(pen, tube, surfaceOf(tube, 0.55), colors[i]);
      if (i === 2 && isIron && m.reagent === 'naoh') precipitate(pen, tube, 20, IRON_HYDROXIDE);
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

const indicatorText = ({ salt, now }: HydrolysisModel): string =>
  salt === 'fecl3' || !now
    ? 'pH 试纸变红（pH < 7）'
    : `${salt === 'ch3coona' ? '酚酞' : '紫色石蕊'}${INDICATOR_TEXTS[now.indicator]}`;

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = hydrolysisModel(p);
  const { now } = m;
  return {
    title: `盐类的水解：${SALT_NAMES[m.salt]}`,
    lines: [ionic, `c = ${figures(m.c, 3)} mol/L`],
    apparatus: { x: 30, y: -6, w: 390, h: m.isWarm ? 312 : 180, paint: pen => paint(pen, m) },
    readings: [
      ['指示剂', indicatorText(m), RED],
      ...(now
        ? ([
            ['pH', figures(now.pH, 3)],
            ['c(H+)', `${figures(now.cH, 3)} mol/L`],
            ['c(OH-)', `${figures(now.cOH, 3)} mol/L`],
            ['水解程度', `${figures(now.degree, 3)}%`],
          ] as const)
        : ([['开始沉淀的 pH', figures(m.pHPrecipitation, 3)]] as const)),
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
