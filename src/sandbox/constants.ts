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

/** acceleration of a body with g, and of one with a, px/s² */
export const FALLING = 2600;
export const THRUST = 1300;
/** radius of a magnetic region and side of an electric one */
export const B_FIELD_RANGE = 320;
export const E_FIELD_RANGE = 320;
/** turning rate of a charge in a magnetic field, rad/s */
export const CHARGE_TURNING = 2.2;
/** acceleration of a current in a magnetic field, and of a charge in an electric one, px/s² */
export const CURRENT_PUSH = 900;
export const CHARGE_PUSH = 1500;
/** reach and strength of a gravity well */
export const WELL_REACH = 360;
export const WELL_PULL = 52000;
/** speed at which a body breaks on a wall, px/s */
export const SHATTER_SPEED = 1100;
/** horizon of a black hole */
export const HORIZON = 105;

/** A released symbol joins a body this near; farther away only when that completes a formula. */
export const MERGE_REACH = 80;
export const COMPLETING_REACH = 160;
/** length of a stage pixel between charged plates, m */
export const GAP_PIXEL = 1e-7;
/** A plank's length. */
export const PLANK_LENGTH = 170;

export const FONT_FAMILY = 'Georgia, "Times New Roman", serif';
