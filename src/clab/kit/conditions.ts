/** Reads the conditions that a user has set. A missing one takes its default. */
import type { ParamValue } from '../../bench/contract';

export type Conditions = Readonly<Record<string, ParamValue | undefined>>;

export const clamp = (x: number, lo: number, hi: number): number => Math.min(Math.max(x, lo), hi);

/** A quantity, kept inside the range in which its model holds. */
export function pn(p: Conditions, key: string, standard: number, lo: number, hi: number): number {
  const value = Number(p[key]);
  return clamp(Number.isFinite(value) ? value : standard, lo, hi);
}

/** A choice by its option's value. */
export function ps(p: Conditions, key: string, standard = ''): string {
  return String(p[key] ?? '') || standard;
}

export const isSel = (p: Conditions, key: string, value: string): boolean => ps(p, key) === value;
