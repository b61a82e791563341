/**
 * Sulfur with iron, Fe + S = FeS, or with copper, 2Cu + S = Cu2S. It takes 200 ℃ to start.
 * The metal and the sulfur react in the proportion of the equation; the rest of one of them is left over.
 * Masses in g, amounts in mol; 0.05 to 50 g of metal.
 */
import { numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';

/** g; less counts as nothing left over */
const TRACE = 0.005;

/** what is left over */
type Rest = 'sulfur' | 'metal' | 'nothing';

const IRON = {
  name: '铁',
  symbol: 'Fe',
  piece: '铁粉',
  sulfide: 'FeS',
  molarMass: MOLAR_MASS.Fe,
  sulfideMolarMass: MOLAR_MASS.FeS,
  /** metal atoms to one of sulfur */
  atoms: 1,
};
const COPPER = {
  name: '铜',
  symbol: 'Cu',
  piece: '铜丝',
  sulfide: 'Cu₂S',
  molarMass: MOLAR_MASS.Cu,
  sulfideMolarMass: MOLAR_MASS.Cu2S,
  atoms: 2,
};

export function sulfurWithMetal(p: Conditions) {
  const isIron = p.metal === 'fe';
  const metal = isIron ? IRON : COPPER;
  const ratio = numberWithin(p, 'ratio', 1, 0.1, 10); // n(S) : n(metal)
  const temp = numberWithin(p, 'temp', 300, 0, 1000); // ℃
  const mass = numberWithin(p, 'metalMass', 2, 0.05, 50);
  const amount = mass / metal.molarMass;
  const sulfur = ratio * amount;
  const product = Math.min(sulfur, amount / metal.atoms);
  const sulfurLeft = (sulfur - product) * MOLAR_MASS.S;
  const metalLeft = (amount - product * metal.atoms) * metal.molarMass;
  const rest: Rest = sulfurLeft > TRACE ? 'sulfur' : metalLeft > TRACE ? 'metal' : 'nothing';
  return {
    ...metal,
    isIron,
    ratio,
    temp,
    mass,
    amount,
    sulfur,
    reacts: temp >= 200,
    /** g that form */
    sulfideMass: product * metal.sulfideMolarMass,
    rest,
    /** g of it */
    left: Math.max(sulfurLeft, metalLeft),
  };
}

export type Mixture = ReturnType<typeof sulfurWithMetal>;
