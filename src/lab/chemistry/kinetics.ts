/** Registers the reactions on rates and equilibria with the chemistry bench, in the order of its list. */
import { aceticAcid } from './kinetics/acetic-acid/lesson';
import { ironThiocyanate } from './kinetics/iron-thiocyanate/lesson';
import { nitrogenDioxide } from './kinetics/nitrogen-dioxide/lesson';
import { rateCatalyst } from './kinetics/rate-catalyst/lesson';
import { rateConcentration } from './kinetics/rate-concentration/lesson';
import { rateTemperature } from './kinetics/rate-temperature/lesson';
import { reactionOnClock } from './lesson';

const LESSONS = [
  rateConcentration,
  rateTemperature,
  rateCatalyst,
  ironThiocyanate,
  nitrogenDioxide,
  aceticAcid,
];

for (const lesson of LESSONS)
  window.YC_CLAB?.register?.(lesson.id, reactionOnClock('反应速率与化学平衡', lesson));
