/**
 * What has been observed. A record is read from top to bottom: its equation as a heading, what was seen, and under what
 * conditions; so its number, its equation and the first phenomenon are in sight however small the screen is.
 */
import { element } from '../../../kit/element';
import { withConditions } from '../../formula';
import { measured } from '../../numbers';
import type { Session } from '../../session';
import type { Card } from '../../view/bench';
import { formulaElement } from '../../view/formula';
import { createFollower } from '../../view/newest';
import type { BalanceSummary } from '../balance/result';
import type { ObservationRow, ReactionSpec } from '../contract';
import { NEEDED, OVER, SHOWN } from '../hidden';
import { faultyEquation } from './faulty-equation';

function remark(equation: string, { status, note }: BalanceSummary): HTMLElement[] {
  if (status === 'no-equation' && equation) return [element('div', 'cl-eqnote', '（本反应没有化学方程式）')];
  return status === 'ok' && note ? [element('div', 'cl-eqnote', `※ ${note}`)] : [];
}

const NOT_GIVEN = '（未给出）';

/** A bath takes the place of the room's temperature, which a record may name before it. */
const withoutRoom = (conditions: string): string => conditions.replace(/^常温、(?=水浴)/, '');

function rowOf(row: ObservationRow, spec: ReactionSpec): HTMLElement {
  const { phenomena, equation, [OVER]: over, ionic, balanced, conditions, type, measures } = row;
  const line = element('tr', 'cl-tr');
  const cell = (className: string, ...parts: HTMLElement[]) => {
    const made = element('td', `cl-td ${className}`.trim());
    made.append(...parts);
    return made;
  };
  const seen = element('ul', 'cl-phen');
  seen.append(...phenomena.map(text => formulaElement('li', '', text)));
  line.append(
    element('td', 'cl-td cl-tdn', String(row.n)),
    cell('', phenomena.length ? seen : element('div', 'cl-cond2', NOT_GIVEN)),
    cell(
      'cl-tde',
      formulaElement('div', 'cl-eq', withConditions(row[SHOWN] ?? equation, over) || NOT_GIVEN),
      ...faultyEquation(balanced),
      ...remark(equation, balanced),
      ...(ionic ? [formulaElement('div', 'cl-cond2', `离子式：${withConditions(ionic, over)}`)] : []),
    ),
    cell(
      '',
      formulaElement(
        'div',
        '',
        `${row[NEEDED] ? '所需条件' : '条件'}：${withoutRoom(conditions) || NOT_GIVEN}`,
      ),
      ...(type ? [formulaElement('span', 'cl-cond2', type)] : []),
      ...spec.columns.map(column => {
        const { key, label } = column;
        return formulaElement('span', 'cl-cond2', `${label || key}：${measured(measures[key], column)}`);
      }),
    ),
  );
  return line;
}

function table({ rows, spec }: Session<ReactionSpec, ObservationRow>): HTMLElement {
  const made = element('table', 'cl-table', '', 'clTable');
  const titles = made.createTHead();
  titles.className = 'cl-thead';
  const titleRow = titles.insertRow();
  titleRow.className = 'cl-tr';
  titleRow.append(
    element('th', 'cl-th cl-thn', '第几次'),
    element('th', 'cl-th cl-thp', '现象'),
    element('th', 'cl-th cl-the', '方程式'),
    element('th', 'cl-th', '条件'),
  );
  made.createTBody().append(...rows.map(row => rowOf(row, spec)));
  return made;
}

export function createObservations(open: () => Session<ReactionSpec, ObservationRow> | null): Card {
  const card = element('div', 'cl-card');
  const head = element('div', 'cl-cardh', '现象记录');
  const count = element('span', 'cl-count');
  const bar = element('div', 'cl-warnbar');
  const wrap = element('div', 'cl-tablewrap', '', 'clTableWrap');
  const follow = createFollower(wrap);
  head.append(count);
  card.append(head, bar, wrap);

  /** judges the newest observation */
  function showBar(last: BalanceSummary | undefined): void {
    const unread = last?.status === 'unparsed';
    bar.hidden = !unread && last?.status !== 'unbalanced';
    bar.classList.toggle('cl-warnbar-u', unread);
    if (bar.hidden) bar.textContent = '';
    else if (unread) bar.textContent = `⚠ 方程式解析不了（写法可能不规范）：${last.error}`;
    else bar.textContent = `⚠ 方程式未配平：${last!.reason}`;
  }

  return {
    card,
    render() {
      const session = open();
      const rows = session?.rows ?? [];
      count.textContent = `${rows.length} 次`;
      showBar(rows.at(-1)?.balanced);
      wrap.replaceChildren(
        rows.length ? table(session!) : element('div', 'cl-empty', '尚无现象 — 点「🔬 观察一次」记录一次'),
      );
      follow(session);
    },
  };
}
