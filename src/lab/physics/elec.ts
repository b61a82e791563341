/** The electricity experiments of the physics bench, in the order of its list. */
import { EMF_INTERNAL } from './elec/emf-internal/lesson';
import { MULTIMETER } from './elec/multimeter/lesson';
import { RESISTIVITY } from './elec/resistivity/lesson';
import { VA_CHARACTERISTIC } from './elec/va-characteristic/lesson';
import { vacantBench } from './vacant';

const EXPERIMENTS = [RESISTIVITY, MULTIMETER, EMF_INTERNAL, VA_CHARACTERISTIC];

const vacant = vacantBench();
if (vacant) {
  vacant.__pendingModules ??= [];
  vacant.__pendingModules.push(...EXPERIMENTS);
} else for (const { id, spec } of EXPERIMENTS) window.YC_PSLAB?.register(id, spec);
