/** How texts and picture call the salts and what the indicators show. */
import type { Acidity, Salt } from './model';

export const SALT_NAMES: Readonly<Record<Salt, string>> = {
  ch3coona: 'CH₃COONa',
  nh4cl: 'NH₄Cl',
  fecl3: 'FeCl₃',
};

/** What the indicator shows: phenolphthalein for the basic salt, litmus for the acidic one. */
export function indicatorColor(salt: Salt, { pH }: Acidity): string {
  if (salt !== 'ch3coona' && pH > 8) return '变蓝';
  return (salt === 'ch3coona' ? pH >= 8 : pH < 6) ? '变红' : '几乎不变色';
}
