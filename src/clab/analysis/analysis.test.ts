/** The figures were worked out apart from the models. */
import { expect, test } from '@playwright/test';
import { context, expectSound, observe, textOf } from '../../../tests/support/reactions';
import type { Conditions } from '../kit/conditions';
import type { Reaction } from '../kit/reaction';
import { acidBaseTitration } from './acid-base-titration/reaction';
import { anionReaction } from './anions/reaction';
import { flameTestReaction } from './flame-test/reaction';
import { gasCollectionReaction } from './gas-collection/reaction';
import { iodineReaction } from './iodine/reaction';
import { ironIonsReaction } from './iron-ions/reaction';
import { permanganateTitration } from './permanganate-titration/reaction';
import { sulfurDioxideReaction } from './sulfur-dioxide/reaction';

/**
 * Grouping the reactions into two spread arrays changes nothing in the result: one flat list of
 * eight, which the last loop turns into one test apiece.
 */
const ALL = [
  ...[flameTestReaction, ironIonsReaction, anionReaction, iodineReaction],
  ...[acidBaseTitration, permanganateTitration, gasCollectionReaction, sulfurDioxideReaction],
];

/**
 * A row holds the reaction, the choices that differ from its defaults, the zero-based index given
 * to `context`, and the expected measures. In the titrations the index sets the reading, 0.5 mL a
 * step: index 19 stands for 10 mL, index 39 for 20 mL.
 */
const MEASURED: readonly [Reaction, Conditions, index: number, measures: Record<string, unknown>][] = [
  [flameTestReaction, {}, 0, { bright: 44.8, dur: 9, color: '黄色' }],
  [flameTestReaction, { metal: 'k' }, 0, { color: '黄中略带紫，不能确认' }],
  [flameTestReaction, { metal: 'k', glass: 'cobalt' }, 0, { color: '紫色' }],
  [ironIonsReaction, { sample: 'fe3' }, 0, { color: 46.5, cFlask: '2.00×10⁻⁴' }],
  // 0.2 mmol of BaSO4; with nitric acid 12 % more from SO3(2−)
  [anionReaction, {}, 0, { mass: 46.68, falseMass: 0, pH: 0.85 }],
  [anionReaction, { acid: 'hno3' }, 0, { mass: 52.28, falseMass: 5.6 }],
  [anionReaction, { anion: 'cl', acid: 'hno3' }, 0, { mass: 28.66, falseMass: 0 }],
  [iodineReaction, {}, 0, { E: 98.8, cW: 0.000116 }],
  // half of the acid is left in 20 + 10 mL: 1/30 mol/L
  [acidBaseTitration, {}, 19, { vb: 10, pH: 1.48, indV: 20.001 }],
  [acidBaseTitration, {}, 39, { vb: 20, pH: 7 }],
  [acidBaseTitration, { indicator: 'methyl' }, 0, { indV: 19.96, relErr: -0.2 }],
  [permanganateTitration, {}, 39, { vb: 20, nMn: 0.4, cFe: 0.1001, relErr: 0.1 }],
  [permanganateTitration, {}, 49, { vb: 25, nMn: 0.4 }],
  [gasCollectionReaction, {}, 0, { purity: 91.3, vol: 63 }],
];

// The index goes into the title because some rows share a reaction and the same choices, and
// Playwright refuses two tests of one title in a file.
for (const [reaction, changed, index, measures] of MEASURED) {
  test(`${reaction.id} ${JSON.stringify(changed)} ${index + 1}`, () => {
    // `toMatchObject` compares just the keys a row lists, so other measures may change unnoticed.
    expect(observe(reaction, changed, context(index)).measures).toMatchObject(measures);
  });
}

test('what is seen never contradicts what is in the tube', () => {
  expect(textOf(ironIonsReaction, { test: 'kscn' })).toContain('溶液不变红');
  expect(textOf(ironIonsReaction, { test: 'chlorine' })).toContain('试样含有 Fe²⁺，不含 Fe³⁺');
  // Hydrochloric acid gives AgCl with any sample, so the text must name the acid as the source.
  expect(textOf(anionReaction, { anion: 'cl', acid: 'hcl' })).toContain('稀盐酸自己带来了 Cl⁻');
  expect(textOf(gasCollectionReaction, { gas: 'nh3', method: 'water', tail: 'water' })).toContain(
    '不能用排水法',
  );
  // The method stays at its default here, which leaves the tail gas as the thing to be warned
  // about.
  expect(textOf(gasCollectionReaction, { gas: 'cl2', tail: 'vent' })).toContain('应当用 NaOH 溶液吸收');
});

for (const reaction of ALL)
  test(`${reaction.id} says nothing wrong, whatever is chosen`, () => expectSound(reaction));
