/** The card with what the rows show: the value, what it means, and what makes it uncertain. */
import { element } from '../../kit/element';
import type { ExperimentSpec } from '../contract';
import { MIXTURE } from '../hidden';
import { fmtNum } from '../numbers';
import type { Card } from '../view/bench';
import { formulaElement } from '../view/formula';
import type { Conclusion } from './service';

/* numbers of rows that don't belong together count for little */
export const CONCLUSION_STYLE = `
.pl-cmix { margin: 4px 0; color: var(--bad); }
.pl-cmix + .pl-ctext { color: var(--dim); }
`;

export function createConclusionCard(
  open: () => { spec: ExperimentSpec; rows: readonly unknown[] } | null,
  conclude: () => Conclusion | null,
): Card {
  const card = element('div', 'pl-card');
  const body = element('div', 'pl-concl');
  card.append(element('div', 'pl-cardh', '实验结论'), body);

  function content(): HTMLElement[] {
    const empty = (text: string) => [element('div', 'pl-cempty', text)];
    const session = open();
    if (!session) return empty('测量之后给出结论与误差来源');
    const conclusion = conclude();
    if (!conclusion) {
      if (!session.rows.length) return empty('先测几组数据，再给结论。');
      return empty(session.spec.conclude ? '结论暂时算不出来。' : '该实验未提供结论函数（conclude）。');
    }
    const { [MIXTURE]: mixture = '', text } = conclusion;
    // else the rows are as they should be, and have no value in common yet
    const isWarning = mixture.startsWith('注意');
    const value = element('div', 'pl-cval', mixture ? '—' : fmtNum(conclusion.value));
    if (conclusion.unit && !mixture) value.append(element('span', 'pl-cunit', conclusion.unit));
    const errors = element('ul', 'pl-cerr');
    errors.append(...conclusion.errors.map(error => formulaElement('li', '', `⚠ ${error}`)));
    return [
      value,
      ...(mixture ? [formulaElement('div', isWarning ? 'pl-cmix' : 'pl-ctext', mixture)] : []),
      ...(text ? [formulaElement('div', 'pl-ctext', text.replace(mixture, ''))] : []),
      ...(conclusion.errors.length ? [errors] : []),
    ];
  }

  return { card, render: () => body.replaceChildren(...content()) };
}
