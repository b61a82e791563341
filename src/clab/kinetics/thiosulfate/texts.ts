/**
 * Equations of the thiosulfate reaction; both rate sheets show `equation`.
 */
export const EQUATIONS = {
  equation: 'Na2S2O3 + H2SO4 = Na2SO4 + S↓ + SO2↑ + H2O',
  ionic: 'S2O32- + 2H+ = S↓ + SO2↑ + H2O',
};
