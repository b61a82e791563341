/** The mechanics experiments of the physics bench, in the order of its list. */
import { FORCE_COMPOSITION } from './mech/force-composition/force-composition';
import { HOOKE_LAW } from './mech/hooke-law/lesson';
import { LINEAR_MOTION } from './mech/linear-motion/linear-motion';
import { MECH_ENERGY } from './mech/mech-energy/mech-energy';
import { MOMENTUM } from './mech/momentum/momentum';
import { NEWTON_SECOND } from './mech/newton-second/newton-second';
import { PROJECTILE } from './mech/projectile/projectile';
import { SIMPLE_PENDULUM } from './mech/simple-pendulum/simple-pendulum';

const EXPERIMENTS = [
  ...[LINEAR_MOTION, NEWTON_SECOND, FORCE_COMPOSITION, HOOKE_LAW],
  ...[PROJECTILE, MECH_ENERGY, MOMENTUM, SIMPLE_PENDULUM],
];

for (const { id, spec } of EXPERIMENTS) window.YC_PSLAB?.register(id, spec);
