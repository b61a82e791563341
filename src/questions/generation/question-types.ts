/** The window's question types; every question of a batch has the same. */
export interface TypeConfig {
  /** as the user reads it */
  label: string;
  /** the word that every question of the reply must carry */
  jsonType: '单选' | '多选' | '填空' | '解答';
}

export const TYPES: Readonly<Record<string, TypeConfig>> = {
  single: { label: '单选题', jsonType: '单选' },
  multi: { label: '多选题', jsonType: '多选' },
  blank: { label: '填空题', jsonType: '填空' },
  essay: { label: '解答大题', jsonType: '解答' },
};

export const typeOf = (value: string): TypeConfig =>
  Object.hasOwn(TYPES, value) ? TYPES[value] : TYPES.single;

export const OPTION_LETTERS = 'ABCDE';

export const hasOptions = (jsonType: string): boolean => jsonType === '单选' || jsonType === '多选';
