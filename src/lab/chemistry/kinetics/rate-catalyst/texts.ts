/** What record and picture both say. */
import { fixed } from '../../../numbers';
import type { Decomposition } from './model';

/** of oxygen, in mL/s: the slowest isn't written as nothing */
export const speedText = (v: number): string => fixed(v, v < 0.1 ? 3 : 2);

export const additionOf = ({ isCatalysed, amount, catalyst }: Decomposition): string =>
  isCatalysed ? `加入 ${amount ? '' : '0 g '}${catalyst.short}` : '不加催化剂';
