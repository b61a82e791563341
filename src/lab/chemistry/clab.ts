/** The chemistry bench; the group modules register their reactions with it. */
import { createChemistryBench } from './bench';

window.YC_CLAB = createChemistryBench();
