import { element } from '../../../kit/element';
import { withConditions } from '../../formula';
import { fmtNum } from '../../numbers';
import type { Card } from '../../view/bench';
import { formulaElement } from '../../view/formula';
import type { BalanceSummary } from '../balance/result';
import type { ReactionSpec } from '../contract';
import { OVER, SHOWN } from '../hidden';
import type { ChemistryConclusion } from '../service';
import { faultyEquation } from './faulty-equation';

export function createConclusion(
  open: () => { spec: ReactionSpec } | null,
  conclude: () => ChemistryConclusion | null,
): Card {
  const card = element('div', 'cl-card');
  const body = element('div', 'cl-concl');
  card.append(element('div', 'cl-cardh', '实验结论'), body);

  function equationLine(label: string, equation: string, balanced: BalanceSummary): HTMLElement[] {
    if (!equation) return [];
    const line = formulaElement('div', 'cl-eqline', equation);
    line.prepend(element('span', 'cl-ckey', label));
    line.append(...faultyEquation(balanced));
    return [line];
  }

  function content(): HTMLElement[] {
    const empty = (text: string) => [element('div', 'cl-cempty', text)];
    const session = open();
    if (!session) return empty('做过反应之后给出结论与注意事项');
    const found = conclude();
    if (!found)
      return empty(session.spec.conclude ? '结论暂时算不出来。' : '该反应未提供结论函数（conclude）。');
    const value = element('div', 'cl-cval', fmtNum(found.value));
    if (found.unit) value.append(element('span', 'cl-cunit', found.unit));
    const errors = element('ul', 'cl-cerr');
    errors.append(...found.errors.map(text => formulaElement('li', '', `⚠ ${text}`)));
    return [
      ...(found.value == null ? [] : [value]),
      ...(found.text ? [formulaElement('div', 'cl-ctext', found.text)] : []),
      ...equationLine(
        '方程式：',
        withConditions(found[SHOWN] ?? found.equation, found[OVER]),
        found.balance.equation,
      ),
      ...equationLine('离子方程式：', withConditions(found.ionic, found[OVER]), found.balance.ionic),
      ...(found.note ? [formulaElement('div', 'cl-cond2', found.note)] : []),
      ...(found.errors.length ? [errors] : []),
    ];
  }

  return { card, render: () => body.replaceChildren(...content()) };
}
