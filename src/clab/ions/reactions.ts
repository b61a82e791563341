/** The ionic reactions, in the order of the bench's list. */

import { reactionOf } from '../lesson';
import { ammoniumAlkali } from './ammonium-alkali/reaction';
import { bariumSulfate } from './barium-sulfate/reaction';
import { carbonateAcid } from './carbonate-acid/lesson';
import { complexIons } from './complex-ions/reaction';
import { copperHydroxide } from './copper-hydroxide/reaction';
import { hydrolysis } from './hydrolysis/reaction';
import { ironHydroxide } from './iron-hydroxide/reaction';
import { precipitateConversion } from './precipitate-conversion/reaction';
import { GROUP } from './reaction';
import { silverChloride } from './silver-chloride/reaction';

export const IONIC_REACTIONS = [
  silverChloride,
  bariumSulfate,
  copperHydroxide,
  ironHydroxide,
  reactionOf(GROUP, carbonateAcid),
  ammoniumAlkali,
  hydrolysis,
  precipitateConversion,
  complexIons,
];
