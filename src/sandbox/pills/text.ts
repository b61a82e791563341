/** What a pill reads, and what it says to who hovers over it. */
import { isNumber } from '../../kit/kinds-of-value';
import { hasValue, isSettable, originOf, QUANTITIES, quantityOf, unitOf } from '../formulas/values';
import { noteOf } from '../glyphs/symbols';
import type { Body, Pill } from '../world';

export function valueText(v: number | undefined): string {
  if (!isNumber(v)) return '—';
  const size = Math.abs(v);
  if (v === 0) return '0';
  if (size >= 1e5 || size < 0.001) return String(Number(v.toPrecision(3))).replace(/e\+?/, '×10^');
  if (size >= 100) return v.toFixed(0);
  return size >= 10 ? v.toFixed(1) : String(Number(v.toFixed(3)));
}

export const shownValue = (body: Body, ch: string): string =>
  valueText(hasValue(body, ch) ? quantityOf(body, ch) * (QUANTITIES[ch]?.one ?? 1) : undefined);

export function titleOf(body: Body, ch: string): string {
  const { lo, hi, log, one } = QUANTITIES[ch];
  const end = (v: number) => (one ? valueText(v * one) : v);
  const unit = unitOf(body, ch);
  if (!isSettable(body, ch)) return `${noteOf(ch) ?? ch}\n${originOf(body, ch)}${unit && `（${unit}）`}`;
  const range = `${log ? '对数刻度，' : ''}范围 ${end(lo)} ~ ${end(hi)}${unit && ` ${unit}`}`;
  return `${noteOf(ch) ?? ch}\n左右拖动改数值（${range}）；单击走一步`;
}

export function write({ value }: Pill, text: string): void {
  if (value.textContent !== text) value.textContent = text;
}
