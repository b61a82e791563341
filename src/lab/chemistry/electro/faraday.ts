/**
 * Faraday's law: a charge Q moves Q/F moles of electrons, and n electrons make one formula unit.
 * Q in coulombs, n without unit.
 */
import { MOLAR_VOLUME } from '../molar';

/** Faraday constant, C/mol */
const F = 96485;

/** mg deposited or dissolved; `molarMass` in g/mol */
export const massOf = (charge: number, molarMass: number, n: number): number =>
  ((molarMass * charge) / (n * F)) * 1000;

/** mL at standard conditions */
export const gasVolumeOf = (charge: number, n: number): number => (MOLAR_VOLUME * charge) / (n * F);

/** mmol */
export const electronsOf = (charge: number): number => (charge / F) * 1000;
