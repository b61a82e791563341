import { type Rules, rewritten } from '../../kit/rewritten';

/** Formulas with numbers put in, as a student writes them: `1x² + -2x` is x² − 2x. */
const SPELLINGS: Rules = [
  [/log_a /g, 'logₐ '],
  [/\(x − 0\)/g, 'x'],
  [/\+ -(?=\d)/g, '− '],
  [/− -(?=\d)/g, '+ '],
  [/(^|[^\w)])-(?=\d)/g, '$1−'],
  [/(^|[^\d.])1(?=\(?x)/g, '$1'],
  [/ [+−] 0x?(?![\d.x])/g, ''],
];

export const tidy = (text: string): string => rewritten(text, SPELLINGS);
