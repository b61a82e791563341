import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp, figuresText } from '../../kit/figures';
import {
  bottomOf,
  depthOf,
  drawPrecipitate,
  drawTube,
  levelOf,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS } from '../../scene/pen';
import { drawSheet, type Gauge, type Label, type Remark, type Scene } from '../../scene/sheet';
import type { ComplexModel } from './model';

const TUBE: Tube = { x: 44, y: 12, w: 58, h: 168 };
/** absorbance of the deepest colour */
const DEEPEST = 0.8;

const depthOfColor = ({ absorbance }: ComplexModel): number => clamp(absorbance / DEEPEST, 0, 1);

/** From nearly colourless to the deepest colour. */
const RAMPS = {
  iron: [
    [246, 244, 242],
    [150, 18, 18],
  ],
  copper: [
    [224, 238, 248],
    [18, 58, 150],
  ],
} as const;

/** `depth` 0 … 1; most of the light is lost in the first half, as absorption goes. */
function colorAt({ isIron }: ComplexModel, depth: number): string {
  const [pale, deep] = RAMPS[isIron ? 'iron' : 'copper'];
  const share = (1 - Math.exp(-3 * depth)) / (1 - Math.exp(-3));
  return `rgb(${pale.map((part, i) => Math.round(part + (deep[i]! - part) * share)).join(',')})`;
}

const liquidColor = (m: ComplexModel): string =>
  m.nComplex > 0 ? colorAt(m, depthOfColor(m)) : 'rgba(168,206,236,.85)';

function colorName(m: ComplexModel): string {
  if (m.isIron) return depthOfColor(m) > 0.02 ? '血红色（颜色似血液）' : '几乎无色';
  if (m.stage === 'full') return '深蓝色 [Cu(NH₃)₄]²⁺';
  return m.nComplex > 0 ? '蓝色与深蓝色混杂' : '浅蓝色溶液';
}

function tubeScene(m: ComplexModel): Scene {
  const level = levelOf(m.volume);
  const depth = depthOf(TUBE, level);
  const height = m.nHydroxide > 0 ? 4 + 26 * clamp(m.nHydroxide / 0.05, 0, 1) : 0;
  const labels: Label[] = [
    { at: [TUBE.x + 18, surfaceOf(TUBE, level) + depth * 0.3], text: colorName(m), bold: true },
  ];
  if (height) {
    labels.push({ at: [TUBE.x + 8, bottomOf(TUBE) - height / 2], text: '蓝色 Cu(OH)₂ 沉淀', bold: true });
  }
  return {
    ...{ width: 2 * TUBE.x, height: 188, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, liquidColor(m));
      const seed = 9101 + Math.round(m.nHydroxide * 811);
      drawPrecipitate(pen, TUBE, { seed, height, color: 'rgb(88,148,208)', fuzz: 9 });
    },
  };
}

/** Where the solution stands between colourless and the deepest colour. */
function colorScale(m: ComplexModel): Gauge {
  return {
    height: 54,
    paint(pen, width) {
      const [length, y] = [Math.min(width, 300), 18];
      const gradient = pen.c.createLinearGradient(0, 0, length, 0);
      for (let i = 0; i <= 8; i++) gradient.addColorStop(i / 8, colorAt(m, i / 8));
      pen.text('颜色深浅标尺（相对吸光度 A）', 0, 7, { size: 11, color: COLORS.grey });
      pen.c.fillStyle = gradient;
      pen.c.fillRect(0, y, length, 14);
      pen.box(0, y, length, 14, { stroke: 'rgba(38,34,28,.35)' });
      const at = length * depthOfColor(m);
      pen.line([at, y - 4], [at, y + 18], COLORS.ink, 2);
      const text = `当前 A = ${figuresText(m.absorbance, 3)}`;
      const half = pen.widthOf(text, { size: 11 }) / 2;
      pen.text(text, clamp(at, half, length - half), y + 27, { size: 11, align: 'center' });
    },
  };
}

function remarks(m: ComplexModel): Remark[] {
  const color = m.stage === 'full' ? COLORS.green : COLORS.red;
  if (!m.isIron) {
    return [
      { text: '加乙醇 → 析出深蓝色晶体；加稀硫酸 → 深蓝色褪为 Cu²⁺ 的蓝色' },
      { text: '澄清深蓝色需要 n(NH₃) ≥ 6n(Cu²⁺)（先 2 个生成 Cu(OH)₂，再 4 个配位）', color },
    ];
  }
  const amount =
    m.stage === 'full'
      ? 'KSCN 足量：再加 FeCl₃ / KSCN，平衡右移、红色加深（反应物浓度增大）'
      : `KSCN 不足：红色偏浅，还有 ${figuresText(m.nFree, 3)} mmol Fe³⁺ 未配位`;
  return [{ text: 'Fe²⁺ + SCN⁻ 不显红色 → 这个反应可鉴定 Fe³⁺' }, { text: amount, color }];
}

export function drawComplex(g: DrawContext, m: ComplexModel, rows: readonly ObservationRow[]): void {
  drawSheet(
    g,
    {
      title: m.isIron ? 'Fe³⁺ + SCN⁻：血红色配离子' : 'Cu²⁺ + 过量氨水：深蓝色配离子',
      tag: `配体 ${figuresText(m.nLigand, 3)} mmol`,
      panel: '试管里的颜色',
      panelTag: `A ≈ ${figuresText(m.absorbance, 3)}`,
      scene: tubeScene(m),
      gauge: colorScale(m),
      readings: [
        { label: 'n(金属离子) / mmol', value: figuresText(m.nMetal, 3) },
        { label: 'n(配体) / mmol', value: figuresText(m.nLigand, 3) },
        { label: 'n(配体)/n(金属)', value: figuresText(m.ratio, 3) },
        { label: 'n(配离子) / mmol', value: figuresText(m.nComplex, 3) },
        { label: 'c(配离子) / (mmol/L)', value: figuresText(m.concentration, 3) },
        { label: '相对吸光度 A', value: figuresText(m.absorbance, 3) },
      ],
      remarks: remarks(m),
      record: [
        ['cCom', 'c配/(mmol/L)'],
        ['abs', 'A'],
        ['nCom', 'n配/mmol'],
        ['ratio', 'n配体/n金属'],
      ],
    },
    rows,
  );
}
