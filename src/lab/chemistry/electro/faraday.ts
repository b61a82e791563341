/**
 * Faraday's law: a charge Q moves Q/F moles of electrons, and n electrons make one formula unit.
 * Q in coulombs, n without unit.
 */

/** Faraday constant, C/mol */
export const F = 96485;
/** molar volume of a gas at standard conditions (0 ℃, 101 kPa), mL/mol */
export const MOLAR_VOLUME = 22400;
/** molar masses, g/mol */
export const COPPER = 63.55;
export const ZINC = 65.38;

/** mg deposited or dissolved; `molarMass` in g/mol */
export const massOf = (charge: number, molarMass: number, n: number): number =>
  ((molarMass * charge) / (n * F)) * 1000;

/** mL at standard conditions */
export const gasVolumeOf = (charge: number, n: number): number => (MOLAR_VOLUME * charge) / (n * F);

/** mmol */
export const electronsOf = (charge: number): number => (charge / F) * 1000;
