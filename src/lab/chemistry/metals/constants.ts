/** Molar masses in g/mol, named by formula. */
export const M_NA = 22.99;
export const M_AL = 26.98;
export const M_FE = 55.85;
export const M_CU = 63.55;
export const M_S = 32.06;
export const M_MG = 24.31;
export const M_C = 12.01;
export const M_FE2O3 = 159.69;
export const M_NA2O = 61.98;
export const M_NA2O2 = 77.98;
export const M_MGO = 40.31;
export const M_CU2S = 159.16;
export const M_FES = 87.91;

/** molar volume of a gas at standard conditions (0 ℃, 101 kPa), L/mol */
export const VM = 22.4;
