/** Makes practice questions: material from the archive, questions from the AI service, checked sources. */
import type { CreateGeneration } from '../contract';
import { createChecks } from './checks';
import { createMaterials } from './materials';
import { createRun } from './run';

export const createGeneration: CreateGeneration = page => {
  const materials = createMaterials(page);
  const { runGen, year } = createRun(page, materials);
  return { runGen, checks: createChecks(page, materials, year) };
};
