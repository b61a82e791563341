import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { figuresText, percentText } from '../../kit/figures';
import { DROP } from '../../kit/solutions';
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
import { COLORS } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import type { SilverModel } from './model';

const TUBE: Tube = { x: 46, y: 12, w: 60, h: 190 };
const LIQUID = 'rgba(186,206,220,.6)';
const CLEAR = 'rgba(205,226,238,.45)';

function tubeScene(m: SilverModel): Scene {
  const level = levelOf(m.volume + m.acidDrops * DROP);
  const depth = depthOf(TUBE, level);
  const little = m.mPre < 5;
  const height = Math.min(depth * 0.7, 1.5 * m.mLeft);
  const wall = TUBE.x + 20;
  const above = (share: number) => bottomOf(TUBE) - share * depth;
  const labels: Label[] = [{ at: [wall, surfaceOf(TUBE, level)], text: '反应液', color: COLORS.grey }];
  if (m.dissolved)
    labels.push({ at: [wall, above(0.5)], text: '↑ CO₂ 气泡', bold: true, color: COLORS.green });
  else if (little) labels.push({ at: [wall, above(0.45)], text: '白色浑浊', bold: true });
  else labels.push({ at: [TUBE.x, bottomOf(TUBE) - height / 2], text: '白色沉淀', bold: true });
  return {
    ...{ width: 2 * TUBE.x, height: 212, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, m.dissolved ? CLEAR : LIQUID);
      if (m.dissolved) {
        const zone = { x: TUBE.x - 27, y: bottomOf(TUBE) - 8, w: 54, h: depth - 12 };
        drawBubbles(pen, 2002, zone, 10 + 30 * m.nPre);
      } else if (m.mLeft > 0) {
        const seed = 1001 + Math.round(100 * m.nPre);
        drawSuspension(pen, TUBE, level, { seed, count: 60 + 4 * m.turbidity, color: '#FFFFFF' });
        drawPrecipitate(pen, TUBE, { seed, height, color: '#FDFDFB', fuzz: 7 });
      }
    },
  };
}

function hint(m: SilverModel): { text: string; color: string } {
  if (m.isChloride && m.acidDrops > 0) {
    return { text: '结论提示：白色沉淀不溶于稀硝酸 → 含 Cl⁻', color: COLORS.green };
  }
  return m.dissolved
    ? { text: '结论提示：沉淀溶于稀硝酸并放 CO₂ → 不是 Cl⁻', color: COLORS.amber }
    : { text: '结论提示：还没加稀硝酸，无法区分', color: COLORS.amber };
}

export function drawSilver(g: DrawContext, m: SilverModel, rows: readonly ObservationRow[]): void {
  const anion = m.isChloride ? 'Cl⁻' : 'CO₃²⁻';
  drawSheet(
    g,
    {
      title: '氯离子的检验：AgNO₃ + NaCl',
      tag: m.isChloride ? '试液：NaCl' : '试液：Na₂CO₃（干扰）',
      panel: '试管里的现象',
      panelTag: m.acidDrops > 0 ? `已加稀硝酸 ${m.acidDrops} 滴` : '未加稀硝酸',
      scene: tubeScene(m),
      readings: [
        { label: '加入 n(Ag⁺) / mmol', value: figuresText(m.nAg, 3) },
        { label: `试液 n(${anion}) / mmol`, value: figuresText(m.nX, 3) },
        { label: '生成沉淀 n / mmol', value: figuresText(m.nPre, 3), color: COLORS.brown },
        { label: '沉淀质量 m / mg', value: figuresText(m.mPre, 3), color: COLORS.brown },
        {
          label: '沉淀完全度',
          value: percentText(m.complete),
          color: m.complete > 99.5 ? COLORS.green : COLORS.red,
        },
        { label: '反应后 c(Ag⁺) / (mol/L)', value: m.cAgLeft ? figuresText(m.cAgLeft, 2) : '≈ 0' },
      ],
      remarks: [hint(m)],
      record: [
        ['nPre', 'n沉淀/mmol'],
        ['mPre', 'm/mg'],
        ['complete', '完全度/%'],
        ['turb', '浊度'],
      ],
    },
    rows,
  );
}
