/** Lengths in stage pixels, times in seconds, unless a name or a line says otherwise. */

/** font size of a symbol on the stage, and in the tray */
export const SYMBOL_SIZE = 48;
export const TRAY_SIZE = 34;

/** characters with a role of their own */
export const OPEN = '(';
export const CLOSE = ')';
export const PLUS = '+';
export const SQ = '²';
/** the fraction line that the typesetter makes; never the minus sign */
export const BAR = '-';
export const HALF = '½';
export const MU = 'μ';
export const DIV = '÷';
export const EQ = '=';
export const ARROW = '→';

/** Writing marks: they stand in a body, but no formula is recognised by them. */
const MARKS = new Set(['+', '−', '×', DIV, EQ, OPEN, CLOSE, SQ, '√', '·']);
export const isMark = (ch: string): boolean => MARKS.has(ch);

/** The symbols that live on the stage as bodies of their own kind. */
export const isFieldSymbol = (ch: string): ch is 'B' | 'E' | 'q' | 'I' => 'BEqI'.includes(ch);
export const isMass = (ch: string): boolean => ch === 'm' || ch === 'M';

/** radius of a magnetic region and side of an electric one */
export const B_FIELD_RANGE = 320;
export const E_FIELD_RANGE = 320;
/** reach of a gravity well */
export const WELL_REACH = 360;
/** horizon of a black hole */
export const HORIZON = 105;

/** length of a stage pixel between charged plates, m */
export const GAP_PIXEL = 1e-7;
/** A plank's length. */
export const PLANK_LENGTH = 170;

export const FONT_FAMILY = 'Georgia, "Times New Roman", serif';
