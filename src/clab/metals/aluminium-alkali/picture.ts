/** The polished and the unpolished piece side by side; the one of this run reacts. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { inside, tube, tubeCavity } from '../../kit/apparatus';
import type { Conditions } from '../../kit/conditions';
import { bubblesUp, flame } from '../../kit/effects';
import { faded } from '../../kit/lines';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { aluminiumInAlkali } from './model';

const TUBE = { y: 150, w: 92, h: 240 };
const SURFACE = TUBE.y + 56;
const BOTTOM = TUBE.y + TUBE.h;

export function drawAluminiumInAlkali(
  g: ChemistryPen,
  p: Conditions,
  { phase }: BenchLiveState<unknown>,
): void {
  const { conc, temp, time, isPolished, delay, share, isBubbling } = aluminiumInAlkali(p);

  /** `left` of the whole piece after some of it has dissolved */
  function piece(x: number, hasFilm: boolean, left: number): void {
    const [w, h] = [26 * left, 46 * (0.4 + 0.6 * left)];
    const top = BOTTOM - 14 - h;
    g.rect(x - w / 2, top, w, h, 'rgba(196,198,204,1)', true);
    g.rect(x - w / 2, top, w, h);
    if (hasFilm) g.rect(x - w / 2 - 3, top - 3, w + 6, h + 6, 'rgba(120,120,130,.9)');
  }

  function test(x: number, hasFilm: boolean): void {
    const isCurrent = hasFilm !== isPolished;
    const r = TUBE.w / 2;
    g.save();
    g.c.globalAlpha = isCurrent ? 1 : 0.4;
    inside(g, tubeCavity(x, TUBE.y, TUBE.w, TUBE.h), () => {
      g.liquid(x - r, SURFACE, TUBE.w, TUBE.h, 'rgba(170,200,215,.4)');
      piece(x, hasFilm && !(isCurrent && time > delay), isCurrent ? 1 - 0.75 * share : 1);
      if (isCurrent && isBubbling) {
        const count = Math.round(6 + 26 * share);
        const band = { x0: x - 20, x1: x + 20, top: SURFACE, bottom: BOTTOM - 20 };
        bubblesUp(g, hasFilm ? 58 : 51, band, count, phase, 3);
      }
    });
    tube(g, x, TUBE.y, TUBE.w, TUBE.h);
    g.restore();
  }

  const notes: (Note | false)[] = [
    ['heading', '检验放出的气体'],
    '无色气泡 → 收集后点燃',
    '有爆鸣声 → 气体是 H₂',
    ['strong', `反应程度约 ${fx(100 * share, 0)}%`],
    !isPolished && `氧化膜溶解约需 ${fx(delay, 0)} s`,
    ['strong', '铝既与酸反应，又与强碱溶液反应'],
    ['warning', '不是铝置换钠（钠比铝活泼）'],
  ];
  drawSheet(g, {
    title: '铝与氢氧化钠溶液的反应',
    equation: '2Al + 2NaOH + 6H2O = 2Na[Al(OH)4] + 3H2↑',
    conditions: `NaOH ${fx(conc, 1)} mol/L · ${fx(temp, 0)} ℃ · ${isPolished ? '铝片已打磨' : '铝片未打磨（有 Al₂O₃ 膜）'} · 观察 ${fx(time, 0)} s`,
    notes: notes.filter(note => note !== false),
    frame: { x: 110, y: 104, w: 340, h: 336 },
    apparatus(caption) {
      for (const [x, name, hasFilm] of [
        [200, '打磨过', false],
        [360, '未打磨', true],
      ] as const) {
        test(x, hasFilm);
        const isCurrent = hasFilm !== isPolished;
        const style = { align: 'center', bold: isCurrent, color: faded(isCurrent ? 1 : 0.5) } as const;
        caption(name, x, BOTTOM + 22, style);
        if (!isCurrent) continue;
        caption('（本次条件）', x, BOTTOM + 42, style);
        // the gas is tested at the side of the mouth
        if (share > 0.7) {
          flame(g, x + 12, TUBE.y - 4, 26, 14);
          g.line(x + 12, TUBE.y - 4, x + 62, TUBE.y - 22, 'rgba(150,105,60,1)', 4);
          caption('爆鸣', x - 6, TUBE.y - 14, { align: 'right', color: 'rgba(170,110,20,1)' });
        }
      }
    },
  });
}
