/*
 * Draws glucose warmed in a water bath with either silver ammonia solution or copper hydroxide.
 * The model's result selects one of two painters for the single tube, and the same flags choose
 * the title, equation, notes and captions. Both painters read the amount made and the
 * poor-conditions flag from the enclosing call, so neither takes parameters. The clock moves
 * nothing but the bubbles.
 */
import type { ChemistryPen } from '../../contract';
import { type Conditions, clamp } from '../../kit/conditions';
import { particles } from '../../kit/effects';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { bubbling, filled, type TestTube, testTube, thermometer, waterBath } from '../kit/glassware';
import { glucoseReducing } from './model';

const TUBE: TestTube = { x: 170, y: 70, w: 84, h: 216 };
const SURFACE = 152;
const BOTTOM = TUBE.y + TUBE.h;
const BATH = { x: 70, y: 126, w: 230, h: 180 };

export function drawGlucose(g: ChemistryPen, p: Conditions, clock: number): void {
  const { isSilver, isPoor, bath, conc, time, made, silver, isBrickRed } = glucoseReducing(p);
  // Colour change of the copper solid, complete once `made` reaches 1.2; the mirror has its own
  // scale and is densest at 1.4.
  const red = clamp(made / 1.2, 0, 1);
  const t = fx(bath, 0);

  /** where the solution wets the glass, bright down the middle of each wall */
  function mirror(): void {
    const { c } = g;
    const shine = c.createLinearGradient(TUBE.x - TUBE.w / 2, 0, TUBE.x + TUBE.w / 2, 0);
    const opacity = 0.5 + 0.45 * clamp(made / 1.4, 0, 1);
    // Seven tones spread evenly from the left wall to the right, with highlights at 1/6 and 4/6.
    // The blue channel adds 5, so 250 is the highest tone that stays within 255.
    const tones = [120, 236, 176, 206, 250, 150, 110];
    tones.forEach((tone, i) => {
      shine.addColorStop(i / (tones.length - 1), `rgba(${tone},${tone + 3},${tone + 5},${opacity})`);
    });
    c.fillStyle = shine;
    // Poor conditions leave two separate bands, 164 to 190 and 214 to 248; otherwise the silver
    // covers the glass from the surface at 152 to the bottom at 286.
    const patches = isPoor
      ? [
          [SURFACE + 12, 26],
          [SURFACE + 62, 34],
        ]
      : [[SURFACE, BOTTOM - SURFACE]];
    for (const [top, height] of patches) c.fillRect(TUBE.x - TUBE.w / 2, top!, TUBE.w, height!);
  }

  // The liquid goes down first, since mirror or powder must lie over it. With 'none' the pale
  // liquid is all there is.
  function silverTube(): void {
    filled(g, TUBE, SURFACE, silver === 'powder' ? 'rgba(120,116,112,.5)' : 'rgba(214,222,230,.45)');
    if (silver === 'mirror') mirror();
    if (silver === 'powder') {
      particles(g, 31, [TUBE.x, 214], [36, 58], 130, 'rgba(34,32,30,.85)');
      g.rect(TUBE.x - 42, BOTTOM - 14, 84, 14, 'rgba(40,38,36,.9)', true);
    }
  }

  function copperTube(): void {
    const clear = clamp(1 - red, 0, 1);
    filled(g, TUBE, SURFACE, `rgba(110,164,224,${(0.15 + 0.4 * clear).toFixed(2)})`);
    // Each channel moves in a straight line from blue to brick: `made` 0.6 gives red 0.5 and the
    // colour 133,107,130.
    const mixed = [
      [70, 196],
      [130, 84],
      [215, 44],
    ].map(([blue, brick]) => Math.round(blue! + (brick! - blue!) * red));
    const solid = isPoor ? '44,38,34' : mixed.join();
    // The heap is 30 high even before anything has reacted, because the copper hydroxide is itself
    // a solid; it grows to 56.
    const height = 30 + 26 * red;
    g.rect(TUBE.x - 42, BOTTOM - height, 84, height, `rgba(${solid},.9)`, true);
    particles(g, 37, [TUBE.x, BOTTOM - height - 12], [36, 26], 70, `rgba(${solid},.85)`);
  }

  // Poor conditions are tested before brick red, so black CuO wins when both flags are set. The
  // caption beside the bath follows the same order.
  const seen = isSilver
    ? { mirror: '光亮的银镜', powder: '黑色银粉，不是银镜', none: '还没有银镜' }[silver]
    : isPoor
      ? '黑色 CuO，看不清砖红色'
      : isBrickRed
        ? '砖红色 Cu2O 沉淀'
        : '蓝色沉淀刚开始变化';

  drawSheet(g, {
    title: isSilver ? '葡萄糖的银镜反应' : '葡萄糖与新制 Cu(OH)2 的反应',
    equation: isSilver
      ? 'CH2OH(CHOH)4CHO + 2[Ag(NH3)2]OH —水浴→ CH2OH(CHOH)4COONH4 + 2Ag↓ + 3NH3 + H2O'
      : 'CH2OH(CHOH)4CHO + 2Cu(OH)2 + NaOH —△→ CH2OH(CHOH)4COONa + Cu2O↓ + 3H2O',
    conditions: `葡萄糖 ${fx(conc, 0)}% · ${t} ℃ · ${fx(time, 0)} min`,
    notes: [
      ['heading', seen],
      '醛基（—CHO）被氧化，葡萄糖有还原性',
      isSilver ? '银氨溶液：滴加氨水到沉淀恰好溶解，现配现用' : '新制 Cu(OH)2：NaOH 过量，滴少量 CuSO4',
      ['warning', isSilver ? '水浴加热，不能直接加热，不要振荡' : '必须在碱性条件下加热'],
    ],
    frame: { x: 50, y: 40, w: 390, h: 296 },
    apparatus(caption) {
      // The bath has to come before thermometer and tube, or its water would be painted over them.
      waterBath(g, BATH.x, BATH.y, BATH.w, BATH.h);
      thermometer(g, 268, 66, 252);
      testTube(g, TUBE, isSilver ? silverTube : copperTube);
      // A silver tube bubbles only when it gives powder; one with a mirror, or with nothing yet,
      // stays still.
      if (!isSilver || silver === 'powder') bubbling(g, 79, [TUBE.x, SURFACE + 3], [50, 60], 5, clock);
      caption(isSilver ? '银氨溶液 + 葡萄糖' : '新制 Cu(OH)₂ + 葡萄糖', TUBE.x, 56, { align: 'center' });
      const result = isSilver
        ? { mirror: '银镜', powder: '黑色银粉', none: '管壁发暗' }[silver]
        : isPoor
          ? '黑色 CuO'
          : isBrickRed
            ? '砖红色 Cu₂O'
            : '蓝色 Cu(OH)₂';
      // The silver result is written level with the glass wall, the copper one level with the heap
      // at the bottom.
      caption(result, BATH.x + BATH.w + 12, isSilver ? 190 : 266, { bold: true });
      caption(`水浴 ${t} ℃`, BATH.x + BATH.w / 2, 328, { align: 'center' });
    },
  });
}
