/** One delivery line through all reagents; the last of them takes up what is left of the gas. */
import { bubbles, precipitate } from '../../../apparatus/contents';
import { stopper } from '../../../apparatus/fittings';
import { absorber, liquid, surfaceOf, testTube, tubing } from '../../../apparatus/glassware';
import { short } from '../../../numbers';
import { faded, GLASS, GREY, WATER } from '../../../picture/palette';
import type { Box, Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { BLUE_LITMUS, RED_LITMUS } from '../../colours';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type Change, type Reagent, type SulfurDioxideModel, sulfurDioxideModel } from './model';
import { REAGENTS, seenOf } from './reagents';

const LEVEL = 36;
const TUBE = { x: 152, y: 64, w: 48, h: 142 };
const PITCH = 88;
/** of both tubes, from the axis of the stopper */
const HOLE = 9;
/** a wide tube with litmus paper in it */
const PAPER = { x: 62, y: LEVEL - 14, w: 62, h: 28 };
const ABSORBER = { x: 516, y: 132, w: 84, h: 74 };

const SOLUTIONS = [
  { key: 'fuchsin', name: ['品红溶液', '品红'], rgb: '222,40,120' },
  { key: 'kmno4', name: ['酸性 KMnO4', 'KMnO4'], rgb: '140,30,136' },
  { key: 'h2s', name: ['H2S 溶液', 'H2S'], rgb: '' },
  { key: 'chlorine', name: '氯水', rgb: '196,214,70' },
] as const;

/** Without any of its old colour it looks like water. */
const paling = (rgb: string, { left }: Change): string =>
  left ? `rgba(${rgb},${0.07 + 0.68 * left})` : WATER;

/** What is seen stands below a vessel; the chosen one is framed. */
function label(
  pen: Pen,
  { x, y, w, h }: Box,
  name: string | readonly string[],
  seen: string,
  isChosen: boolean,
  room = PITCH - 6,
): void {
  if (isChosen)
    pen.box(x - w / 2 - 9, y - 16, w + 18, h + 24, { stroke: faded(0.6), width: 1.6, dash: [5, 4] }, 6);
  const style = { align: 'center', bold: isChosen } as const;
  const names = [name].flat().filter(one => pen.widthOf(one, style) < room);
  pen.text(names, x, y + h + 23, style);
  pen.text(seen, x, y + h + 43, { align: 'center', bold: isChosen, color: isChosen ? undefined : GREY });
}

function paint(pen: Pen, gas: SulfurDioxideModel): void {
  const isChosen = (key: Reagent) => gas.reagent === key;
  const brief = (key: Reagent) => REAGENTS[key].brief[gas.changes[key].extent];
  const tubes = SOLUTIONS.map((solution, i) => ({ ...solution, tube: { ...TUBE, x: TUBE.x + i * PITCH } }));

  for (const { key, rgb, tube } of tubes) {
    const change = gas.changes[key];
    const surface = surfaceOf(tube, 0.5);
    testTube(pen, tube, () => {
      liquid(
        pen,
        tube,
        surface,
        rgb ? paling(rgb, change) : `rgba(236,222,120,${0.1 + change.degree / 160})`,
      );
      if (!rgb) precipitate(pen, tube, change.degree / 5, '#EBD964');
      bubbles(pen, { x: tube.x - 20, y: surface + 3, w: 22, h: 52 }, 5, 0);
    });
  }
  const outlet = ({ x, y }: Box): Point[] => [
    [x + HOLE, y + 24],
    [x + HOLE, LEVEL],
  ];
  const inlet = ({ x, y, h }: Box): Point[] => [
    [x - HOLE, LEVEL],
    [x - HOLE, y + h - 14],
  ];
  tubing(pen, [
    [-22, LEVEL],
    [PAPER.x - PAPER.w / 2, LEVEL],
  ]);
  tubing(pen, [[PAPER.x + PAPER.w / 2, LEVEL], ...inlet(tubes[0].tube)]);
  tubes.forEach(({ tube }, i) => {
    const next = tubes[i + 1];
    const end: Point[] = next
      ? inlet(next.tube)
      : [
          [ABSORBER.x, LEVEL],
          [ABSORBER.x, ABSORBER.y - 20],
        ];
    tubing(pen, [...outlet(tube), ...end]);
  });
  for (const { tube } of tubes) stopper(pen, tube.x, tube.y, tube.w);
  absorber(pen, ABSORBER, paling('232,80,140', gas.changes.naoh));

  const { x, y, w, h } = PAPER;
  pen.box(x - w / 2, y, w, h, { fill: GLASS, width: 1.8 }, 6);
  pen.box(x - 20, y + 9, 40, 10, { fill: BLUE_LITMUS, width: 0.8 });
  const { extent, left } = gas.changes.litmus;
  if (extent !== 'begun') pen.box(x - 20, y + 9, 40 * (1 - left), 10, { fill: RED_LITMUS, width: 0.8 });

  pen.solid(x - w / 2 - 9, y - 16, w + 18, 16); // the frame's place
  pen.text(['SO2 →', 'SO2'], -24, LEVEL - 18);
  label(pen, PAPER, ['湿润蓝色石蕊试纸', '石蕊试纸'], brief('litmus'), isChosen('litmus'), PITCH + 16);
  for (const { key, name, tube } of tubes) label(pen, tube, name, brief(key), isChosen(key));
  label(pen, ABSORBER, ['NaOH 和酚酞', 'NaOH'], brief('naoh'), isChosen('naoh'));
}

export function picture({ p, rows, equation }: Look): Sheet {
  const gas = sulfurDioxideModel(p);
  const reagent = REAGENTS[gas.reagent];
  return {
    title: 'SO₂ 的性质（漂白性 / 还原性 / 酸性氧化物 / 氧化性）',
    lines: [
      equation.startsWith('无') ? `${reagent.name}：${reagent.property}` : equation,
      `c(SO₂) = ${short(gas.conc)} mol/L，通气 ${gas.time} s`,
    ],
    apparatus: { x: -28, y: 2, w: 594, h: 260, paint: pen => paint(pen, gas) },
    readings: [
      ['体现的性质', reagent.property],
      ['品红褪色率', `${short(gas.fade, 1)}%`],
      ['对应溶液 pH', short(gas.pH, 2)],
    ],
    notes: [
      ['strong', `${reagent.name}：${seenOf(gas)}`],
      recordNote(rows, [
        ['conc', 'c'],
        ['fade', '褪色%'],
        ['pH', 'pH'],
        ['litmus', '石蕊'],
      ]),
      reagent.phenomena[1],
      ['warning', 'SO₂ 有毒，尾气用 NaOH 溶液吸收'],
    ],
  };
}
