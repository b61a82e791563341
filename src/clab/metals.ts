/** Registers the reactions of metals and non-metals with the chemistry bench, in the order of its list. */
import { aluminiumAlkali } from './metals/aluminium-alkali/reaction';
import { chlorineMetal } from './metals/chlorine-metal/reaction';
import { chlorineWater } from './metals/chlorine-water/reaction';
import { copperNitricAcid } from './metals/copper-nitric-acid/reaction';
import { ironCopperSulfate } from './metals/iron-copper-sulfate/reaction';
import { magnesiumCarbonDioxide } from './metals/magnesium-carbon-dioxide/reaction';
import { sodiumOxygen } from './metals/sodium-oxygen/reaction';
import { sodiumWater } from './metals/sodium-water/reaction';
import { sulfurMetal } from './metals/sulfur-metal/reaction';
import { thermite } from './metals/thermite/reaction';

const REACTIONS = [
  sodiumWater,
  sodiumOxygen,
  ironCopperSulfate,
  aluminiumAlkali,
  thermite,
  chlorineMetal,
  chlorineWater,
  sulfurMetal,
  magnesiumCarbonDioxide,
  copperNitricAcid,
];

for (const reaction of REACTIONS) window.YC_CLAB?.register(reaction.id, reaction);
