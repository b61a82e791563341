/** Registers the reactions on rates and equilibria with the chemistry bench, in the order of its list. */
import { aceticAcid } from './kinetics/acetic-acid/reaction';
import { ironThiocyanate } from './kinetics/iron-thiocyanate/reaction';
import { nitrogenDioxide } from './kinetics/nitrogen-dioxide/reaction';
import { rateCatalyst } from './kinetics/rate-catalyst/reaction';
import { rateConcentration } from './kinetics/rate-concentration/reaction';
import { rateTemperature } from './kinetics/rate-temperature/reaction';

const REACTIONS = [
  ...[rateConcentration, rateTemperature, rateCatalyst],
  ...[ironThiocyanate, nitrogenDioxide, aceticAcid],
];

for (const reaction of REACTIONS) window.YC_CLAB?.register(reaction.id, reaction);
