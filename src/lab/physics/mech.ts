/** The mechanics experiments of the physics bench, in the order of its list. */
import { FORCE_COMPOSITION } from './mech/force-composition/lesson';
import { HOOKE_LAW } from './mech/hooke-law/lesson';
import { LINEAR_MOTION } from './mech/linear-motion/lesson';
import { MECH_ENERGY } from './mech/mech-energy/lesson';
import { MOMENTUM } from './mech/momentum/lesson';
import { NEWTON_SECOND } from './mech/newton-second/lesson';
import { PROJECTILE } from './mech/projectile/lesson';
import { SIMPLE_PENDULUM } from './mech/simple-pendulum/lesson';

const EXPERIMENTS = [
  LINEAR_MOTION,
  NEWTON_SECOND,
  FORCE_COMPOSITION,
  HOOKE_LAW,
  PROJECTILE,
  MECH_ENERGY,
  MOMENTUM,
  SIMPLE_PENDULUM,
];

for (const { id, spec } of EXPERIMENTS) window.YC_PSLAB?.register?.(id, spec);
