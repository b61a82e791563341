/** Colours of the water that a vessel stands in. */
export const WARM = 'rgba(236,170,130,.5)';
export const COLD = 'rgba(150,196,230,.55)';
