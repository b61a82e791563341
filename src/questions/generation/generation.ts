/** Makes practice questions: material from the archive, questions from the AI service, checked sources. */
import { escapeHtml } from '../../kit/study-text';
import type { CreateGeneration } from '../contract';
import { lastBatch } from '../last-batch';
import { createChecks } from './checks';
import { createMaterials } from './materials';
import { renderQuestions } from './question-cards';
import { createRun } from './run';

export const createGeneration: CreateGeneration = page => {
  const materials = createMaterials(page);
  const { runGen, last } = createRun(page, materials);
  return {
    runGen,
    showLastBatch() {
      const batch = lastBatch();
      if (!batch) return;
      renderQuestions(page.questionArea, batch.questions);
      page.setSteps(escapeHtml(`上一批题目:${batch.basis}`));
    },
    checks: createChecks(page, materials, last),
  };
};
