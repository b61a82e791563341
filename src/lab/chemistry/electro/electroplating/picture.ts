/** The metal goes from the anode to the iron; the coating is drawn far thicker than it is. */
import { electrode } from '../../../apparatus/circuit';
import { bubbles, grains } from '../../../apparatus/contents';
import { beaker, liquid } from '../../../apparatus/glassware';
import { fixed, short } from '../../../numbers';
import { BLUE, COPPER, IRON, RED, ZINC } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { COPPER_GRAINS } from '../../colours';
import { recordNote } from '../../record';
import { type MeteredLook, measureOf, readingOf } from '../process';
import { nameSource, source } from '../source';
import { platedIron } from './model';

const [MIDDLE, SURFACE] = [200, 126];
const BATH = { x: MIDDLE, y: 100, w: 250, h: 150 };
const [CATHODE, ANODE] = [130, 270];
const PLATE = { y: 70, w: 16, h: 158 };
const END = PLATE.y + PLATE.h;

interface State {
  isZinc: boolean;
  /** hydrogen at the cathode */
  hasGas: boolean;
  /** of the coating, in units of the scene */
  coating: number;
  anodeWidth: number;
}

function paint(pen: Pen, { isZinc, hasGas, coating, anodeWidth }: State, clock: number): void {
  const [metal, symbol, name] = isZinc ? [ZINC, 'Zn', '锌片'] : [COPPER, 'Cu', '铜片'];
  beaker(pen, BATH, () => liquid(pen, BATH, SURFACE, isZinc ? undefined : 'rgba(58,132,205,.4)'));
  source(pen, CATHODE, ANODE, PLATE.y, clock);
  const wet = { y: SURFACE + 3, h: END - SURFACE - 3 };
  electrode(pen, { x: CATHODE, ...PLATE }, IRON);
  if (coating > 0) {
    const coat = { x: CATHODE, w: PLATE.w + 2 * coating, y: wet.y, h: wet.h + coating };
    electrode(pen, coat, metal);
    grains(pen, { ...coat, x: CATHODE - coat.w / 2 }, 40, isZinc ? '#D5DCE0' : COPPER_GRAINS);
  }
  if (hasGas) {
    bubbles(pen, { x: CATHODE - 22, w: 44, ...wet }, 14, clock);
    pen.text('H2↑', CATHODE + 14, SURFACE - 12, { bold: true });
  }
  electrode(pen, { x: ANODE, ...PLATE, h: SURFACE - PLATE.y }, metal);
  electrode(pen, { x: ANODE, y: SURFACE, w: anodeWidth, h: END - SURFACE }, metal);
  for (let i = 0; i < 9; i++) {
    const share = (i / 9 + 0.1 * clock) % 1;
    const x = ANODE - 18 - (ANODE - CATHODE - 36) * share;
    pen.circle(x, SURFACE + 58 + 24 * ((0.37 * i) % 1), 2.6, {
      fill: isZinc ? '#E3E9EC' : '#2F78C4',
      width: 0.6,
    });
  }

  const middle = { align: 'center' } as const;
  pen.text(['镀件（铁，阴极 －）', 'Fe（阴极）', '阴极 －'], CATHODE - 14, 78, {
    bold: true,
    align: 'right',
  });
  pen.text([`${name}（阳极 ＋）`, '阳极 ＋'], ANODE + 14, 78, { bold: true });
  nameSource(pen, CATHODE, ANODE);
  pen.text([`← ${symbol}2+ 移向阴极`, `← ${symbol}2+`], MIDDLE, SURFACE + 18, { ...middle, color: RED });
  pen.text(['SO42- 移向阳极 →', 'SO42- →'], MIDDLE, SURFACE + 38, { ...middle, color: BLUE });
  pen.text(
    [`${symbol}SO4 电镀液（浓度基本不变）`, `${symbol}SO4 电镀液`],
    MIDDLE,
    BATH.y + BATH.h + 16,
    middle,
  );
}

export function picture({ p, rows, t, measured }: MeteredLook): Sheet {
  const m = platedIron(p);
  const [metal, symbol] = m.isZinc ? ['锌', 'Zn'] : ['铜', 'Cu'];
  const state: State = {
    isZinc: m.isZinc,
    hasGas: m.isTooFast,
    coating: measured ? Math.min(0.8 + 0.05 * measureOf(measured, 'thickness', 0), 5) : 0,
    anodeWidth: Math.max(PLATE.w - measureOf(measured, 'anodeLoss', 0) / 110, 5),
  };
  return {
    title: `电镀（铁上镀${metal}）`,
    lines: [
      `设定：I = ${fixed(m.current, 2)} A　t = ${short(m.minutes)} min · 镀件面积 = ${short(m.area)} cm² · 镀层金属：${metal}`,
    ],
    apparatus: { x: 30, y: 4, w: 350, h: 274, paint: pen => paint(pen, state, t) },
    readings: [
      readingOf(measured, 'coat', 'm(镀层)', 'mg', 1, m.isZinc ? undefined : COPPER),
      readingOf(measured, 'thickness', '厚度 d', 'μm', 2),
      readingOf(measured, 'q', '电量 Q', 'C', 1),
      readingOf(measured, 'efficiency', '电流效率 η', '%', 1),
      readingOf(measured, 'current', '电流 I', 'A', 2),
      readingOf(measured, 'j', '电流密度 j', 'A/cm²', 3),
    ],
    notes: [
      m.isTooFast
        ? ['warning', '电流密度过大：镀层粗糙，阴极同时放出 H2']
        : `电镀液浓度基本不变：阳极溶解的 ${symbol} 约等于阴极析出的 ${symbol}`,
      recordNote(rows, [
        ['q', 'Q/C'],
        ['coat', 'm(镀层)/mg'],
      ]),
    ],
  };
}
