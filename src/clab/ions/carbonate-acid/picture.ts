import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp, figuresText } from '../../kit/figures';
import {
  bottomOf,
  depthOf,
  drawBubbles,
  drawPrecipitate,
  drawSuspension,
  drawTube,
  levelOf,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS, type Pen, type Point } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import type { CarbonateModel, Stage } from './model';

const TUBE: Tube = { x: 42, y: 34, w: 56, h: 166 };
const LIMEWATER: Tube = { x: 138, y: 60, w: 50, h: 140 };
const LIMEWATER_LEVEL = 0.55;
const STOPPER = '#8C5A3C';

/** From the reaction tube through its stopper into the limewater. */
function drawDelivery(pen: Pen): void {
  const [from, to] = [TUBE.x, LIMEWATER.x];
  const end = surfaceOf(LIMEWATER, LIMEWATER_LEVEL) + 42;
  const route: Point[] = [
    [from, TUBE.y + 24],
    [from, 12],
    [to, 12],
    [to, end],
  ];
  pen.path(route, { stroke: COLORS.ink, width: 5 });
  pen.path(route, { stroke: '#F7F9F8', width: 2.6 });
  const [top, half] = [TUBE.y - 8, TUBE.w / 2];
  const plug: Point[] = [
    [from - half - 1, top],
    [from + half + 1, top],
    [from + half - 3, top + 20],
    [from - half + 3, top + 20],
  ];
  pen.path(plug, { fill: STOPPER, stroke: COLORS.ink, width: 1 }, true);
}

function tubesScene(m: CarbonateModel): Scene {
  const level = levelOf(m.volume);
  const depth = depthOf(TUBE, level);
  const isBubbling = m.nCO2 > 0;
  /** 0 … 1 */
  const cloudiness = isBubbling ? clamp(0.25 + 8 * m.nCO2, 0.25, 0.95) : 0;
  const isIntoAcid = m.isIntoAcid;
  const inLimewater: Point = [LIMEWATER.x + 18, surfaceOf(LIMEWATER, LIMEWATER_LEVEL) + 14];
  const inTube: Point = [TUBE.x - 18, bottomOf(TUBE) - depth * 0.4];
  const labels: Label[] = [
    { at: [LIMEWATER.x, 26], text: '导管', color: COLORS.grey },
    { at: inLimewater, text: isBubbling ? '石灰水变浑浊' : '石灰水仍澄清', bold: isBubbling },
    {
      ...{ at: inTube, text: isBubbling ? 'CO₂ ↑' : '无气泡', side: 'left', bold: true },
      color: isBubbling ? COLORS.green : COLORS.amber,
    },
  ];
  return {
    ...{ width: 172, height: 208, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, isIntoAcid ? 'rgba(205,224,236,.6)' : 'rgba(186,206,220,.6)');
      if (isBubbling) {
        const zone = { x: TUBE.x - 25, y: bottomOf(TUBE) - 8, w: 50, h: depth - 12 };
        drawBubbles(pen, 6101 + Math.round(m.nCO2 * 131), zone, clamp(6 + 3 * m.vigour, 6, 34));
      }
      drawTube(pen, LIMEWATER, LIMEWATER_LEVEL, 'rgba(190,214,226,.5)');
      const seed = 7101 + Math.round(m.nCO2 * 313);
      const color = `rgba(255,255,255,${0.5 + 0.5 * cloudiness})`;
      drawSuspension(pen, LIMEWATER, LIMEWATER_LEVEL, { seed, count: 220 * cloudiness, color });
      drawPrecipitate(pen, LIMEWATER, { seed, height: 18 * cloudiness, color: '#FDFDFB', fuzz: 7 });
      drawDelivery(pen);
      if (isBubbling) {
        const top = surfaceOf(LIMEWATER, LIMEWATER_LEVEL);
        drawBubbles(pen, 7, { x: LIMEWATER.x - 12, y: top + 42, w: 24, h: 38 }, 5);
      }
    },
  };
}

const STAGES: Readonly<Record<Stage, string>> = {
  direct: '一步生成 CO₂',
  first: '第一步（HCO₃⁻）',
  second: '第二步（放 CO₂）',
};

export function drawCarbonate(g: DrawContext, m: CarbonateModel, rows: readonly ObservationRow[]): void {
  const isBubbling = m.nCO2 > 0;
  drawSheet(
    g,
    {
      title: 'Na₂CO₃ + 盐酸：气泡与 CO₂ 的检验',
      tag: m.isIntoAcid ? 'Na₂CO₃ → 盐酸' : '盐酸 → Na₂CO₃',
      panel: '试管与石灰水',
      panelTag: isBubbling ? '正在冒气泡' : '暂无气泡',
      scene: tubesScene(m),
      readings: [
        {
          label: m.isIntoAcid ? '滴入 Na₂CO₃ / mmol' : 'n(Na₂CO₃) / mmol',
          value: figuresText(m.nCarbonate, 3),
        },
        {
          label: m.isIntoAcid ? '管中盐酸 / mmol(H⁺)' : '滴入盐酸 / mmol(H⁺)',
          value: figuresText(m.nAcid, 3),
        },
        {
          label: '生成 CO₂ / mmol',
          value: figuresText(m.nCO2, 3),
          color: isBubbling ? COLORS.green : COLORS.grey,
        },
        { label: 'CO₂ 体积（25 ℃）/ mL', value: figuresText(m.gasVolume, 3) },
        { label: '反应阶段', value: STAGES[m.stage] },
        { label: '开始冒泡的滴数', value: m.isIntoAcid ? '第 1 滴' : `约第 ${m.turningDrop} 滴` },
      ],
      remarks: m.stage === 'first' ? [{ text: 'Na₂CO₃ 过量：先生成 NaHCO₃，没有气体放出' }] : [],
      record: [['phenomena', '现象条数']],
      footnote: '纯定性反应：没有量化列，画面靠气泡、石灰水浑浊与观察记录变化',
    },
    rows,
  );
}
