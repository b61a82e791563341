import { expect, test } from '@playwright/test';
import { printed } from './formula';

const PRINTED = {
  'Fe + Cu2+ = Fe2+ + Cu': 'Fe + Cu²⁺ = Fe²⁺ + Cu',
  'MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O': 'MnO₄⁻ + 5Fe²⁺ + 8H⁺ = Mn²⁺ + 5Fe³⁺ + 4H₂O',
  'Ba2+ + SO42- = BaSO4↓': 'Ba²⁺ + SO₄²⁻ = BaSO₄↓',
  'S2O32- + 2H+ = SO2↑ + S↓ + H2O': 'S₂O₃²⁻ + 2H⁺ = SO₂↑ + S↓ + H₂O',
  'K+ + Fe2+ + [Fe(CN)6]3-': 'K⁺ + Fe²⁺ + [Fe(CN)₆]³⁻',
};

for (const [typed, text] of Object.entries(PRINTED)) test(text, () => expect(printed(typed)).toBe(text));
