import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { figuresText, percentText, plainText } from '../../kit/figures';
import {
  type Beaker,
  bottomOf,
  depthOf,
  drawBeaker,
  drawPrecipitate,
  drawSuspension,
  drawTube,
  type Tube,
} from '../../scene/glassware';
import { COLORS, type Point } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import { acidName, type BariumModel } from './model';

const TUBE: Tube = { x: 74, y: 10, w: 52, h: 178 };
const BATH: Beaker = { x: 14, y: 92, w: 120, h: 112 };
/** mL that fill this tube: both solutions together are 20 at most */
const BRIM = 24;

function bathScene(m: BariumModel): Scene {
  const level = m.volume / BRIM;
  const depth = depthOf(TUBE, level);
  const seed = 3101 + Math.round(m.mPre);
  const milky = Math.min(0.95, 0.2 + (0.72 * m.turbidity) / 100);
  const height = Math.min(depth * 0.7, 0.55 * m.mPre);
  const labels: Label[] = [
    {
      at: [BATH.x + BATH.w - 10, BATH.y + 24],
      text: `水浴 ${plainText(m.temperature)} ℃`,
      color: COLORS.grey,
    },
    { at: [TUBE.x, bottomOf(TUBE) - height / 2], text: '白色 BaSO₄', bold: true },
  ];
  if (m.acid !== 'none') {
    const at: Point = [TUBE.x + 12, bottomOf(TUBE) - height / 3];
    labels.push({ at, text: '酸洗后仍不溶解', bold: true, color: COLORS.green });
  }
  return {
    ...{ width: BATH.x + BATH.w + 2, height: 212, labels },
    paint(pen) {
      drawBeaker(pen, BATH, 0.86);
      drawTube(pen, TUBE, level, 'rgba(186,206,220,.6)');
      const color = `rgba(255,255,255,${milky + 0.05})`;
      drawSuspension(pen, TUBE, level, { seed, count: 200 * milky, color });
      drawPrecipitate(pen, TUBE, { seed, height, color: '#FDFDFB', fuzz: 8 });
    },
  };
}

export function drawBarium(g: DrawContext, m: BariumModel, rows: readonly ObservationRow[]): void {
  drawSheet(
    g,
    {
      title: '硫酸根离子的检验：BaCl₂ + Na₂SO₄',
      tag: m.acid === 'none' ? '未酸化' : `已加${acidName(m.acid)}`,
      panel: '试管里的现象',
      panelTag: `水浴 ${plainText(m.temperature)} ℃`,
      scene: bathScene(m),
      readings: [
        { label: 'n(Ba²⁺) / mmol', value: figuresText(m.nBa, 3) },
        { label: 'n(SO₄²⁻) / mmol', value: figuresText(m.nSO4, 3) },
        { label: 'n(BaSO₄) / mmol', value: figuresText(m.nPre, 3), color: COLORS.brown },
        { label: 'm(BaSO₄) / mg', value: figuresText(m.mPre, 3), color: COLORS.brown },
        {
          label: '沉淀完全度',
          value: percentText(m.complete),
          color: m.complete > 99.5 ? COLORS.green : COLORS.red,
        },
        { label: 'c(Ba²⁺) / (mol/L)', value: m.cBaLeft ? figuresText(m.cBaLeft, 2) : '≈ 0' },
      ],
      remarks: [{ text: `沉降（变清）约 ${plainText(m.settling)} s` }],
      record: [
        ['nPre', 'n/mmol'],
        ['mPre', 'm/mg'],
        ['complete', '完全度/%'],
        ['settle', '变清/s'],
      ],
    },
    rows,
  );
}
