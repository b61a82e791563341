/** A cut through the iron's surface: air above, the film of water, iron with a grain of carbon. */
import { flow, route } from '../../../apparatus/circuit';
import { bubbles } from '../../../apparatus/contents';
import { clamp, fixed, short } from '../../../numbers';
import { BLUE, faded, GRAPHITE, GREEN, GREY, RED, WATER } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { seeded } from '../../../random';
import { ACID } from '../../colours';
import { recordNote } from '../../record';
import { type MeteredLook, measureOf, readingOf } from '../process';
import { corrodedIron } from './model';

const EDGE = { x: 6, w: 328 };
const FILM = { y: 56, h: 82 };
const SURFACE = FILM.y + FILM.h;
const CARBON = { x: 226, w: 54, h: 40 };
const MIDDLE_OF_CARBON = CARBON.x + CARBON.w / 2;
const RUST = '#8A4B23';

interface State {
  isAcidic: boolean;
  /** without acid or oxygen next to nothing takes the electrons */
  isCorroding: boolean;
  /** how much is corroded, 0 … 1.2 */
  amount: number;
}

/** Where the iron dissolves, the surface sinks; rust gathers beside it. */
function paintIron(pen: Pen, { isAcidic, amount }: State): void {
  const pit = SURFACE + 11 * Math.min(1, amount);
  const right = EDGE.x + EDGE.w;
  const surface: Point[] = [
    [EDGE.x, SURFACE],
    [44, SURFACE],
    [62, pit],
    [104, pit],
    [122, SURFACE],
    [right, SURFACE],
  ];
  pen.path([...surface, [right, 230], [EDGE.x, 230]], { fill: '#B9BAB8', stroke: null });
  pen.path(surface);
  pen.box(CARBON.x, SURFACE, CARBON.w, CARBON.h, { fill: GRAPHITE }, 3);
  pen.solid(CARBON.x, SURFACE, CARBON.w, CARBON.h);
  const random = seeded(6);
  for (let i = 0; i < (isAcidic ? 0 : Math.round(22 * amount)); i++)
    pen.circle(132 + 78 * random(), SURFACE - 1 - 5 * random() * Math.min(1, amount), 2.5 + 3.5 * random(), {
      fill: RUST,
      stroke: faded(0.4),
      width: 0.7,
    });
}

/** Molecules sink from the air to the carbon. */
function paintOxygen(pen: Pen, clock: number): void {
  for (let i = 0; i < 7; i++) {
    const sunk = (i / 7 + 0.12 * clock) % 1;
    const [x, y] = [MIDDLE_OF_CARBON - 24 + 48 * ((0.37 * i) % 1), 34 + (SURFACE - 40) * sunk];
    for (const side of [-2, 2]) pen.circle(x + side, y, 2.4, { fill: RED, stroke: null });
  }
}

function paint(pen: Pen, state: State, clock: number): void {
  const { isAcidic, isCorroding, amount } = state;
  pen.box(EDGE.x, FILM.y, EDGE.w, FILM.h + 14, { fill: isAcidic ? ACID : WATER, stroke: null });
  pen.line(EDGE.x, FILM.y, EDGE.x + EDGE.w, FILM.y, { stroke: faded(0.5) });
  paintIron(pen, state);
  if (isAcidic)
    bubbles(
      pen,
      { x: CARBON.x + 4, y: FILM.y - 20, w: CARBON.w - 8, h: FILM.h + 18 },
      4 + 10 * amount,
      clock,
    );
  else if (isCorroding) paintOxygen(pen, clock);
  if (isCorroding) {
    const path = route(84, SURFACE + 18, 84, SURFACE + 28, CARBON.x - 6);
    pen.path(path, { stroke: faded(0.4), dash: [4, 4], width: 1 });
    flow(pen, path, clock);
  }

  const middle = { align: 'center', bold: true } as const;
  pen.text(['Fe（负极）', 'Fe －'], 84, SURFACE + 56, middle);
  pen.text(['C（正极）', 'C ＋'], MIDDLE_OF_CARBON, SURFACE + 56, middle);
  const water = isAcidic
    ? '较强酸性水膜（稀硫酸 / 酸雨）'
    : isCorroding
      ? '中性水膜（溶有 O2 与少量 CO2）'
      : '中性水膜（几乎没有 O2）';
  pen.text([water, '水膜'], 14, FILM.y + 14);
  pen.text('空气', 14, FILM.y - 16, { color: GREY });
  pen.text('铁片（含碳杂质）', 14, 220);
  if (!isCorroding) return;
  pen.text('e- →', 155, SURFACE + 44, { ...middle, color: RED });
  pen.text('Fe2+ ↑', 84, SURFACE - 14, { ...middle, color: GREEN });
  const [above, besides] = [CARBON.x + CARBON.w + 10, CARBON.x - 8];
  if (isAcidic) {
    pen.text(['H2↑（气泡）', 'H2↑'], above, FILM.y - 14, { bold: true });
    pen.text('H+ →', besides, SURFACE - 44, { bold: true, align: 'right', color: RED });
    return;
  }
  pen.text('O2 ↓', above, FILM.y - 14, { bold: true, color: RED });
  pen.text('← OH-', besides, SURFACE - 44, { bold: true, align: 'right', color: BLUE });
  pen.text(['红棕色铁锈 Fe2O3·xH2O', '铁锈'], 170, SURFACE - 20, { align: 'center', color: RUST });
}

export function picture({ p, rows, t, equation, ionic, measured }: MeteredLook): Sheet {
  const { isAcidic, isCorroding, oxygen, salt, temperature, hours } = corrodedIron(p);
  const amount = isCorroding ? clamp(measureOf(measured, 'massLoss', 6) / 30, 0.15, 1.2) : 0;
  const state: State = { isAcidic, isCorroding, amount };
  return {
    title: `铁的电化学腐蚀（${isAcidic ? '较强酸性水膜：析氢腐蚀' : '中性/弱酸性水膜：吸氧腐蚀'}）`,
    lines: [
      `总反应：${isAcidic ? `${ionic}（析氢腐蚀）` : equation}`,
      `c(溶解氧) = ${fixed(oxygen, 1)} mg/L · NaCl = ${fixed(salt, 1)} % · T = ${short(temperature)} ℃　t = ${short(hours)} h`,
    ],
    apparatus: { x: 0, y: 26, w: 340, h: 206, paint: pen => paint(pen, state, t) },
    readings: [
      readingOf(measured, 'massLoss', 'Δm(Fe)', 'mg', 1, RUST),
      readingOf(measured, 'rate', 'v(平均)', 'mg/h', 2),
      isAcidic
        ? readingOf(measured, 'h2', '放出 V(H2)', 'mL', 1)
        : readingOf(measured, 'o2Used', '消耗 V(O2)', 'mL', 1),
      readingOf(measured, 'phLocal', '铁片附近 pH', '', 2),
    ],
    notes: [
      isAcidic && 'Fe2+ 进入溶液（KSCN 不变红，加氯水后变红）',
      ...(isCorroding && !isAcidic
        ? [
            '铁锈的形成：Fe(OH)2 → Fe(OH)3 → Fe2O3·xH2O',
            'O2 被消耗 → 导管内水面上升',
            '正极附近 c(OH-) 增大，pH 升高',
          ]
        : []),
      recordNote(rows, [
        ['t', 't/h'],
        ['massLoss', 'Δm/mg'],
      ]),
    ],
  };
}
