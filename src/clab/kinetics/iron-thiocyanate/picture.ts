/** The mixture beside a control, both as red as their equilibrium makes them. */
import type { ChemistryPen } from '../../contract';
import { beaker, inside, tube, tubeCavity, vessel } from '../../kit/apparatus';
import type { Conditions } from '../../kit/conditions';
import { particles } from '../../kit/effects';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { COLD, WARM } from '../kit/baths';
import { fixed } from '../kit/numbers';
import { complexEquilibrium } from './model';

/**
 * Draws an untouched control tube on the left and the operated mixture on the right.
 * `complexEquilibrium` supplies the numbers, and its `shift` picks the wording and the arrow
 * colour. Both tubes pass through the same `mixture` helper, so their reds come from one scale and
 * can be compared. Painting order matters: bath first, then the tubes over it, then piston and
 * captions.
 */
const TUBE = { y: 96, w: 64, h: 200 };
const CONTROL = 80;
const CHANGED = 270;
const RED = 'rgba(163,35,43,1)';
const BLUE = 'rgba(60,110,165,1)';

/**
 * Keyed by the sign of the shift: `shift` must be exactly 1, 0 or -1, because a missing entry
 * would make the destructuring below throw.
 */
const SHIFTS = {
  1: { text: '平衡正向移动', look: '红色变深', color: RED },
  0: { text: '平衡不移动', look: '颜色几乎不变', color: faded(0.6) },
  '-1': { text: '平衡逆向移动', look: '红色变浅', color: BLUE },
};

const OPERATIONS: Readonly<Record<string, string>> = {
  fecl3: '加 FeCl₃',
  kscn: '加 KSCN',
  naoh: '加 NaOH',
  water: '加水稀释',
  heat: '水浴',
  pressure: '加压',
};

/** Light that the red takes away grows towards a limit. */
const redOf = (depth: number): string => `rgba(152,14,22,${0.96 * (1 - Math.exp(-2 * depth))})`;

export function drawComplexEquilibrium(g: ChemistryPen, p: Conditions): void {
  const { op, drops, temp, Vadd, stockFe, stockSCN, x, free, abs, absRef, shift } = complexEquilibrium(p);
  const { text, look, color } = SHIFTS[shift as keyof typeof SHIFTS];
  const { y, w, h } = TUBE;
  const surface = y + 78;

  // `rise` lifts the liquid surface in pixels. The fills are a full tube height tall and overshoot
  // the bottom; the cavity clip cuts them to the round end.
  function mixture(cx: number, depth: number, rise = 0): void {
    inside(g, tubeCavity(cx, y, w, h), () => {
      g.rect(cx - w / 2, y, w, h, g.paper, true); // the bath's colour stays outside
      g.rect(cx - w / 2, surface - rise, w, h, redOf(depth), true);
      // The tube is recognised by its axis, so the control stays free of precipitate; zero drops
      // draw none either.
      if (op === 'naoh' && cx === CHANGED && drops)
        particles(g, 6, [cx, y + h - 16], [w / 2, 15], 12 * drops, 'rgba(120,62,26,.95)');
    });
    tube(g, cx, y, w, h);
  }

  drawSheet(g, {
    title: 'Fe(SCN)₃ 平衡的移动',
    equation: 'Fe3+ + 3SCN- ⇌ Fe(SCN)3',
    conditions: `FeCl₃ ${fx(stockFe, 3)} mol/L 与 KSCN ${fx(stockSCN, 3)} mol/L 等体积混合 · ${fx(temp)} ℃`,
    notes: [
      ['heading', `${text}，${look}`],
      `c[Fe(SCN)₃] = ${fixed(x * 1e4, 2)}×10⁻⁴ mol/L`,
      `游离 c(Fe³⁺) = ${fixed(free.iron * 1000, 2)} mmol/L`,
      `游离 c(SCN⁻) = ${fixed(free.thiocyanate * 1000, 2)} mmol/L`,
      ['strong', '反应物浓度增大 → 正向，减小 → 逆向；升温 → 逆向（吸热）'],
      ['faint', 'K⁺、Cl⁻ 不参加反应'],
    ],
    frame: { x: 20, y: 30, w: 320, h: 325 },
    apparatus(caption) {
      if (op === 'heat') {
        const bath = temp >= 25 ? WARM : COLD;
        // `beaker` strokes the glass and returns the cavity that clips the water. It has to come
        // before the tubes, whose paper fill then covers the bath behind them.
        inside(g, beaker(g, CHANGED - 58, y + 66, 116, 150), () =>
          g.liquid(CHANGED - 58, y + 84, 116, 150, bath),
        );
      }
      mixture(CONTROL, absRef);
      // 12 px for each added mL, capped at 60 so that the surface stays below the rim: 2 mL lifts
      // it from 174 to 150, and from 5 mL on it stands at 114.
      mixture(CHANGED, abs, Math.min(60, 12 * Vadd));
      if (op === 'pressure') {
        g.rect(CHANGED - w / 2 + 2, y + 26, w - 4, 12, faded(0.55), true);
        vessel(g, [
          [CHANGED, y + 26],
          [CHANGED, y - 20],
        ]);
        g.arrow(CHANGED + 50, y - 16, CHANGED + 50, y + 30, g.ink, 1.8);
      }
      // An added volume takes precedence; with none, a water bath shows its temperature and other
      // operations show no amount.
      const amount = Vadd ? ` ${fx(Vadd)} mL` : op === 'heat' ? ` ${fx(temp)} ℃` : '';
      caption('对照', CONTROL, y - 32, { align: 'center', bold: true });
      caption(`${OPERATIONS[op] ?? ''}${amount}`, CHANGED, y - 32, { align: 'center', bold: true });
      caption(`深浅 A = ${fixed(absRef, 2)}`, CONTROL, y + h + 40, { align: 'center', color: RED });
      caption(`深浅 A = ${fixed(abs, 2)}`, CHANGED, y + h + 40, { align: 'center', color: RED });
      g.arrow(CONTROL + 50, y + 110, CHANGED - 64, y + 110, color, 2);
      caption(look, (CONTROL + CHANGED) / 2 - 6, y + 98, { align: 'center', color });
      if (op === 'naoh' && drops) caption('Fe(OH)₃ 沉淀', CHANGED - 44, y + h - 8, { align: 'right' });
    },
  });
}
