/** The three steps of a precipitation test, or the gas of a carbonate led into limewater. */
import { bubbles, grains, precipitate } from '../../../apparatus/contents';
import { stopper } from '../../../apparatus/fittings';
import { liquid, surfaceOf, testTube, tubing } from '../../../apparatus/glassware';
import { type Sample, tubeRow } from '../../../apparatus/tube-row';
import { short } from '../../../numbers';
import { GREEN, RED } from '../../../picture/palette';
import type { Box, Pen } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type AnionModel, anionModel } from './model';
import { ACIDS, ANIONS, verdictOf } from './texts';

const TUBE = { x: 70, y: 44, w: 50, h: 162 };
const PITCH = 142;

function precipitation(pen: Pen, { anion, acid, hasAcid }: AnionModel): void {
  const { reagent, last } = ANIONS[anion];
  const filled = (share: number, solid: number) => (tube: Box) => {
    liquid(pen, tube, surfaceOf(tube, share));
    precipitate(pen, tube, solid);
  };
  const samples: readonly Sample[] = [
    { name: hasAcid ? `① 加${ACIDS[acid]}` : '① 没有加酸', seen: '无明显现象', fill: filled(0.34, 0) },
    { name: [`② 加 ${reagent}`, `② ${reagent}`], seen: '白色沉淀', fill: filled(0.48, 38) },
    ...(hasAcid ? [{ name: [`③ 再加${last}`, '③ 再加酸'], seen: '沉淀不溶解', fill: filled(0.6, 38) }] : []),
  ];
  tubeRow(pen, TUBE, PITCH, samples);
  for (let i = 1; i < samples.length; i++) {
    const middle = TUBE.x + (i - 0.5) * PITCH;
    pen.arrow(middle - 22, 136, middle + 22, 136);
  }
}

const CARBONATE = { x: 110, y: 52, w: 60, h: 180 };
const LIMEWATER = { x: 250, y: 82, w: 54, h: 150 };
const INLET = 214;

function gasTest(pen: Pen): void {
  const [surface, limewater] = [surfaceOf(CARBONATE, 0.36), surfaceOf(LIMEWATER, 0.55)];
  testTube(pen, CARBONATE, () => {
    liquid(pen, CARBONATE, surface);
    bubbles(pen, { x: 86, y: surface + 3, w: 48, h: 220 - surface }, 16, 0);
  });
  testTube(pen, LIMEWATER, () => {
    liquid(pen, LIMEWATER, limewater, 'rgba(226,228,224,.9)');
    grains(pen, { x: 223, y: limewater, w: 54, h: 82 }, 220, '#FFFFFF');
    precipitate(pen, LIMEWATER, 16);
  });
  tubing(pen, [
    [CARBONATE.x, 74],
    [CARBONATE.x, 20],
    [LIMEWATER.x, 20],
    [LIMEWATER.x, INLET],
  ]);
  stopper(pen, CARBONATE.x, CARBONATE.y, CARBONATE.w);
  bubbles(pen, { x: 238, y: limewater + 4, w: 24, h: INLET - limewater }, 6, 0);
  const centred = { align: 'center' } as const;
  const below = 250;
  pen.text('① 加稀盐酸', CARBONATE.x, below, centred);
  pen.text('② 澄清石灰水', LIMEWATER.x + 4, below, centred);
  pen.text('冒气泡', 70, surface + 24, { align: 'right', bold: true });
  pen.text('变浑浊', LIMEWATER.x + 36, limewater + 24, { bold: true });
  pen.text('导管', 180, 34, centred);
}

const sceneOf = (m: AnionModel): Scene =>
  m.isGas
    ? { x: 10, y: 8, w: 340, h: 256, paint: gasTest }
    : { x: 0, y: 12, w: m.hasAcid ? 424 : 282, h: 226, paint: pen => precipitation(pen, m) };

function orderOf({ isGas, hasAcid }: AnionModel): string {
  if (isGas) return '先加酸，再检验放出的气体';
  return hasAcid ? '先酸化，再加沉淀剂，最后加稀酸验证' : '没有酸化，直接加沉淀剂';
}

export function picture({ p, rows, equation }: Look): Sheet {
  const m = anionModel(p);
  const { name, alike } = ANIONS[m.anion];
  return {
    title: 'SO₄²⁻ / Cl⁻ / CO₃²⁻ 的检验',
    lines: [
      ...equation.split('；'),
      `${name} · ${orderOf(m)}（顺序错了结论就错） · ${short(m.conc)} mol/L，${short(m.volume, 1)} mL`,
    ],
    apparatus: sceneOf(m),
    readings: [
      ['理论沉淀质量', `${short(m.mass, 3)} mg`],
      ['干扰引入的"假沉淀"质量', `${short(m.falseMass, 3)} mg`, m.falseMass ? RED : GREEN],
      ['酸化后的 pH', short(m.pH, 2)],
      ['主要干扰离子', alike],
    ],
    notes: [
      [m.outcome === 'sound' ? 'good' : 'warning', verdictOf(m)],
      recordNote(rows, [
        ['vol', 'V'],
        ['mass', '沉淀'],
        ['falseMass', '假沉淀'],
        ['pH', 'pH'],
      ]),
    ],
  };
}
