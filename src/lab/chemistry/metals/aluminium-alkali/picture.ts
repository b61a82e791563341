/** A polished and an unpolished piece side by side, after the same time. */
import { bubbles, leanIn } from '../../../apparatus/contents';
import { flame } from '../../../apparatus/effects';
import { thermometer } from '../../../apparatus/fittings';
import { liquid, testTube } from '../../../apparatus/glassware';
import { BATH_STAND } from '../../../apparatus/heating';
import { percent, short } from '../../../numbers';
import { AMBER, faded } from '../../../picture/palette';
import type { Box, Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { coveredBath } from '../../bathed-tube';
import type { Conditions, Look } from '../../lesson';
import { recordNote } from '../../record';
import { aluminiumInAlkali } from './model';

const BATH = { x: 164, y: 122, w: 304, h: 112 };
const FIRST = { x: 84, y: 66, w: 52, h: 156 };
/** leaves room for a word between them */
const PITCH = 146;
const SURFACE = 160;
const SURFACES = ['polished', 'oxide'] as const;

function piece(pen: Pen, { x, y, w, h }: Box, hasFilm: boolean): void {
  if (hasFilm) pen.box(x - w / 2 - 2, y - 2, w + 4, h + 4, { fill: '#8D9096', width: 1 });
  pen.box(x - w / 2, y, w, h, { fill: hasFilm ? '#B4B7BC' : '#DDE0E4', width: 1 });
}

/** at the side of the mouth, never above it */
function burningSplint(pen: Pen, x: number, y: number): void {
  pen.line(x + 4, y, x + 46, y - 14, { stroke: '#966A3C', width: 4 });
  flame(pen, x + 4, y + 2, 24);
  pen.text('爆鸣', x + 14, y - 30, { color: AMBER, bold: true });
}

const GAS = { little: '气泡很少', steady: '冒气泡' };

function paint(pen: Pen, p: Conditions, t: number): void {
  const chosen = aluminiumInAlkali(p);
  if (chosen.isWarm) {
    coveredBath(pen, BATH, 140, chosen.temp, t);
    thermometer(pen, { x: 294, top: 96, bulb: 216 }, chosen.temp);
  }
  SURFACES.forEach((surface, i) => {
    const one = aluminiumInAlkali({ ...p, surface });
    const tube = { ...FIRST, x: FIRST.x + i * PITCH };
    const { x, y, w, h } = tube;
    const size = 1 - 0.7 * one.share;
    testTube(pen, tube, () => {
      liquid(pen, tube, SURFACE);
      leanIn(pen, tube, { w: 10 * size + 2, h: 46 * size + 6 }, at => piece(pen, at, one.time <= one.delay));
      const rising = { little: one.time > one.delay ? 3 : 0, steady: Math.round(6 + 26 * one.share) }[
        one.gas
      ];
      bubbles(pen, { x: x - 18, y: SURFACE + 3, w: 36, h: 48 }, rising, t);
    });
    const isChosen = one.isPolished === chosen.isPolished;
    if (isChosen) pen.box(x - w / 2 - 9, y - 9, w + 18, h + 18, { stroke: faded(0.55), dash: [5, 4] }, 6);
    const style = { align: 'center', bold: isChosen } as const;
    pen.text(one.isPolished ? '打磨过' : '未打磨', x - 8, 14, style);
    pen.text(GAS[one.gas], x - 8, 14 + 16 * Math.max(1, pen.px), style);
    if (isChosen && one.isPopping) burningSplint(pen, x + w / 2, y - 2);
  });
}

export function picture({ p, rows, t, equation }: Look): Sheet {
  const { conc, temp, isWarm, time, isPolished, delay, share } = aluminiumInAlkali(p);
  return {
    lines: [
      equation,
      `NaOH ${short(conc, 1)} mol/L · ${short(temp, 0)} ℃ · ${isPolished ? '铝片已打磨' : '铝片未打磨（有 Al2O3 膜）'} · 观察 ${short(time, 0)} s`,
    ],
    apparatus: {
      x: 4,
      y: 0,
      w: 322,
      h: isWarm ? BATH.y + BATH.h + BATH_STAND : 236,
      paint: pen => paint(pen, p, t),
    },
    readings: [
      ['反应程度', `约 ${percent(100 * share, 0)}`],
      !isPolished && ['氧化膜溶解约需', `${short(delay, 0)} s`],
    ],
    notes: [
      '检验放出的气体：无色气体 → 收集后点燃，有爆鸣声 → 气体是 H2',
      ['strong', '铝是两性金属：既与酸又与强碱反应'],
      ['warning', '不是铝置换钠（钠比铝活泼）'],
      recordNote(rows),
    ],
  };
}
