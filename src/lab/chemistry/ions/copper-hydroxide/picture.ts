/** The blue precipitate, and what heating makes of it: beyond boiling the tube has been poured off and is dry. */
import { precipitate } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { clamp, figures, percent, short } from '../../../numbers';
import { GREEN, GREY, INK, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { droplets, FOOT_X, FOOT_Y, HEATED, heatedTube } from '../../heated-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type CopperModel, copperModel } from './model';

const TUBE = { x: 130, y: 10, w: 62, h: 220 };
const BLUE_SOLID = '#6AA6DC';
const BLACK_SOLID = '#2A2826';

const SOLID_NAMES = { blue: '蓝色 Cu(OH)2', darkening: '蓝→黑', black: '黑色 CuO' };
const CHANGES = { blue: '蓝色絮状沉淀', darkening: '沉淀正在由蓝变黑', black: '沉淀已由蓝变黑' };

function upperColor({ cCuLeft, isBlueAbove }: CopperModel): string {
  const blue = isBlueAbove ? clamp(0.3 + cCuLeft / 0.09, 0, 1) : 0;
  return `rgb(${214 - 90 * blue},${228 - 45 * blue},${238 - 6 * blue})`;
}

function paint(pen: Pen, m: CopperModel): void {
  // voluminous, yet even the thickest leaves some liquid above it
  const heap = 4 + 50 * m.nPre;
  if (!m.isHeated) {
    const surface = surfaceOf(TUBE, levelOf(m.volume));
    const bottom = TUBE.y + TUBE.h;
    testTube(pen, TUBE, () => {
      liquid(pen, TUBE, surface, upperColor(m));
      precipitate(pen, TUBE, heap, BLUE_SOLID);
    });
    pen.text(SOLID_NAMES[m.colour], TUBE.x + 42, bottom - heap / 2, { bold: true });
    pen.text(m.isBlueAbove ? '上层液：蓝色' : '上层液：几乎无色', TUBE.x + 42, surface + 6, {
      color: GREY,
    });
    return;
  }
  const black =
    m.colour === 'darkening' ? { color: BLACK_SOLID, share: Math.max(0.25, m.decomposed) } : undefined;
  heatedTube(pen, {
    volume: m.volume,
    color: m.isDry ? undefined : upperColor(m),
    celsius: m.temperature,
    fill: () =>
      precipitate(pen, HEATED, 16 + heap / 5, m.colour === 'black' ? BLACK_SOLID : BLUE_SOLID, black),
  });
  pen.text(SOLID_NAMES[m.colour], FOOT_X - 34, FOOT_Y - 12, { align: 'right', bold: true });
  if (m.isDecomposing) droplets(pen, ['管壁水珠（分解生成 H2O）', '管壁水珠']);
}

/** beyond boiling the liquid above the solid has been poured off */
const treatment = ({ isHeated, isDry, temperature, time }: CopperModel): string =>
  isHeated ? `${isDry ? '倒去上层液，' : ''}加热 ${temperature} ℃／${time} s` : '常温';

export function picture({ p, rows, equation, ionic }: Look): Sheet {
  const m = copperModel(p);
  return {
    title: 'CuSO4 + NaOH：蓝色沉淀与热分解',
    lines: [m.isDecomposing ? equation : ionic, `${treatment(m)} · ${CHANGES[m.colour]}`],
    apparatus: m.isHeated
      ? { x: -20, y: 8, w: 340, h: 262, paint: pen => paint(pen, m) }
      : { x: 60, y: 0, w: 250, h: 236, paint: pen => paint(pen, m) },
    readings: [
      ['沉淀完全度', percent(m.complete), m.isComplete ? GREEN : RED],
      ['分解率', percent(m.decomposed * 100, 0), m.isDecomposing ? INK : GREY],
      ['固体质量 m', `${figures(m.mSolid, 3)} mg`],
      ['n[Cu(OH)2]', `${figures(m.nPre, 3)} mmol`],
      ['n(Cu2+)', `${figures(m.nCu, 3)} mmol`],
      ['n(OH-)', `${figures(m.nOH, 3)} mmol`],
    ],
    notes: [
      m.isInExcess && `NaOH 过量 ${short(m.excess, 1)} 倍：沉淀不溶解（区别于 Al(OH)3）`,
      recordNote(rows, [
        ['nPre', 'n/mmol'],
        ['mSolid', 'm/mg'],
        ['complete', '完全度/%'],
        ['dec', '分解/%'],
      ]),
    ],
  };
}
