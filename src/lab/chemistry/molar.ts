/** What a mole of a substance weighs, and the room that a mole of gas takes. */

/** g/mol */
export const MOLAR_MASS = {
  C: 12.01,
  Na: 22.99,
  Mg: 24.31,
  Al: 26.98,
  S: 32.06,
  Fe: 55.85,
  Cu: 63.55,
  Zn: 65.38,
  MgO: 40.31,
  Na2O: 61.98,
  Na2O2: 77.98,
  CuO: 79.55,
  FeS: 87.91,
  CuOH2: 97.57,
  AgCl: 143.35,
  Cu2S: 159.16,
  Fe2O3: 159.69,
  BaSO4: 233.36,
  Ag2CO3: 275.81,
} as const;

/** mL/mol at standard conditions (0 ℃, 101 kPa) */
export const MOLAR_VOLUME = 22400;
