/** Registers the organic reactions with the chemistry bench, in the order of its list. */
import { type Lesson, type Reaction, reactionOf } from './lesson';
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

/** The live state keeps the time of the picture, which a reset doesn't turn back: bubbles never jump. */
function onStatesClock(lesson: Lesson): Reaction {
  const reaction = reactionOf('有机反应', lesson);
  return {
    ...reaction,
    step(_p, state, dt) {
      if (state) state.anim = (Number(state.anim) || 0) + dt;
    },
    draw: (g, p, state) => reaction.draw!(g, p, { ...state, t: Number(state?.anim ?? state?.t) || 0 }),
  };
}

for (const lesson of LESSONS) window.YC_CLAB?.register?.(lesson.id, onStatesClock(lesson));
