import { expect, test } from '@playwright/test';
import { modelConfig } from './ai-choice';

test('retired model names become the present one; the thinking switch survives', () => {
  const cases: [stored: string | null, model: string, thinking: string][] = [
    [null, 'deepseek-flash', 'disabled'],
    ['deepseek-chat', 'deepseek-flash', 'disabled'],
    [' deepseek-reasoner ', 'deepseek-flash', 'enabled'],
    ['deepseek-v4-flash', 'deepseek-flash', 'disabled'],
    ['other-model', 'other-model', 'disabled'],
  ];
  for (const [stored, model, type] of cases)
    expect(modelConfig(stored)).toEqual({ model, thinking: { type } });
});
