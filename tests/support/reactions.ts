/** Tries the chemistry bench's reactions without a page. */
import { expect } from '@playwright/test';
import { balance } from '../../src/lab/chemistry/balance/balance';
import type { ObservationRow, ReactResult } from '../../src/lab/chemistry/contract';
import type { Conditions, Reaction } from '../../src/lab/chemistry/lesson';
import type { BenchContext, ParamValue, SelectParam } from '../../src/lab/contract';
import { SETTINGS } from '../../src/lab/hidden';

export const context = (index: number): BenchContext => ({ t: 0, index, rnd: () => 0.5, noise: () => 0 });

export const standard = ({ params = [] }: Reaction): Conditions =>
  Object.fromEntries(params.map(({ key, value }) => [key, value]));

/** An observation under the standard conditions, but for the changed ones. */
export const observe = (reaction: Reaction, changed: Conditions = {}, ctx = context(0)): ReactResult =>
  reaction.react({ ...standard(reaction), ...changed }, ctx);

/** All that an observation says, a line each. */
export function textOf(reaction: Reaction, changed: Conditions = {}): string {
  const { phenomena, equation, ionic, type, conditions } = observe(reaction, changed);
  return [...phenomena, equation, ionic, type, conditions].join('\n');
}

export const conclusionOf = (reaction: Reaction, changed: Conditions = {}): string =>
  reaction.conclude!([], { ...standard(reaction), ...changed }, context(0))!.text ?? '';

/** The same after observations under these conditions, each of which changes the standard ones. */
export function concludedFrom(reaction: Reaction, ...changed: Conditions[]): string {
  const rows = changed.map(some => ({ [SETTINGS]: { ...standard(reaction), ...some } }));
  return reaction.conclude!(rows as unknown as ObservationRow[], {}, context(0))!.text ?? '';
}

/** Every option with every other, and each quantity at its ends and its standard value. */
export function* everyChoice({ params = [] }: Reaction): Generator<Record<string, ParamValue | undefined>> {
  const values = params.map(param =>
    param.type === 'select'
      ? (param as SelectParam).options.map(option => option.value)
      : [param.min, param.value, param.max],
  );
  const count = values.reduce((product, some) => product * some.length, 1);
  for (let n = 0; n < count; n++) {
    let rest = n;
    const chosen = values.map(some => {
      const value = some[rest % some.length];
      rest = Math.floor(rest / some.length);
      return value;
    });
    yield Object.fromEntries(params.map(({ key }, i) => [key, chosen[i]]));
  }
}

/** Each by itself, without remarks; a chain of equilibria is two. */
const equationsIn = (text = ''): string[] =>
  text
    .replace(/（[^）]*）/g, '')
    .replace(/⇌ (\S+) ⇌/, '⇌ $1；$1 ⇌')
    .split('；')
    .filter(one => /=|⇌|→|-->/.test(one));

/** Whatever is chosen: equations balance in lowest terms, and no text has a hole. A physical change has no equation. */
export function expectSound(reaction: Reaction): void {
  const balanced = new Set<string>();
  for (const p of everyChoice(reaction)) {
    const about = `${reaction.id} ${JSON.stringify(p)}`;
    const row = reaction.react(p, context(0));
    const conclusion = reaction.conclude!([], p, context(0))!;
    const texts = [row.equation, row.ionic, conclusion.equation, conclusion.ionic];
    for (const text of texts.flatMap(equationsIn)) {
      if (balanced.has(text)) continue;
      expect(balance(text), `${about} ${text}`).toMatchObject({ status: 'ok', minimal: true });
      balanced.add(text);
    }
    expect(row.phenomena.length, about).toBeGreaterThan(1);
    const said = [...row.phenomena, row.conditions, conclusion.text].join();
    expect(said, about).not.toMatch(/undefined|NaN|(由|到|≈|=) — |—\s*(mL|g|%|℃)|本次用不/);
  }
}
