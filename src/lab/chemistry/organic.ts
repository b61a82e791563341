/** Registers the organic reactions with the chemistry bench, in the order of its list. */
import { reactionOnClock } from './lesson';
import { benzene } from './organic/benzene/lesson';
import { esterHydrolysis } from './organic/ester-hydrolysis/lesson';
import { esterification } from './organic/esterification/lesson';
import { ethanolDehydration } from './organic/ethanol-dehydration/lesson';
import { ethanolOxidation } from './organic/ethanol-oxidation/lesson';
import { ethyleneBromine } from './organic/ethylene-bromine/lesson';
import { glucose } from './organic/glucose/lesson';
import { methaneChlorine } from './organic/methane-chlorine/lesson';
import { phenol } from './organic/phenol/lesson';
import { polyethylene } from './organic/polyethylene/lesson';
import { starch } from './organic/starch/lesson';

const LESSONS = [
  methaneChlorine,
  ethyleneBromine,
  polyethylene,
  ethanolOxidation,
  ethanolDehydration,
  esterification,
  esterHydrolysis,
  glucose,
  starch,
  benzene,
  phenol,
];

for (const lesson of LESSONS) window.YC_CLAB?.register(lesson.id, reactionOnClock('有机反应', lesson));
