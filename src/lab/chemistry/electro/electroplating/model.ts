/**
 * Electroplating iron with copper or zinc.
 *   m = η · M·Q / (2F)       Q = I·t
 *   η = 1 / (1 + 0.35 · j^1.2), 0.5 to 0.995       j = I / A
 *   d = m / (ρ·A)
 * I  current, A (0.1 to 2.0)       A  plated area, cm² (1 to 20)       j  current density, A/cm²
 * η  share of the charge that deposits metal: a rule of thumb for its fall at high current densities
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';
import { massOf } from '../faraday';

/** g/cm³ */
const DENSITY = { Cu: 8.96, Zn: 7.14 };

export function platedIron(p: Conditions) {
  const isZinc = p.metal === 'zn';
  const [molarMass, density] = isZinc ? [MOLAR_MASS.Zn, DENSITY.Zn] : [MOLAR_MASS.Cu, DENSITY.Cu];
  const current = numberOf(p, 'current', 0.5);
  const area = Math.max(numberOf(p, 'area', 6), 0.2);
  const j = current / area;
  const efficiency = clamp(1 / (1 + 0.35 * clamp(j, 0, 4) ** 1.2), 0.5, 0.995);
  const minutes = numberOf(p, 't', 10);
  const charge = current * minutes * 60; // C
  const anodeLoss = massOf(charge, molarMass, 2); // mg
  const coating = anodeLoss * efficiency; // mg
  return {
    isZinc,
    current,
    minutes,
    area,
    j,
    efficiency,
    /** hydrogen takes part: the coating gets rough, and takes less metal than the anode gives */
    isTooFast: j > 0.25,
    charge,
    anodeLoss,
    coating,
    thickness: (coating / 1000 / (density * area)) * 1e4, // μm
  };
}
