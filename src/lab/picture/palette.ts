/** The colours of every picture: the sheet, what a mark means, and what things are made of. */
export const PAPER = '#F4F1EA';
export const INK = '#26221C';
/** the ink, thinner */
export const faded = (opacity: number): string => `rgba(38,34,28,${opacity})`;
export const GREY = '#6B645C';

/** forces, currents, electrons, warnings */
export const RED = '#B23A2A';
/** velocities, voltages */
export const BLUE = '#2F5D9B';
/** distances, and a result that is reached */
export const GREEN = '#3B7A45';
export const BROWN = '#7A4A2B';
export const AMBER = '#9A6A12';

export const GLASS = 'rgba(255,255,255,.6)';
export const WATER = 'rgba(160,200,226,.5)';
/** a colourless liquid beside water */
export const OIL = 'rgba(246,244,236,.95)';
export const WHITE = '#FFFDF8';
export const WOOD = '#DCC39B';
export const CORK = '#B08A60';
export const STEEL = '#C6CBD0';
export const IRON = '#6E747B';
export const COPPER = '#B4552F';
export const ZINC = '#AEB8BF';
export const GRAPHITE = '#4F4F4B';
