/** The water that a vessel stands in: cool blue, warm red. */
export const COLD = 'rgba(150,196,230,.55)';
export const WARM = 'rgba(236,170,130,.5)';

/** for what has stood at 25 ℃ */
export const bathWater = (celsius: number): string => (celsius < 25 ? COLD : WARM);
export const bathText = (celsius: number): string => (celsius < 25 ? '放入冷水浴' : '水浴升温');
