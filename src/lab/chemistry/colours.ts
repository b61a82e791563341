/** Colours of substances, and of sunlight, that more than one reaction shows. */
export const RED_LITMUS = '#D4625F';
export const BLUE_LITMUS = '#4A74C9';
export const IRON_HYDROXIDE = '#8B3A1E';
export const COPPER_HYDROXIDE = '#5B8FD6';
/** copper(I) oxide */
export const BRICK_RED = '#B4482A';
/** grains of copper on a plate of it */
export const COPPER_GRAINS = '#8E3A1C';
/** an electrolyte, beside a neutral one */
export const ACID = '#F1E9C8';
export const SAND = '#D6C292';
export const SUNLIGHT = 'rgba(214,160,40,.9)';
