/** Registers the reactions of testing, separating and measuring with the chemistry bench, in the order of its list. */
import { acidBaseTitration } from './analysis/acid-base-titration/lesson';
import { anions } from './analysis/anions/lesson';
import { flameTest } from './analysis/flame-test/lesson';
import { gasCollection } from './analysis/gas-collection/lesson';
import { iodine } from './analysis/iodine/lesson';
import { ironIons } from './analysis/iron-ions/lesson';
import { permanganateTitration } from './analysis/permanganate-titration/lesson';
import { sulfurDioxide } from './analysis/sulfur-dioxide/lesson';
import { reactionOf } from './lesson';

const LESSONS = [
  flameTest,
  ironIons,
  anions,
  iodine,
  acidBaseTitration,
  permanganateTitration,
  gasCollection,
  sulfurDioxide,
];

for (const lesson of LESSONS) window.YC_CLAB?.register?.(lesson.id, reactionOf('物质检验·分离·定量', lesson));
