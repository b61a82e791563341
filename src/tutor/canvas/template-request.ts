/** What an AI writes for a template's parameters, as the template takes it: else its defaults would stand in the picture. */
import type { TemplateEntry } from '../../canvas/templates/template';
import { isRecord } from '../../kit/kinds-of-value';
import { inLetters } from './scene/letters';

/** No template draws anything that comes near it. */
const ENDLESS = 1e6;

/** Points also as (1,2) or {"x":1,"y":2}, and ∞ as the end of an interval. */
function valueFrom(value: unknown): unknown {
  if (isRecord(value)) return [value.x, value.y];
  const written = String(value).trim();
  const text = /[\\$]/.test(written) ? inLetters(written) : written; // TeX; 10^3 is read as it is
  if (/^[-+]?(∞|inf(inity)?)$/i.test(text)) return text.startsWith('-') ? -ENDLESS : ENDLESS;
  if (/^[\d.]+ ?[%\uff05]$/.test(text)) return Number.parseFloat(text) / 100;
  if (/^[([\uff08].*,.*[)\]\uff09]$/.test(text)) return text.slice(1, -1);
  return typeof value === 'string' ? text : value;
}

/** The key, or the sign in the label: angular frequency has the key w and the label "角频率 ω". */
function keyFor(name: string, params: TemplateEntry['params']): string {
  const hasKey = params.some(({ k }) => k === name);
  const labelled = params.find(({ label }) => label.split(/[ (]/).includes(name));
  return hasKey || !labelled ? name : labelled.k;
}

export const parametersFrom = (given: unknown, { params }: TemplateEntry): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(isRecord(given) ? given : {}).map(([name, value]) => [
      keyFor(name, params),
      valueFrom(value),
    ]),
  );
