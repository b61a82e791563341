/** The magnetism experiments of the physics bench, in the order of its list. */
import { AMPERE_FORCE } from './mag/ampere-force/lesson';
import { LENZ_LAW } from './mag/lenz-law/lesson';
import { TRANSFORMER } from './mag/transformer/lesson';
import { vacantBench } from './vacant';

const vacant = vacantBench();
if (vacant) {
  vacant._specs ??= {};
  const specs = vacant._specs;
  vacant.register = (id, spec) => {
    specs[id] = spec;
  };
}

for (const { id, spec } of [LENZ_LAW, AMPERE_FORCE, TRANSFORMER]) window.YC_PSLAB?.register(id, spec);
