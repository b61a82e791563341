/** Registers the organic reactions with the chemistry bench, in the order of its list. */
import { benzene } from './organic/benzene/reaction';
import { esterHydrolysis } from './organic/ester-hydrolysis/reaction';
import { esterification } from './organic/esterification/reaction';
import { ethanolDehydration } from './organic/ethanol-dehydration/reaction';
import { ethanolOxidation } from './organic/ethanol-oxidation/reaction';
import { ethyleneBromine } from './organic/ethylene-bromine/reaction';
import { glucose } from './organic/glucose/reaction';
import { methaneChlorine } from './organic/methane-chlorine/reaction';
import { phenol } from './organic/phenol/reaction';
import { polyethylene } from './organic/polyethylene/reaction';
import { starch } from './organic/starch/reaction';

const REACTIONS = [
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

for (const reaction of REACTIONS) window.YC_CLAB?.register(reaction.id, reaction);
