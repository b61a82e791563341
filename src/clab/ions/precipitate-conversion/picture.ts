import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp, figuresText, percentText, plainText, powerText } from '../../kit/figures';
import { KSP } from '../../kit/solutions';
import {
  bottomOf,
  depthOf,
  drawPrecipitate,
  drawTube,
  levelOf,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS, type Pen } from '../../scene/pen';
import { drawSheet, type Gauge, type Label, type Scene } from '../../scene/sheet';
import { type ConversionModel, PRECIPITANTS, type Precipitant } from './model';

const TUBE: Tube = { x: 44, y: 12, w: 58, h: 168 };

type Rgb = readonly [number, number, number];
const AGCL: Rgb = [250, 250, 247];

const SOLIDS: Readonly<Record<Precipitant, { rgb: Rgb; done: string; changing: string }>> = {
  ki: { rgb: [222, 196, 50], done: '黄色 AgI', changing: '白 → 黄' },
  kbr: { rgb: [236, 226, 176], done: '淡黄色 AgBr', changing: '白 → 淡黄' },
  na2s: { rgb: [34, 32, 30], done: '黑色 Ag₂S', changing: '白 → 黑' },
};

const rgb = (color: Rgb): string => `rgb(${color.join(',')})`;

function tubeScene(m: ConversionModel): Scene {
  const level = levelOf(m.volume);
  const share = clamp(m.changed, 0, 1);
  const solid = SOLIDS[m.precipitant];
  const mixed = AGCL.map((white, i) => Math.round(white + (solid.rgb[i]! - white) * share)) as unknown as Rgb;
  const height = Math.min(depthOf(TUBE, level) * 0.75, 4 + 26 * clamp(m.nAgCl / 0.06, 0, 1));
  const labels: Label[] = [
    { at: [TUBE.x + 18, surfaceOf(TUBE, level) + 4], text: '反应液', color: COLORS.grey },
    {
      at: [TUBE.x + 6, bottomOf(TUBE) - height / 2],
      text: share > 0.9 ? solid.done : solid.changing,
      bold: true,
    },
  ];
  return {
    ...{ width: 2 * TUBE.x, height: 188, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, 'rgba(186,206,220,.6)');
      const seed = 8101 + Math.round(m.nAgCl * 613);
      drawPrecipitate(pen, TUBE, { seed, height, color: rgb(mixed), fuzz: 8 });
    },
  };
}

/** lg Ksp of the emptiest bar */
const LOWEST = -52;

/** The two solubility products side by side. */
function kspBars({ precipitant, ksp }: ConversionModel): Gauge {
  const bars = [
    { name: 'AgCl', ksp: KSP.AgCl, color: rgb([238, 237, 230]) },
    { name: PRECIPITANTS[precipitant].salt, ksp, color: rgb(SOLIDS[precipitant].rgb) },
  ];
  const paint = (pen: Pen, width: number) =>
    bars.forEach((bar, i) => {
      const [lgKsp, y] = [Math.log10(bar.ksp), 20 * i];
      const full = width - 44 - 96;
      const length = Math.max(2, full * clamp((lgKsp - LOWEST) / -LOWEST, 0, 1));
      pen.text(bar.name, 0, y + 7, { size: 12, bold: true });
      pen.box(44, y, length, 14, { fill: bar.color, stroke: 'rgba(38,34,28,.35)' });
      const text = `lg Ksp = ${plainText(lgKsp, 2)}`;
      pen.text(text, 44 + length + 6, y + 7, { size: 11, italic: true, color: COLORS.grey });
    });
  return { height: 38, paint };
}

export function drawConversion(g: DrawContext, m: ConversionModel, rows: readonly ObservationRow[]): void {
  drawSheet(
    g,
    {
      title: `沉淀的转化：AgCl → ${PRECIPITANTS[m.precipitant].salt}`,
      tag: `转化率 ${percentText(m.converted)}`,
      panel: '试管里的颜色变化',
      panelTag: '白色 AgCl → 新沉淀',
      scene: tubeScene(m),
      gauge: kspBars(m),
      readings: [
        { label: 'n(AgCl) / mmol', value: figuresText(m.nAgCl, 3) },
        { label: 'n(沉淀剂) / mmol', value: figuresText(m.nX, 3) },
        {
          label: '转化率',
          value: percentText(m.converted),
          color: m.converted > 99.5 ? COLORS.green : COLORS.red,
        },
        { label: 'c(Ag⁺) / (mol/L)', value: figuresText(m.cAg, 3) },
        { label: 'lg c(Ag⁺)', value: figuresText(m.lgAg, 3) },
        { label: 'Ksp 之比', value: `${powerText(m.ratio, 2)} 倍` },
      ],
      remarks: [{ text: '条越短 = Ksp 越小 = 越难溶（转化方向：由长到短）' }],
      record: [
        ['alpha', '转化/%'],
        ['cAg', 'c(Ag⁺)'],
        ['lgX', 'lg c(X⁻)'],
        ['lgAg', 'lg c(Ag⁺)'],
      ],
    },
    rows,
  );
}
