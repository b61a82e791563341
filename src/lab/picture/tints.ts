/** Colours of solutions, between a pale one and a deep one. */
export type Tint = readonly number[];

/** `share` 0 … 1 of the deep one */
export const mixed = (pale: Tint, deep: Tint, share: number): Tint =>
  pale.map((part, i) => Math.round(part + (deep[i] - part) * share));
