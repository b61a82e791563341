/*
 * Draws bromine water dripping into phenol solution, with the structure of the product beside the
 * tube. The model sorts the amounts into one of three outcomes, and that outcome picks a row of
 * colours and wording which both the notes and the tube use. Volume sets the liquid's surface, and
 * the surface in turn sets where the falling drop ends and how far the particles spread. The clock
 * moves only that drop.
 */
import { roundedRectangle } from '../../../kit/rounded-rectangle';
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { type Point, particles, poly } from '../../kit/effects';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { filled, type TestTube, testTube } from '../kit/glassware';
import { phenolInBromineWater } from './model';

const TUBE: TestTube = { x: 110, y: 136, w: 76, h: 190 };
const BOTTOM = TUBE.y + TUBE.h;
const BROMINE = { conc: 'rgba(214,104,24,.95)', dilute: 'rgba(236,170,80,.9)' };

/**
 * The keys are the model's outcomes: 'none' below a ratio of 0.6, 'white' up to 2, 'yellow' above.
 * Four saturated drops to 1 mL give 1 and so white; four dilute ones give 0.2 and so none.
 */
const SEEN = {
  none: {
    heading: '看不到白色沉淀：溴不足',
    label: '略显浑浊',
    liquid: 'rgba(226,226,216,.6)',
    solid: 'rgba(250,250,246,.5)',
  },
  white: {
    heading: '产生大量白色沉淀',
    label: '白色沉淀',
    liquid: 'rgba(206,212,214,.55)',
    solid: 'rgba(255,255,252,1)',
  },
  yellow: {
    heading: '白色沉淀变黄：溴过量太多',
    label: '黄色沉淀',
    liquid: 'rgba(240,214,130,.5)',
    solid: 'rgba(232,204,50,1)',
  },
};

/**
 * `y` is the upper end of the glass, and the tip lies 68 below it.
 */
function dropper(g: ChemistryPen, x: number, y: number, bromine: string): void {
  const glass: Point[] = [
    [x - 7, y],
    [x - 7, y + 50],
    [x - 2, y + 68],
    [x + 2, y + 68],
    [x + 7, y + 50],
    [x + 7, y],
  ];
  poly(g, glass, 'rgba(250,250,248,1)');
  // Takes the four lower corners of the glass and closes them 18 below its top, which leaves air
  // above the bromine. It depends on the order of the points in `glass`.
  poly(g, [[x - 7, y + 18], ...glass.slice(1, 5), [x + 7, y + 18]], bromine);
  // The outline comes last, so that the bromine doesn't cover its inner half.
  poly(g, glass, g.ink, 1.4);
  g.c.save();
  g.c.beginPath();
  roundedRectangle(g.c, x - 10, y - 34, 20, 36, 9);
  g.c.fillStyle = 'rgba(150,70,56,1)';
  g.c.fill();
  g.c.restore();
}

/** Flat hexagon with a circle; what hangs on its corners is written there. `corners` run clockwise from the top. */
function ring(g: ChemistryPen, [x, y]: Point, r: number, corners: readonly number[]): void {
  // Steps of 60° from the top; y grows downwards, so rising numbers run clockwise. With r = 30,
  // corner 1 lies 26 to the right and 15 up.
  const corner = (i: number, reach: number): Point => {
    const angle = (Math.PI / 3) * i - Math.PI / 2;
    return [x + reach * Math.cos(angle), y + reach * Math.sin(angle)];
  };
  poly(
    g,
    [0, 1, 2, 3, 4, 5].map(i => corner(i, r)),
    g.ink,
    1.6,
  );
  g.circle(x, y, r * 0.56, g.ink, false, 1.4);
  for (const i of corners) g.line(...corner(i, r), ...corner(i, r + 10), g.ink, 1.6);
}

export function drawPhenol(g: ChemistryPen, p: Conditions, clock: number): void {
  const { outcome, isDilute, drops, volume } = phenolInBromineWater(p);
  const { heading, label, liquid, solid } = SEEN[outcome];
  // 1 mL puts the surface at 326 - 62 - 30 = 234, and 3 mL at 174. The fixed 62 keeps it above the
  // heap, which is 44 high.
  const surface = BOTTOM - 62 - 30 * volume;
  const bromine = isDilute ? BROMINE.dilute : BROMINE.conc;
  const name = `${isDilute ? '稀溴水' : '浓溴水'} ${fx(drops, 0)} 滴`;

  drawSheet(g, {
    title: '苯酚与浓溴水的反应',
    equation: 'C6H5OH + 3Br2 → C6H2Br3OH↓ + 3HBr',
    conditions: `${name} · 苯酚稀溶液 ${fx(volume)} mL`,
    notes: [
      ['heading', heading],
      '羟基使苯环活化：常温、无催化剂，取代邻位和对位的三个氢原子',
      '对比：苯的溴代要用 FeBr3 催化，只取代一个',
      ['strong', '浓溴水要稍过量，但不能过量太多'],
      ['warning', '苯酚有毒、有腐蚀性，沾到皮肤上立即用乙醇冲洗'],
    ],
    frame: { x: 40, y: 14, w: 380, h: 330 },
    apparatus(caption) {
      testTube(g, TUBE, () => {
        filled(g, TUBE, surface, liquid);
        const heap = outcome === 'none' ? 0 : 44;
        g.rect(TUBE.x - 38, BOTTOM - heap, 76, heap, solid, true);
        if (heap) g.line(TUBE.x - 38, BOTTOM - heap, TUBE.x + 38, BOTTOM - heap, faded(0.25), 1);
        const middle = (surface + BOTTOM) / 2;
        // The particles spread over the whole depth of the liquid, less 4 at either end. Without a
        // heap there are 40 of them, for a slight cloudiness.
        particles(g, 107, [TUBE.x, middle], [36, (BOTTOM - surface) / 2 - 4], heap ? 160 : 40, solid);
      });
      dropper(g, TUBE.x, 50, bromine);
      // Share of the present fall, starting again about every 1.1 s.
      const fallen = (0.9 * clock) % 1;
      // The square makes the drop speed up. It starts 4 below the tip at 118 and ends 2 above the
      // surface: 122 to 232 for 1 mL, with 149.5 at half time.
      g.circle(TUBE.x, 122 + fallen ** 2 * (surface - 124), 3, bromine, true);
      caption(name, TUBE.x + 20, 66);
      caption('苯酚稀溶液', TUBE.x + 48, surface + 16);
      caption(label, TUBE.x + 48, BOTTOM - 20, { bold: true });

      const [x, y] = [318, 150];
      // Corner 0 carries OH; 1, 3 and 5 carry Br, the two ortho places and the para place. The
      // captions below are set by hand at these corners and have to move with them.
      ring(g, [x, y], 30, [0, 1, 3, 5]);
      caption('OH', x, y - 46, { align: 'center' });
      caption('Br', x + 40, y - 18);
      caption('Br', x - 40, y - 18, { align: 'right' });
      caption('Br', x, y + 56, { align: 'center' });
      caption('2,4,6-三溴苯酚（白色）', x, y + 82, { align: 'center' });
    },
  });
}
