/** Registers the reactions of metals and non-metals with the chemistry bench, in the order of its list. */
import { reactionOf } from './lesson';
import { aluminiumAlkali } from './metals/aluminium-alkali/lesson';
import { chlorineMetal } from './metals/chlorine-metal/lesson';
import { chlorineWater } from './metals/chlorine-water/lesson';
import { copperNitricAcid } from './metals/copper-nitric-acid/lesson';
import { ironCopperSulfate } from './metals/iron-copper-sulfate/lesson';
import { magnesiumCarbonDioxide } from './metals/magnesium-carbon-dioxide/lesson';
import { sodiumOxygen } from './metals/sodium-oxygen/lesson';
import { sodiumWater } from './metals/sodium-water/lesson';
import { sulfurMetal } from './metals/sulfur-metal/lesson';
import { thermite } from './metals/thermite/lesson';

const LESSONS = [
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

for (const lesson of LESSONS) window.YC_CLAB?.register?.(lesson.id, reactionOf('金属与非金属单质', lesson));
