/*
 * Draws a gas being led from a generator into a jar by one of three methods, with notes on whether
 * the method and the tail gas treatment suit it. `gasCollection` decides both; `collecting` turns
 * the method into a jar position and a tube path, and the purity into the height of gas in the
 * jar.
 */
import type { ChemistryPen } from '../../contract';
import { insideOutline, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import type { Point } from '../../kit/effects';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { gasCollection, TAILS } from './model';

/**
 * Keyed by formula; a gas that isn't listed gets the grey in `collecting`.
 */
const COLOR: Readonly<Record<string, string>> = { 'Cl₂': '196,214,60' };
const JAR = { x: 330, y: 130, w: 100, h: 170 };

/** A delivery tube along these points. */
const delivery = (g: ChemistryPen, points: readonly Point[]): void => {
  // The outline goes first and a narrower pale stroke over it, which makes the tube look hollow.
  // Save and restore keep that stroke style from reaching later drawing.
  vessel(g, points, 6);
  g.c.save();
  g.c.strokeStyle = 'rgba(246,242,233,1)';
  g.c.lineWidth = 3;
  g.c.beginPath();
  // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
  for (const [x, y] of points) g.c.lineTo(x, y);
  g.c.stroke();
  g.c.restore();
};

/** The jar's opening is up, or down when it hangs or stands in water. */
function jar(g: ChemistryPen, isOpenUp: boolean, share: number, rgb: string, hasWater: boolean): void {
  const { x, y, w, h } = JAR;
  // `end` is the closed end. Upright, the mouth is at 130 and the end at 300; inverted, they
  // change places, and the signs below flip with them.
  const end = isOpenUp ? y + h : y;
  const mouth = isOpenUp ? y : y + h;
  const shoulder = mouth + (isOpenUp ? 26 : -26);
  const outline: Point[] = [
    [x + 18, mouth],
    [x + 18, shoulder - (isOpenUp ? 10 : -10)],
    [x, shoulder + (isOpenUp ? 8 : -8)],
    [x, end],
    [x + w, end],
    [x + w, shoulder + (isOpenUp ? 8 : -8)],
    [x + w - 18, shoulder - (isOpenUp ? 10 : -10)],
    [x + w - 18, mouth],
  ];
  insideOutline(g, outline, () => {
    // Gas is measured from the closed end, and over water the rest of the jar is filled with
    // water.
    const height = h * share;
    g.rect(x, isOpenUp ? end - height : end, w, height, `rgba(${rgb},.5)`, true);
    if (hasWater) g.liquid(x, end + height, w, h - height, 'rgba(150,195,225,.65)');
  });
  vessel(g, outline);
}

function collecting(g: ChemistryPen, caption: Caption, p: Conditions): void {
  const { key, purity, gas, isSuitable } = gasCollection(p);
  const { x, y, w, h } = JAR;
  const rgb = COLOR[gas.formula] ?? '200,206,216';
  const outlet: Point = [140, 150];
  if (key === 'water') {
    g.liquid(290, 250, 190, 90, 'rgba(150,195,225,.45)');
    vessel(g, [
      [290, 226],
      [290, 340],
      [480, 340],
      [480, 226],
    ]);
    // Dividing by 130 keeps water in view even at the best purity: carbon dioxide after 30 s is
    // 88.5 % pure and fills 0.68 of the jar. An unsuitable gas gets a fixed 0.12.
    jar(g, false, isSuitable ? purity / 130 : 0.12, rgb, true);
    delivery(g, [outlet, [140, 110], [270, 110], [270, 322], [x + 34, 322], [x + 34, 296]]);
    for (let i = 0; i < 5; i++) g.bubble(x + 40 + ((i * 17) % 34), 284 - 24 * i, 3);
    caption('水槽', 385, 362, { align: 'center' });
  } else {
    const isUp = key === 'up';
    jar(g, isUp, purity / 100, rgb, false);
    // Both paths stop just short of the closed end, 12 from the bottom or 14 from the top; the
    // inverted jar is entered from below.
    const end: Point[] = isUp
      ? [
          [x + w / 2, 100],
          [x + w / 2, y + h - 12],
        ]
      : [
          [270, 100],
          [270, y + h + 26],
          [x + w / 2, y + h + 26],
          [x + w / 2, y + 14],
        ];
    delivery(g, [outlet, [140, 100], ...end]);
    caption('导管伸到瓶底', x + w + 10, isUp ? y + h - 16 : y + 20);
  }
  vessel(g, [
    [126, 160],
    [126, 196],
    [84, 296],
    [196, 296],
    [154, 196],
    [154, 160],
  ]);
  // Drawn after the tube and the flask, so that the stopper covers where they meet.
  g.rect(120, 150, 40, 16, 'rgba(128,100,84,1)', true);
  caption('发生装置', 140, 322, { align: 'center' });
}

export function drawGasCollection(g: ChemistryPen, p: Conditions): void {
  const { gas, method, tail, why, purity, volume, isSuitable, isTailSafe } = gasCollection(p);
  // The equation line has no room for conditions above an arrow, so the whole arrow becomes `＝`.
  // For a wrong tail gas choice, the note recommends the first entry in the gas's list.
  drawSheet(g, {
    title: `用${method.name}收集${gas.name}`,
    equation: gas.equation.replace(/--(.+)-->/, '＝'),
    conditions: `适用于${method.need}`,
    notes: [
      [isSuitable ? 'heading' : 'warning', why],
      `${fx(volume, 0)} mL，纯度约 ${fx(purity, 0)}%`,
      gas.test,
      isTailSafe
        ? `尾气：${TAILS[tail]}`
        : ['warning', `${gas.formula} 的尾气不能${TAILS[tail]}，应当${TAILS[gas.tails[0]!]}`],
    ],
    frame: { x: 70, y: 84, w: 470, h: 284 },
    apparatus: caption => collecting(g, caption, p),
  });
}
