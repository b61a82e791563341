/** Three tubes in one water bath: how much of the ester is left in each. */
import { thermometer } from '../../../apparatus/fittings';
import { liquid, testTube } from '../../../apparatus/glassware';
import { BATH_STAND } from '../../../apparatus/heating';
import { short } from '../../../numbers';
import { faded, OIL } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { coveredBath } from '../../bathed-tube';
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
  if (layer === 'gone') return '消失';
  return layer === 'same' ? '几乎不变' : `剩余 ${Math.round(100 * (1 - hydrolysed))}%`;
}

function paint(pen: Pen, tubes: Tubes, t: number): void {
  const { medium, hydrolysed, temp, ester } = tubes;
  coveredBath(pen, BATH, 136, temp, t);
  thermometer(pen, { x: 364, top: 62, bulb: 206 }, temp);
  TUBES.forEach((one, i) => {
    const tube = { ...FIRST, x: FIRST.x + PITCH * i };
    const { x, y, w, h } = tube;
    const depth = PER_ML * ester * (1 - hydrolysed[one]);
    const isChosen = one === medium;
    testTube(pen, tube, () => {
      liquid(pen, tube, BORDER);
      if (depth > 0.3) liquid(pen, tube, BORDER - depth, OIL, BORDER);
    });
    if (isChosen) pen.box(x - w / 2 - 9, y - 9, w + 18, h + 16, { stroke: faded(0.6), dash: [5, 4] }, 6);
    const style = { align: 'center', bold: isChosen } as const;
    const { name } = MEDIA[one];
    pen.text([name, name.replace(' 溶液', '')], x, 32 - 16 * Math.max(1, pen.px), style);
    const left = rest(hydrolysed[one]);
    pen.text(left === '消失' ? '酯层消失' : left, x, 32, style);
  });
}

export function picture({ p, t, equation }: Look): Sheet {
  const tubes = esterInThreeMedia(p);
  const { medium, hydrolysed, temp, time, ester } = tubes;
  return {
    title: '乙酸乙酯的水解（酸性 vs 碱性）',
    lines: [
      equation,
      `水浴加热（约 ${short(temp, 0)} ℃，三支试管同时放入）· ${short(time)} min · 乙酸乙酯 ${short(ester)} mL`,
    ],
    apparatus: {
      x: 20,
      y: -14,
      w: 384,
      h: BATH.y + BATH.h + BATH_STAND + 18,
      paint: pen => paint(pen, tubes, t),
    },
    notes: [
      ['strong', `${MEDIA[medium].name}：酯层${rest(hydrolysed[medium])}`],
      '稀硫酸只起催化作用（可逆，酯层不会消失）',
      'NaOH 中和生成的乙酸（碱性水解趋于完全）',
    ],
  };
}
