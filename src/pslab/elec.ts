/** The electricity experiments of the physics bench, in the order of its list. */
import { EMF_INTERNAL } from './elec/emf-internal/emf-internal';
import { MULTIMETER } from './elec/multimeter/multimeter';
import { RESISTIVITY } from './elec/resistivity/resistivity';
import { VA_CHARACTERISTIC } from './elec/va-characteristic/va-characteristic';

for (const spec of [RESISTIVITY, MULTIMETER, EMF_INTERNAL, VA_CHARACTERISTIC])
  window.YC_PSLAB?.register(spec.id!, spec);
