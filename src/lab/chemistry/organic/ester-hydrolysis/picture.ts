/** Three tubes in one water bath: how much of the ester is left in each. */
import { thermometer } from '../../../apparatus/fittings';
import { liquid, testTube } from '../../../apparatus/glassware';
import { BATH_STAND, waterBath } from '../../../apparatus/heating';
import { short } from '../../../numbers';
import { faded, OIL, WOOD } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { esterInThreeMedia, layerOf, MEDIA, type Tubes } from './model';

/** from left to right */
const TUBES = ['acid', 'base', 'water'] as const;
const BATH = { x: 212, y: 112, w: 356, h: 114 };
const PITCH = 100;
const FIRST = { x: 88, y: 54, w: 50, h: 160 };
/** between the ester and the solution */
const BORDER = 172;
/** thickness of a layer of 1 mL */
const PER_ML = 15;

function rest(hydrolysed: number): string {
  const layer = layerOf(hydrolysed);
  if (layer === 'gone') return '酯层消失';
  return layer === 'same' ? '几乎不变' : `剩余 ${Math.round(100 * (1 - hydrolysed))}%`;
}

function paint(pen: Pen, tubes: Tubes, t: number): void {
  const { medium, hydrolysed, temp, ester } = tubes;
  waterBath(pen, BATH, 136, temp, t);
  pen.box(BATH.x - BATH.w / 2 - 8, BATH.y - 6, BATH.w + 16, 7, { fill: WOOD, width: 1.2 });
  thermometer(pen, { x: 364, top: 62, bulb: 206 }, temp);
  TUBES.forEach((one, i) => {
    const tube = { ...FIRST, x: FIRST.x + PITCH * i };
    const { x, y, w, h } = tube;
    const left = PER_ML * ester * (1 - hydrolysed[one]);
    const isChosen = one === medium;
    testTube(pen, tube, () => {
      liquid(pen, tube, BORDER);
      if (left > 0.3) liquid(pen, tube, BORDER - left, OIL, BORDER);
    });
    if (isChosen) pen.box(x - w / 2 - 9, y - 9, w + 18, h + 16, { stroke: faded(0.6), dash: [5, 4] }, 6);
    const style = { align: 'center', bold: isChosen } as const;
    const { name } = MEDIA[one];
    pen.text([name, name.replace(' 溶液', '')], x, 32 - 16 * Math.max(1, pen.px), style);
    pen.text(rest(hydrolysed[one]), x, 32, style);
  });
}

export function picture({ p, t, equation }: Look): Sheet {
  const tubes = esterInThreeMedia(p);
  const { medium, hydrolysed, temp, time, ester } = tubes;
  return {
    title: '乙酸乙酯的水解',
    lines: [equation, `乙酸乙酯 ${short(ester)} mL · 水浴 ${short(temp, 0)} ℃ · ${short(time)} min`],
    apparatus: {
      x: 20,
      y: -14,
      w: 384,
      h: BATH.y + BATH.h + BATH_STAND + 18,
      paint: pen => paint(pen, tubes, t),
    },
    notes: [
      ['strong', `${MEDIA[medium].name}：${rest(hydrolysed[medium])}`],
      '稀硫酸只起催化作用，水解可逆，酯层不会消失',
      'NaOH 中和生成的乙酸，水解趋于完全',
      ['faint', '三支试管：同温、同时、同体积'],
    ],
  };
}
