import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp, figuresText, percentText, plainText } from '../../kit/figures';
import {
  bottomOf,
  depthOf,
  drawDroplets,
  drawPrecipitate,
  drawSpiritLamp,
  drawTube,
  levelOf,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import type { CopperModel } from './model';

const TUBE: Tube = { x: 44, y: 10, w: 56, h: 158 };
const FLAME = 30;

/** From blue Cu(OH)₂ to black CuO. */
function solidColor(decomposed: number): string {
  const mixed = [96, 156, 214].map(blue => Math.round(blue + (26 - blue) * decomposed));
  return `rgba(${mixed.join(',')},.97)`;
}

function solidName({ decomposed, isDecomposing }: CopperModel): string {
  if (decomposed > 0.85) return '黑色 CuO';
  return isDecomposing ? '蓝→黑' : '蓝色 Cu(OH)₂';
}

function heatedTube(m: CopperModel): Scene {
  const level = levelOf(m.volume);
  const blue = clamp(m.cCuLeft / 0.06, 0, 1);
  const height = Math.min(depthOf(TUBE, level) * 0.75, 5 + 60 * clamp(m.nPre / 0.9, 0, 1));
  const isLit = m.temperature > 20 && m.time > 0;
  const wick = bottomOf(TUBE) + FLAME + 4;
  const labels: Label[] = [
    {
      at: [TUBE.x + 18, surfaceOf(TUBE, level) + 3],
      text: m.cCuLeft > 0.001 ? '上层液：蓝色' : '上层液：几乎无色',
      color: COLORS.grey,
    },
    { at: [TUBE.x + 8, bottomOf(TUBE) - height / 2], text: solidName(m), bold: true },
    {
      at: [TUBE.x + 16, wick + 24],
      text: isLit ? `加热 ${plainText(m.temperature)} ℃` : '（酒精灯未点燃）',
      color: COLORS.grey,
    },
  ];
  if (m.isDecomposing) {
    const text = '管壁水珠（分解生成 H₂O）';
    labels.push({ at: [TUBE.x + 23, TUBE.y + 23], text, bold: true, color: COLORS.blue });
  }
  return {
    ...{ width: 2 * TUBE.x, height: 248, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, `rgba(${214 - 110 * blue},${228 - 55 * blue},${238 - 8 * blue},.75)`);
      drawPrecipitate(pen, TUBE, {
        ...{ seed: 4101 + Math.round(m.nPre * 911), height },
        ...{ color: solidColor(m.decomposed), fuzz: 9 },
      });
      if (m.isDecomposing) drawDroplets(pen, TUBE);
      drawSpiritLamp(pen, TUBE.x, wick, isLit ? FLAME : 0);
    },
  };
}

export function drawCopper(g: DrawContext, m: CopperModel, rows: readonly ObservationRow[]): void {
  drawSheet(
    g,
    {
      title: 'CuSO₄ + NaOH：蓝色沉淀与热分解',
      tag: m.isDecomposing ? `加热 ${plainText(m.temperature)} ℃／${plainText(m.time)} s` : '常温',
      panel: '试管里的现象',
      panelTag: m.isDecomposing ? '沉淀正在由蓝变黑' : '蓝色絮状沉淀',
      scene: heatedTube(m),
      readings: [
        { label: 'n(Cu²⁺) / mmol', value: figuresText(m.nCu, 3) },
        { label: 'n(OH⁻) / mmol', value: figuresText(m.nOH, 3) },
        { label: 'n[Cu(OH)₂] / mmol', value: figuresText(m.nPre, 3) },
        { label: '固体质量 m / mg', value: figuresText(m.mSolid, 3) },
        {
          label: '沉淀完全度',
          value: percentText(m.complete),
          color: m.complete > 99.5 ? COLORS.green : COLORS.red,
        },
        {
          label: '分解率',
          value: percentText(m.decomposed * 100, 0),
          color: m.isDecomposing ? COLORS.ink : COLORS.grey,
        },
      ],
      remarks:
        m.excess >= 4
          ? [{ text: `NaOH 过量 ${plainText(m.excess, 1)} 倍：沉淀不溶解（区别于 Al(OH)₃）` }]
          : [],
      record: [
        ['nPre', 'n/mmol'],
        ['mSolid', 'm/mg'],
        ['complete', '完全度/%'],
        ['dec', '分解/%'],
      ],
    },
    rows,
  );
}
