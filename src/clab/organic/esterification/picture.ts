import type { ChemistryPen } from '../../contract';
import { spiritLamp } from '../../kit/apparatus';
import { type Conditions, clamp } from '../../kit/conditions';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { bubbling, filled, pipe, stopper, type TestTube, testTube, waterBath } from '../kit/glassware';
import { esterFormed } from './model';

const REACTING: TestTube = { x: 80, y: 92, w: 56, h: 164 };
const MIXTURE = 190;
const COLLECTING: TestTube = { x: 270, y: 116, w: 66, h: 196 };
/** of the carbonate solution */
const SURFACE = 214;

export function drawEsterification(g: ChemistryPen, p: Conditions, clock: number): void {
  const { catalyst, ratio, temp, ester, isWaterBath } = esterFormed(p);
  const thickness = 3 + 34 * clamp(ester, 0, 1);
  const t = fx(temp, 0);
  const acid = catalyst === 'conc' ? '浓硫酸' : catalyst === 'dilute' ? '稀硫酸' : '不加酸';

  drawSheet(g, {
    title: '乙酸与乙醇的酯化反应',
    equation: 'CH3COOH + CH3CH2OH ⇌（浓硫酸，△）CH3COOCH2CH3 + H2O',
    conditions: `${acid} · n(乙醇) : n(乙酸) = ${fx(ratio)} : 1 · ${t} ℃`,
    notes: [
      ['heading', ester > 0.3 ? '液面上有一层油状液体' : '油状液体极少'],
      '乙酸乙酯：无色透明，有香味，密度比水小',
      ['strong', '酸脱羟基，醇脱氢'],
      '饱和 Na2CO3 溶液：溶解乙醇，中和乙酸，降低酯的溶解度',
      ['warning', '导管口不能插入液面以下，以防倒吸'],
    ],
    frame: { x: 10, y: 50, w: 440, h: 290 },
    apparatus(caption) {
      if (isWaterBath) waterBath(g, 30, 168, 100, 116);
      else spiritLamp(g, REACTING.x, 292, 34);
      testTube(g, REACTING, () => filled(g, REACTING, MIXTURE, 'rgba(226,216,176,.5)'));
      if (!isWaterBath) bubbling(g, 61, [REACTING.x, MIXTURE + 3], [36, 48], 12, clock);
      stopper(g, REACTING.x, REACTING.y, REACTING.w);
      testTube(g, COLLECTING, () => {
        filled(g, COLLECTING, SURFACE, 'rgba(160,200,224,.5)');
        filled(g, COLLECTING, SURFACE - thickness, 'rgba(251,247,228,.95)', SURFACE);
      });
      pipe(g, [
        [REACTING.x, REACTING.y + 16],
        [REACTING.x, 64],
        [COLLECTING.x, 64],
        [COLLECTING.x, SURFACE - 46],
      ]);
      if (ester > 0.35) {
        const fallen = (clock * 0.8) % 1;
        g.circle(COLLECTING.x, SURFACE - 42 + fallen * (42 - thickness), 3, 'rgba(150,146,120,.9)', true);
        bubbling(g, 67, [COLLECTING.x, SURFACE + 3], [44, 46], 6, clock);
      }
      const x = COLLECTING.x + 44;
      caption('导管口在液面上方', x, 152);
      caption('乙酸乙酯', x, SURFACE - 8, { bold: true, color: 'rgba(140,96,16,1)' });
      caption('饱和 Na₂CO₃ 溶液', x, 260);
      caption(
        isWaterBath ? `水浴 ${t} ℃` : '混合液',
        isWaterBath ? 80 : REACTING.x + 36,
        isWaterBath ? 308 : 226,
        {
          align: isWaterBath ? 'center' : 'left',
        },
      );
    },
  });
}
