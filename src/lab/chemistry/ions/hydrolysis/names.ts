/** How texts and picture call the salts and what the indicators show. */
import { clamp } from '../../../numbers';
import type { Acidity, Salt } from './model';

export const SALT_NAMES: Readonly<Record<Salt, string>> = {
  ch3coona: 'CH₃COONa',
  nh4cl: 'NH₄Cl',
  fecl3: 'FeCl₃',
};

/**
 * How red phenolphthalein is, 0 … 1: at 25 ℃ from pH 8.2 to 10. It answers to c(OH⁻), and so gets redder in a warmer
 * solution of acetate, though the pH falls.
 */
export const redness = ({ cOH }: Acidity): number => clamp((14 + Math.log10(cOH) - 8.2) / 1.8, 0, 1);

/** What the indicator shows: phenolphthalein for the basic salt, litmus for the acidic one. */
export function indicatorColor(salt: Salt, acidity: Acidity): string {
  if (salt === 'ch3coona') return redness(acidity) > 0 ? '变红' : '几乎不变色';
  if (acidity.pH > 8) return '变蓝';
  return acidity.pH < 6 ? '变红' : '几乎不变色';
}
