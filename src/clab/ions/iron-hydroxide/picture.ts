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
  LAMP_HEIGHT,
  levelOf,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import type { IronModel } from './model';

const TUBE: Tube = { x: 44, y: 10, w: 56, h: 158 };
const FLAME = 30;

interface Solid {
  color: string;
  name: string;
  /** when it looks like this */
  moment: string;
}

const RED_BROWN = { color: 'rgba(139,58,30,.95)', name: '红褐色 Fe(OH)₃' };
const OXIDE: Solid = { color: 'rgba(150,63,26,.97)', name: '红棕色 Fe₂O₃', moment: '灼烧中' };
/** Fe(OH)₂ as air oxidises it: each observation looks at a later moment, then a new sample begins. */
const FERROUS: readonly Solid[] = [
  { color: 'rgba(246,246,242,.98)', name: '白色 Fe(OH)₂', moment: '刚滴入碱' },
  { color: 'rgba(150,168,140,.96)', name: '灰绿色', moment: '放置片刻' },
  { ...RED_BROWN, moment: '接触空气一段时间后' },
];

function solidOf({ isHeated, isFerrous }: IronModel, observations: number): Solid {
  if (isHeated) return OXIDE;
  return isFerrous ? FERROUS[observations % FERROUS.length]! : { ...RED_BROWN, moment: '滴加碱后' };
}

function liquidColor({ isFerrous, left, nFe }: IronModel): string {
  const share = nFe > 0 ? clamp(left / nFe, 0, 1) : 0;
  const [pale, change] = isFerrous
    ? [
        [226, 238, 226],
        [60, 20, 50],
      ]
    : [
        [240, 232, 210],
        [20, 52, 120],
      ];
  return `rgba(${pale!.map((part, i) => Math.round(part - change![i]! * share)).join(',')},.85)`;
}

function tubeScene(m: IronModel, solid: Solid): Scene {
  const level = levelOf(m.volume);
  const height = Math.min(depthOf(TUBE, level) * 0.75, 5 + 60 * clamp(m.nPre / 0.9, 0, 1));
  const wick = bottomOf(TUBE) + FLAME + 4;
  const ion = m.isFerrous ? '浅绿色' : '黄色';
  const upper = m.isIncomplete ? `上层液：${ion}` : '上层液：接近无色';
  const labels: Label[] = [
    { at: [TUBE.x + 18, surfaceOf(TUBE, level) + 3], text: upper, color: COLORS.grey },
    { at: [TUBE.x + 8, bottomOf(TUBE) - height / 2], text: solid.name, bold: true },
  ];
  if (m.isHeated) {
    labels.push({ at: [TUBE.x + 23, TUBE.y + 23], text: '管壁水珠', bold: true, color: COLORS.blue });
    labels.push({ at: [TUBE.x + 16, wick + 24], text: '加热灼烧', color: COLORS.grey });
  }
  return {
    ...{ width: 2 * TUBE.x, height: m.isHeated ? wick + LAMP_HEIGHT + 4 : bottomOf(TUBE) + 8, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, liquidColor(m));
      const seed = 5101 + Math.round(m.nPre * 877);
      drawPrecipitate(pen, TUBE, { seed, height, color: solid.color, fuzz: 11 });
      if (!m.isHeated) return;
      drawDroplets(pen, TUBE);
      drawSpiritLamp(pen, TUBE.x, wick, FLAME);
    },
  };
}

export function drawIron(g: DrawContext, m: IronModel, rows: readonly ObservationRow[]): void {
  const solid = solidOf(m, rows.length);
  drawSheet(
    g,
    {
      title: 'Fe 盐 + NaOH：红褐色沉淀',
      tag: `${m.isFerrous ? 'Fe²⁺' : 'Fe³⁺'}　${m.isHeated ? '加热灼烧' : '常温'}`,
      panel: '试管里的现象',
      panelTag: solid.moment,
      scene: tubeScene(m, solid),
      readings: [
        { label: 'n(Fe) / mmol', value: figuresText(m.nFe, 3) },
        { label: 'n(OH⁻) / mmol', value: figuresText(m.nOH, 3) },
        { label: '沉淀 n / mmol', value: figuresText(m.nPre, 3) },
        { label: '需要的 OH⁻/Fe', value: String(m.need) },
        {
          label: '沉淀完全度',
          value: percentText((m.nPre / m.nFe) * 100),
          color: m.isIncomplete ? COLORS.red : COLORS.green,
        },
        { label: '碱过量倍数', value: `${plainText(m.excess, 1)} 倍` },
      ],
      remarks: [
        {
          text:
            m.excess >= 4
              ? '过量碱中沉淀不溶解：Fe(OH)₃ 不是两性氢氧化物'
              : '（把 NaOH 滴数调大，检验沉淀在过量碱中是否溶解）',
        },
      ],
      record: [['phenomena', '现象条数']],
      footnote: '观察记录（纯定性反应：没有量化列，画面靠现象与记录变化）',
    },
    rows,
  );
}
