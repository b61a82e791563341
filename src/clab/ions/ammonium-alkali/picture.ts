import type { DrawContext } from '../../../bench/contract';
import type { ObservationRow } from '../../contract';
import { clamp, figuresText, percentText, plainText } from '../../kit/figures';
import {
  bottomOf,
  drawDroplets,
  drawSpiritLamp,
  drawTube,
  LAMP_HEIGHT,
  levelOf,
  surfaceOf,
  type Tube,
} from '../../scene/glassware';
import { COLORS, type Pen, type Point } from '../../scene/pen';
import { drawSheet, type Label, type Scene } from '../../scene/sheet';
import type { AmmoniumModel } from './model';

const TUBE: Tube = { x: 40, y: 58, w: 52, h: 138 };
const FLAME = 28;
/** where the paper or the wet end of the rod is held: beside the mouth, not over it */
const PROBE = { x: 70, y: 34 };
const RED = '#D4625F';
const BLUE = '#4A74C9';

interface Finding {
  text: string;
  color: string;
}

function finding({ probe, isNoticed, isHot }: AmmoniumModel): Finding {
  const nothing = { text: probe === 'hcl' ? '无白烟' : '颜色未变', color: COLORS.grey };
  if (!isNoticed) return nothing;
  if (probe === 'hcl') return { text: isHot ? '白烟（NH₄Cl 固体）' : '少量白烟', color: COLORS.ink };
  if (probe === 'blue') return { text: '仍为蓝色（不变红）', color: COLORS.green };
  return isHot ? { text: '变成蓝色 ✔', color: COLORS.green } : { text: '边缘微微发蓝', color: COLORS.amber };
}

const PROBES: Readonly<Record<string, string>> = {
  red: '湿润红色石蕊试纸',
  blue: '湿润蓝色石蕊试纸',
  hcl: '蘸浓盐酸的玻璃棒',
};

function drawProbe(pen: Pen, { probe, isNoticed, isHot }: AmmoniumModel): void {
  const { x, y } = PROBE;
  const rod: Point[] = [
    [x + 48, y - 26],
    [x + 6, y - 2],
  ];
  pen.path(rod, { stroke: COLORS.grey, width: 5 });
  pen.path(rod, { stroke: '#F2F6F7', width: 3 });
  if (probe === 'hcl') {
    pen.circle(x + 6, y - 2, 3.4, { fill: 'rgba(200,222,235,.95)', stroke: COLORS.grey, width: 0.8 });
    const puffs = isNoticed ? (isHot ? 16 : 5) : 0;
    for (let i = 0; i < puffs; i++) {
      const [dx, dy] = [(i * 11) % 34, (i * 7) % 18];
      pen.circle(x - 26 + dx, y - 10 + dy, 3 + (i % 3), {
        fill: 'rgba(255,255,255,.9)',
        stroke: 'rgba(38,34,28,.22)',
        width: 0.7,
      });
    }
    return;
  }
  const strip = { x: x - 24, w: 32, h: 13 };
  const dry = probe === 'blue' ? BLUE : RED;
  const changed = probe === 'red' && isNoticed ? (isHot ? strip.w : 7) : 0;
  pen.box(strip.x, y - 6, strip.w, strip.h, { fill: dry });
  pen.box(strip.x, y - 6, changed, strip.h, { fill: BLUE });
  pen.box(strip.x, y - 6, strip.w, strip.h, { stroke: COLORS.ink, width: 0.9 });
}

/** Ammonia has no colour: short wavy strokes stand for it. */
function drawAmmonia(pen: Pen, { nNH3 }: AmmoniumModel): void {
  const count = Math.ceil(clamp(9 * nNH3, 0, 6));
  for (let i = 0; i < count; i++) {
    const [x, y] = [TUBE.x - 18 + 7 * i, TUBE.y - 6 - (i % 2) * 3];
    pen.c.beginPath();
    pen.c.moveTo(x, y);
    pen.c.quadraticCurveTo(x + 4, y - 3, x, y - 6);
    pen.c.quadraticCurveTo(x - 4, y - 9, x, y - 12);
    pen.c.strokeStyle = 'rgba(70,110,140,.75)';
    pen.c.lineWidth = 1.2;
    pen.c.stroke();
  }
}

function tubeScene(m: AmmoniumModel): Scene {
  const level = levelOf(m.volume);
  const wick = bottomOf(TUBE) + FLAME + 4;
  const isLit = m.temperature > 20;
  const { text, color } = finding(m);
  const labels: Label[] = [
    { at: [PROBE.x + 34, PROBE.y - 18], text: PROBES[m.probe] ?? PROBES.red!, color: COLORS.grey },
    { at: [PROBE.x, PROBE.y + 2], text, color, bold: true },
    { at: [TUBE.x + 18, surfaceOf(TUBE, level) + 4], text: '反应液', color: COLORS.grey },
    {
      at: [TUBE.x + 16, wick + 24],
      text: isLit ? `加热 ${plainText(m.temperature)} ℃` : '（酒精灯未点燃）',
      color: COLORS.grey,
    },
  ];
  return {
    ...{ width: 122, height: wick + LAMP_HEIGHT + 4, labels },
    paint(pen) {
      drawTube(pen, TUBE, level, 'rgba(196,216,228,.6)');
      if (m.isHot && m.escaped > 0.6) drawDroplets(pen, TUBE);
      drawAmmonia(pen, m);
      drawProbe(pen, m);
      drawSpiritLamp(pen, TUBE.x, wick, isLit ? FLAME * clamp(m.temperature / 100, 0.5, 1) : 0);
    },
  };
}

export function drawAmmonium(g: DrawContext, m: AmmoniumModel, rows: readonly ObservationRow[]): void {
  drawSheet(
    g,
    {
      title: 'NH₄Cl + NaOH（加热）：氨气的检验',
      tag: `加热 ${plainText(m.temperature)} ℃`,
      panel: '试管与管口的试纸',
      panelTag: m.isHot ? '有氨逸出' : '几乎无气体逸出',
      scene: tubeScene(m),
      readings: [
        { label: 'n(NH₄⁺) / mmol', value: figuresText(m.nNH4, 3) },
        { label: 'n(OH⁻) / mmol', value: figuresText(m.nOH, 3) },
        { label: '被转化的 NH₄⁺ / mmol', value: figuresText(m.nReact, 3) },
        {
          label: '逸出的 NH₃ / mmol',
          value: figuresText(m.nNH3, 3),
          color: m.isNoticed ? COLORS.green : COLORS.grey,
        },
        {
          label: '碱是否足量',
          value: m.isEnough ? '足量' : '不足',
          color: m.isEnough ? COLORS.green : COLORS.red,
        },
        { label: '逸出比例', value: percentText(m.escaped * 100, 0) },
      ],
      record: [['phenomena', '现象条数']],
      footnote: '纯定性反应：现象随"加热温度 / 碱的用量 / 试纸种类"变化（常温下几乎无气体）',
    },
    rows,
  );
}
