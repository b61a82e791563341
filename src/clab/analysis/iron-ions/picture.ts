/*
 * Draws the sample with three reagents side by side, coloured by which iron ions `ironIons` finds
 * above the visible limit. All three tubes appear whatever reagent is chosen; that choice only
 * affects the conditions line and the notes taken from `TESTS`.
 */
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { PITCH, type Sample, tubeRow } from '../../kit/tubes';
import { ironIons } from './model';
import { TESTS } from './tests';

const GREEN = 'rgba(196,222,198,.75)';
const YELLOW = 'rgba(224,186,110,.6)';
const BROWN = 'rgba(150,72,32,.9)';

export function drawIronIons(g: ChemistryPen, p: Conditions): void {
  const sample = ironIons(p);
  const { isFerrous, hasFe2, hasFe3, color, volume } = sample;
  const test = TESTS[sample.test] ?? TESTS.kscn!;
  // The sample's own colour, kept where a reagent does nothing; Fe³⁺ hides the pale green.
  const own = hasFe3 ? YELLOW : GREEN;
  // FeSO₄ oxidised by 0.3 holds 0.07 mol/L Fe²⁺ and 0.03 mol/L Fe³⁺, so the tubes show red,
  // grey-green with red-brown, and blue together.
  const tubes: Sample[] = [
    {
      label: '加 KSCN',
      result: hasFe3 ? '变红' : '不变红',
      liquid: hasFe3 ? 'rgba(178,32,32,.75)' : own,
    },
    {
      label: '加 NaOH',
      result: hasFe2 ? (hasFe3 ? '灰绿带红褐' : '白→灰绿→红褐') : '红褐色沉淀',
      liquid: 'rgba(226,232,228,.6)',
      solid: hasFe2 ? 'rgba(120,150,120,.9)' : BROWN,
    },
    {
      label: '加 K₃[Fe(CN)₆]',
      result: hasFe2 ? '蓝色沉淀' : '无蓝色沉淀',
      liquid: hasFe2 ? 'rgba(90,120,190,.45)' : own,
      ...(hasFe2 && { solid: 'rgba(30,58,150,.95)' }),
    },
  ];
  drawSheet(g, {
    title: 'Fe²⁺ 与 Fe³⁺ 的检验',
    equation: isFerrous ? '试样：FeSO₄ 溶液' : '试样：FeCl₃ 溶液',
    conditions: `本次所用试剂：${test.name}`,
    notes: [
      ['heading', test.proves(sample)],
      ...test.seen(sample),
      `取 ${fx(volume, 1)} mL 定容到 50.00 mL，红色读数 ${fx(color, 1)}`,
    ],
    frame: { x: 40, y: 60, w: 3 * PITCH, h: 270 },
    apparatus: caption => tubeRow(g, caption, 40 + PITCH / 2, 94, tubes),
  });
}
