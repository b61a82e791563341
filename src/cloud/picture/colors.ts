import type { Board } from '../../kit/knowledge';

/** Colours of the mathematics boards, for a knowledge base that gives them none. */
const BOARD_COLORS: Readonly<Record<string, number>> = {
  calculus: 0x4fc3f7,
  solid: 0xff8a65,
  analytic: 0xaed581,
  stats: 0xba68c8,
  trig_seq: 0xffd54f,
  sets: 0x4db6ac,
  vector: 0xf06292,
  inequality: 0xffb74d,
  complex: 0x90a4ae,
  counting: 0x7986cb,
};
const NO_COLOR = 0xcccccc;

/** A colour written as six hexadecimal digits, with or without `#`. */
export const colorNumber = (text: string | null | undefined): number | undefined =>
  /^#?[0-9a-f]{6}$/i.test(text ?? '') ? Number.parseInt(text!.replace('#', ''), 16) : undefined;

export const boardColor = (boards: readonly Board[], id: string): number =>
  colorNumber(boards.find(board => board.id === id && board.color)?.color) ?? BOARD_COLORS[id] ?? NO_COLOR;

export const hexColor = (color: number): string => `#${color.toString(16).padStart(6, '0')}`;
