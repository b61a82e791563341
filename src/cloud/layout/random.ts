export const randomBetween = (from: number, to: number, random: () => number): number =>
  from + (to - from) * random();
