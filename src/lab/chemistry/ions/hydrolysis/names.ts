/** How texts and picture call the salts and what their indicators show. */
import type { Indicator, Salt } from './model';

export const SALT_NAMES: Readonly<Record<Salt, string>> = {
  ch3coona: 'CH₃COONa',
  nh4cl: 'NH₄Cl',
  fecl3: 'FeCl₃',
};

export const INDICATOR_TEXTS: Readonly<Record<Indicator, string>> = {
  red: '变红',
  blue: '变蓝',
  unchanged: '几乎不变色',
};
