/** The heated tube, and what damp paper or a rod with acid shows beside its mouth. */
import { placeOn } from '../../../apparatus/glassware';
import { figures, percent } from '../../../numbers';
import { AMBER, GREEN, GREY, INK, RED } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { BLUE_LITMUS, RED_LITMUS } from '../../colours';
import { HEATED, heatedTube } from '../../heated-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type AmmoniumModel, ammoniumModel, type Probe } from './model';

/** beside the mouth, not over it */
const PROBE = { x: HEATED.x + 44, y: HEATED.y - 26 };

const PROBES: Readonly<Record<Probe, string>> = {
  red: '湿润红色石蕊试纸',
  blue: '湿润蓝色石蕊试纸',
  hcl: '蘸浓盐酸的玻璃棒',
};

function finding({ probe, signs }: AmmoniumModel): readonly [text: string, color: string] {
  if (signs === 'none') return [probe === 'hcl' ? '无白烟' : '颜色未变', GREY];
  if (probe === 'hcl') return [signs === 'clear' ? '白烟（NH4Cl 固体）' : '少量白烟', INK];
  if (probe === 'blue') return ['仍为蓝色（不变红）', GREEN];
  return signs === 'clear' ? ['变成蓝色 ✔', GREEN] : ['边缘微微发蓝', AMBER];
}

/** puffs of smoke, and the width of paper that turns blue */
const SHOWN = { none: { smoke: 0, blue: 0 }, faint: { smoke: 5, blue: 8 }, clear: { smoke: 18, blue: 38 } };

function paintProbe(pen: Pen, { probe, signs }: AmmoniumModel): void {
  const { x, y } = PROBE;
  const rod: Point[] = [
    [x + 4, y],
    [x + 62, y - 22],
  ];
  pen.path(rod, { width: 6 });
  pen.path(rod, { stroke: '#F2F6F7', width: 3.4 });
  if (probe === 'hcl') {
    pen.circle(x + 4, y, 4, { fill: '#C8DEEB', width: 0.8 });
    for (let i = 0; i < SHOWN[signs].smoke; i++)
      pen.circle(x - 34 + ((i * 11) % 36), y - 12 + ((i * 7) % 24), 3 + (i % 3), {
        fill: '#FFFFFF',
        stroke: 'rgba(38,34,28,.25)',
        width: 0.7,
      });
    return;
  }
  const [left, w, h] = [x - 32, 38, 13];
  const changed = probe === 'red' ? SHOWN[signs].blue : 0;
  pen.box(left, y - h / 2, w, h, { fill: probe === 'blue' ? BLUE_LITMUS : RED_LITMUS, stroke: null });
  pen.box(left, y - h / 2, changed, h, { fill: BLUE_LITMUS, stroke: null });
  pen.box(left, y - h / 2, w, h, { width: 1 });
}

function paint(pen: Pen, m: AmmoniumModel): void {
  heatedTube(pen, { volume: m.volume, color: 'rgb(206,222,232)', celsius: m.temperature });
  if (m.signs === 'clear') {
    const [x, y] = placeOn(HEATED, -10);
    pen.arrow(x, y, x + 18, y - 16, GREY, 1.6);
    pen.text('NH3↑', x - 6, y - 22, { align: 'right', bold: true });
  }
  paintProbe(pen, m);
  const [text, color] = finding(m);
  pen.text(PROBES[m.probe], PROBE.x + 14, PROBE.y + 20, { color: GREY });
  pen.text(text, PROBE.x + 14, PROBE.y + 20 + 18 * Math.max(1, pen.px), { bold: true, color });
}

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = ammoniumModel(p);
  return {
    title: 'NH4Cl + NaOH（加热）：氨气的检验',
    lines: [
      ionic,
      `${m.isHeated ? `加热 ${m.temperature} ℃` : `没有加热（${m.temperature} ℃）`} · ${m.isHot ? '有氨逸出' : '几乎无气体逸出'}`,
    ],
    apparatus: { x: 20, y: -20, w: 340, h: 290, paint: pen => paint(pen, m) },
    readings: [
      ['逸出的 NH3', `${figures(m.nNH3, 3)} mmol`, m.signs === 'none' ? GREY : GREEN],
      ['逸出比例', percent(100 * m.escaped, 0)],
      ['碱是否足量', m.isEnough ? '足量' : '不足', m.isEnough ? GREEN : RED],
      ['被转化的 NH4+', `${figures(m.nReact, 3)} mmol`],
      ['n(NH4+)', `${figures(m.nNH4, 3)} mmol`],
      ['n(OH-)', `${figures(m.nOH, 3)} mmol`],
    ],
    notes: [
      recordNote(rows),
      ['faint', '纯定性反应：现象随"加热温度 / 碱的用量 / 试纸种类"变化（常温下几乎无气体）'],
    ],
  };
}
