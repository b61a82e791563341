import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp, figuresText, percentText, plainText } from '../../kit/figures';
import {
  type Beaker,
  drawBeaker,
  drawSpiritLamp,
  drawTube,
  LAMP_HEIGHT,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import type { Acidity, HydrolysisModel } from './model';
import { indicatorColor, SALT_NAMES } from './names';

const BATH: Beaker = { x: 8, y: 70, w: 190, h: 74 };
const TUBES: readonly Tube[] = [42, 103, 164].map(x => ({ x, y: 12, w: 42, h: 122 }));
const LEVEL = 0.55;
const FLAME = 24;

const COLORLESS = 'rgba(214,228,236,.6)';
const LITMUS_PURPLE = 'rgba(142,110,176,.65)';

/** Phenolphthalein from pH 8.2 to 10, litmus from pH 5 to 8, or the yellow of Fe³⁺, deeper when warm. */
function liquidColor({ salt, temperature }: HydrolysisModel, acidity: Acidity | null): string {
  if (salt === 'fecl3' || !acidity) {
    const deep = clamp((temperature - 25) / 55, 0, 1);
    const mixed = [240 - 30 * deep, 226 - 70 * deep, 180 - 100 * deep].map(Math.round);
    return `rgba(${mixed.join(',')},.85)`;
  }
  if (salt === 'ch3coona') {
    const pink = clamp((acidity.pH - 7.9) / 2.1, 0, 1);
    return pink > 0 ? `rgba(226,70,140,${0.12 + 0.6 * pink})` : COLORLESS;
  }
  const blue = clamp((acidity.pH - 5) / 3, 0, 1);
  const mixed = [214 - 144 * blue, 84 + 26 * blue, 104 + 96 * blue].map(Math.round);
  return `rgba(${mixed.join(',')},.6)`;
}

function indicatorText({ salt, now }: HydrolysisModel): string {
  if (salt === 'fecl3' || !now) return 'pH 试纸：变红（pH < 7）';
  return `${salt === 'ch3coona' ? '酚酞' : '紫色石蕊'}：${indicatorColor(salt, now)}`;
}

const REAGENTS: Readonly<Record<string, string>> = {
  hcl: '③ 又加了盐酸',
  naoh: '③ 又加了 NaOH',
  salt: '③ 又加了同种盐',
};

function tubesScene(m: HydrolysisModel): Scene {
  const wick = BATH.y + BATH.h + FLAME + 2;
  const control = { ch3coona: COLORLESS, nh4cl: LITMUS_PURPLE, fecl3: COLORLESS }[m.salt];
  const fills = [control, liquidColor(m, m.untreated), liquidColor(m, m.now)];
  const labels: Label[] = [
    '① NaCl（对照）',
    `② ${SALT_NAMES[m.salt]}`,
    REAGENTS[m.reagent] ?? '③ 同②（未加试剂）',
  ].map((text, i) => ({ at: [BATH.x + BATH.w, 20 + 12 * i], text, loose: true }));
  const bath = `水浴 ${plainText(m.temperature)} ℃`;
  labels.push({ at: [BATH.x + BATH.w - 8, BATH.y + 58], text: bath, color: COLORS.grey });
  return {
    ...{ width: BATH.x + BATH.w + 4, height: m.isWarm ? wick + LAMP_HEIGHT + 4 : 150, labels },
    paint(pen) {
      drawBeaker(pen, BATH, 0.86);
      TUBES.forEach((tube, i) => {
        drawTube(pen, tube, LEVEL, fills[i]);
        pen.text('①②③'[i]!, tube.x, surfaceOf(tube, LEVEL) - 14, { size: 15, align: 'center' });
      });
      if (m.isWarm) drawSpiritLamp(pen, BATH.x + BATH.w / 2, wick, FLAME);
    },
  };
}

export function drawHydrolysis(g: DrawContext, m: HydrolysisModel, rows: readonly ObservationRow[]): void {
  const { now } = m;
  drawSheet(
    g,
    {
      title: `盐类的水解：${SALT_NAMES[m.salt]}`,
      tag: `c = ${figuresText(m.c, 3)} mol/L　${plainText(m.temperature)} ℃`,
      panel: '三支试管的对比（同浓度、同温度）',
      panelTag: m.reagent === 'none' ? '只改变浓度/温度' : '已加入试剂',
      scene: tubesScene(m),
      readings: [
        { label: 'c（稀释后）/ (mol/L)', value: figuresText(m.c, 3) },
        {
          label: 'pH',
          value: now ? figuresText(now.pH, 3) : '—（教材未给常数）',
          color: now ? COLORS.ink : COLORS.grey,
        },
        { label: 'c(H⁺) / (mol/L)', value: figuresText(now?.cH, 3) },
        { label: 'c(OH⁻) / (mol/L)', value: figuresText(now?.cOH, 3) },
        { label: '水解程度', value: percentText(now?.degree, 3) },
        { label: '开始沉淀的 pH', value: figuresText(m.pHPrecipitation, 3) },
      ],
      remarks: [{ text: `指示剂 / pH 试纸：${indicatorText(m)}` }],
      record: [
        ['c', 'c/(mol/L)'],
        ['pH', 'pH'],
        ['lgC', 'lg c'],
        ['alpha', '水解/%'],
      ],
    },
    rows,
  );
}
