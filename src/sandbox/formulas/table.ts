/** The 39 textbook formulas that the sandbox recognises. */
export interface FormulaEntry {
  id: string;
  text: string;
  /** its letters, in any order that reads well */
  toks: string;
  /** the symbol written on the left; where the left side has none in the tray, a letter of the formula */
  lead: string;
}

const formula = (id: string, text: string, toks: string, lead: string): FormulaEntry => ({
  id,
  text,
  toks,
  lead,
});

export const EQUATIONS: readonly FormulaEntry[] = [
  formula('newton2', 'F = ma', 'Fma', 'F'),
  formula('work', 'W = Fs', 'WFs', 'W'),
  formula('momentum', 'p = mv', 'pmv', 'p'),
  formula('weight', 'N = mg', 'Nmg', 'N'),
  formula('friction', 'f = μN', 'fNμ', 'f'),
  formula('hooke', 'F = kx', 'Fkx', 'F'),
  formula('circular', 'ω = 2π/T', 'ωT', 'ω'),
  formula('eff', 'η = W有用/W总', 'ηW', 'η'),
  formula('powerW', 'P = W/t', 'PWt', 'P'),
  formula('kinetic', 'Ek = ½mv²', '½mvv', '½'),
  formula('potential', 'Ep = mgh', 'mgh', 'm'),
  formula('delta', 'Δx = x₂ − x₁', 'Δx', 'Δ'),
  formula('coscomp', 'F₁ = Fcosθ', 'Fθ', 'F'),
  formula('ohm', 'U = IR', 'UIR', 'U'),
  formula('powerE', 'P = UI', 'PUI', 'P'),
  formula('joule', 'Q = I²Rt', 'QIRt', 'Q'),
  formula('charge', 'Q = It', 'QIt', 'Q'),
  formula('emf', 'ε = U + Ir', 'εUIr', 'ε'),
  formula('cap', 'C = Q/U', 'CQU', 'C'),
  formula('faraday', 'E = ΔΦ/Δt', 'EΦtΔ', 'E'),
  formula('resis', 'R = ρL/S', 'RLSρ', 'R'),
  formula('field', 'E = F/q', 'EFq', 'E'),
  formula('ampere', 'F = BIL', 'FBIL', 'F'),
  formula('lorentz', 'F = qvB', 'FqvB', 'F'),
  formula('epot', 'W = qU', 'WqU', 'W'),
  formula('flux', 'Φ = BS', 'ΦBS', 'Φ'),
  formula('wave', 'v = λf', 'λvf', 'v'),
  formula('photon', 'ε = hν', 'εhν', 'ε'),
  formula('heatmass', 'Q = cmΔT', 'Qc比mΔT', 'Q'),
  formula('melt', 'Q = λ熔m', 'Qλ熔m', 'Q'),
  formula('thermal-balance', 'Q吸 = Q放', 'QQ', 'Q'),
  formula('ideal-gas', 'p压V/T = 恒量', 'p压VT', 'p压'),
  formula('isothermal', 'p压V = 恒量', 'p压V', 'p压'),
  formula('isochoric', 'p压/T = 恒量', 'p压T', 'p压'),
  formula('uniform-field', 'U = Ed', 'UEd', 'U'),
  formula('impetus', 'Δp = Ft', 'ΔpFt', 'Δ'),
  formula('buoyancy', 'F = ρgV', 'FρgV', 'F'),
  formula('pressure', 'p压 = F/S', 'p压FS', 'p压'),
  formula('photoelectric', 'E能 = hν − W', 'E能hνW', 'E能'),
];
