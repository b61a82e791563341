/** The vapour from the heated mixture is led onto sodium carbonate solution, where the ester floats. */
import { bubbles } from '../../../apparatus/contents';
import { ironClamp, stand, stopper } from '../../../apparatus/fittings';
import { leaning, liquid, placeOn, surfaceOf, testTube, tubing } from '../../../apparatus/glassware';
import { spiritLamp } from '../../../apparatus/heating';
import { clamp, partText, short } from '../../../numbers';
import { AMBER, OIL, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { TABLE, TUBE, TUBE_BOTTOM, tubeInBath } from '../../bathed-tube';
import type { Look } from '../../lesson';
import { esterFormed } from './model';

/** over the flame; its mouth points away from the lamp */
const HEATED = { x: 214, y: 104, w: 46, h: 172, lean: 45 };
const GRIP = placeOn(HEATED, 46);
const COLLECTING = { x: 330, y: 138, w: 60, h: 180 };
/** of the carbonate solution */
const SURFACE = 254;
const THICKEST = 34;
const MIXTURE = 'rgba(226,216,176,.6)';

type Mixture = ReturnType<typeof esterFormed>;

function chips(pen: Pen, x: number, y: number): void {
  for (const dx of [-9, 3])
    pen.path(
      [
        [x + dx - 5, y],
        [x + dx + 6, y],
        [x + dx, y - 8],
      ],
      { fill: WHITE, width: 0.8, close: true },
    );
}

/** Answers where the vapour leaves the tube. */
function overFlame(pen: Pen, t: number): Point[] {
  const [x, y] = placeOn(HEATED, HEATED.h - HEATED.w / 2);
  const surface = surfaceOf(HEATED, 0.3);
  stand(pen, 36, TABLE, 290, { y: GRIP[1], reach: GRIP[0] });
  spiritLamp(pen, x, TABLE - 51, 36);
  testTube(pen, HEATED, () => {
    liquid(pen, HEATED, surface, MIXTURE);
    chips(pen, x, y + 20);
    bubbles(pen, { x: x - 16, y: surface + 3, w: 40, h: y + 14 - surface }, 12, t);
  });
  leaning(pen, HEATED, () => {
    stopper(pen, HEATED.x, HEATED.y, HEATED.w);
    ironClamp(pen, HEATED.x, HEATED.y + 46, HEATED.w);
  });
  return [placeOn(HEATED, 16), placeOn(HEATED, -44)];
}

function inBath(pen: Pen, { temp }: Mixture, t: number): Point[] {
  tubeInBath(pen, temp, t, () => {
    liquid(pen, TUBE, surfaceOf(TUBE, 0.3), MIXTURE);
    chips(pen, TUBE.x, TUBE_BOTTOM - 3);
  });
  stopper(pen, TUBE.x, TUBE.y, TUBE.w);
  return [
    [TUBE.x, TUBE.y + 18],
    [TUBE.x, 22],
  ];
}

function paint(pen: Pen, mixture: Mixture, t: number): void {
  const { catalyst, acid, ester, layer, isHeated, isWaterBath } = mixture;
  const isTrace = layer === 'trace';
  const depth = 3 + (THICKEST - 3) * clamp(ester, 0, 1);
  const top = SURFACE - depth;
  testTube(pen, COLLECTING, () => {
    liquid(pen, COLLECTING, SURFACE);
    liquid(pen, COLLECTING, top, OIL, SURFACE);
  });
  const end = SURFACE - THICKEST - 10;
  const way = isWaterBath ? inBath(pen, mixture, t) : overFlame(pen, t);
  tubing(pen, [...way, [COLLECTING.x, way.at(-1)![1]], [COLLECTING.x, end]]);
  if (!isTrace) {
    const fallen = (0.8 * t) % 1;
    pen.circle(COLLECTING.x, end + 4 + fallen * (top - end - 4), 2.6, { fill: OIL, width: 0.8 });
  }
  if (isHeated) bubbles(pen, { x: COLLECTING.x - 20, y: SURFACE + 3, w: 40, h: 44 }, 6, t);

  pen.solid(COLLECTING.x - COLLECTING.w / 2, COLLECTING.y, COLLECTING.w, COLLECTING.h);
  const beside = COLLECTING.x + 38;
  const name = isTrace ? '乙酸乙酯极少' : ['乙酸乙酯（果香、密度比水小）', '乙酸乙酯（有香味）', '乙酸乙酯'];
  pen.text(name, beside, SURFACE - 12, { bold: true, color: AMBER });
  pen.text(['饱和 Na2CO3 溶液', 'Na2CO3'], beside, SURFACE + 26);
  pen.text(['导管口悬在液面上方（防倒吸）', '导管口在液面上方', '不插入液面'], beside, end - 16);
  if (isWaterBath) pen.text('水浴', 224, 196);
  else {
    const added = catalyst === 'none' ? '（不加催化剂）' : ` + ${acid}`;
    pen.text([`乙醇 + 乙酸${added}`, '混合液'], 150, 226);
    pen.text('碎瓷片', 150, 226 + 17 * Math.max(1, pen.px));
  }
}

export function picture({ p, t, equation }: Look): Sheet {
  const mixture = esterFormed(p);
  const { acid, ratio, temp, ester, layer } = mixture;
  return {
    title: '酯化反应（可逆）',
    lines: [equation, `${acid} · n(乙醇) : n(乙酸) = ${short(ratio)} : 1 · ${short(temp, 0)} ℃`],
    apparatus: { x: 14, y: 8, w: 470, h: 316, paint: pen => paint(pen, mixture, t) },
    readings: [['酯层相对厚度', partText(Math.min(ester, 1))]],
    notes: [
      ['strong', layer === 'trace' ? '油状液体极少' : '液面上有一层无色油状液体：乙酸乙酯'],
      '酸脱羟基、醇脱氢（18O 示踪证明）',
      '浓硫酸：催化剂 + 吸水剂（使平衡正移）',
      '饱和 Na2CO3 溶液：溶解乙醇，中和乙酸，降低酯的溶解度',
      ['warning', '导管口不能插入液面以下，以防倒吸'],
    ],
  };
}
