const BEFORE_CHANGE = /\p{Script=Han}(?=[A-Z])|[\w₀-₉⁺⁻)\]](?=\p{Script=Han})/gu;

/** A blank between a formula and the Chinese beside it, where a name was put into a sentence. */
export const spaced = (text: string): string => text.replace(BEFORE_CHANGE, '$& ');
