/** Registers the ionic reactions with the chemistry bench, in the order of its list. */
import { ammoniumAlkali } from './ions/ammonium-alkali/lesson';
import { bariumSulfate } from './ions/barium-sulfate/lesson';
import { carbonateAcid } from './ions/carbonate-acid/lesson';
import { complexIons } from './ions/complex-ions/lesson';
import { copperHydroxide } from './ions/copper-hydroxide/lesson';
import { hydrolysis } from './ions/hydrolysis/lesson';
import { ironHydroxide } from './ions/iron-hydroxide/lesson';
import { precipitateConversion } from './ions/precipitate-conversion/lesson';
import { silverChloride } from './ions/silver-chloride/lesson';
import { reactionOf } from './lesson';

const LESSONS = [
  silverChloride,
  bariumSulfate,
  copperHydroxide,
  ironHydroxide,
  carbonateAcid,
  ammoniumAlkali,
  hydrolysis,
  precipitateConversion,
  complexIons,
];

for (const lesson of LESSONS) window.YC_CLAB?.register?.(lesson.id, reactionOf('离子反应与溶液平衡', lesson));
