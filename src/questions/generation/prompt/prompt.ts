/** The two texts of a request for a batch: the rules, and what it is about with its materials. */
import type { Board } from '../../../kit/knowledge';
import type { QuestionTarget, SearchedYear } from '../../contract';
import { contextText } from './context';
import { type FoundMaterials, materialBlocks } from './material-blocks';
import { scopeOf } from './scope';
import { type BatchRules, systemPrompt } from './system';

export interface PromptInput extends BatchRules {
  target: QuestionTarget;
  materials: FoundMaterials;
  year: SearchedYear | null;
  subjectName: string;
  boards: readonly Board[];
}

export function buildPrompt(input: PromptInput): { system: string; user: string } {
  const { target, materials, year, subjectName, boards } = input;
  const scope = scopeOf(target, year);
  const context = contextText(scope, target.kw ?? '', subjectName, boards);
  return {
    system: systemPrompt(scope, input),
    user: [context, ...materialBlocks(materials, scope.year)].join('\n\n'),
  };
}
