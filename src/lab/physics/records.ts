/** The data table of the physics bench. */
import { element } from '../../kit/element';
import type { DataRow, ExperimentSpec } from '../contract';
import { cellText } from '../numbers';
import type { Session } from '../session';
import type { Card } from '../view/bench';
import { formulaElement } from '../view/formula';
import { createFollower } from '../view/newest';

export const TABLE_STYLE = `
/* a row that a key reaches comes out from under the titles */
.pl-tablewrap { max-height: 236px; overflow: auto; scroll-padding-top: 72px; }
.pl-table { min-width: 100%; border-collapse: collapse; font-size: var(--t-small); }
.pl-th, .pl-td { padding: 0 4px; border-bottom: 1px solid var(--line); text-align: right; white-space: nowrap; }
.pl-th { position: sticky; top: 0; z-index: 1; min-width: 3em; padding: 4px; background: var(--raised);
  font-weight: normal; line-height: 1.3; vertical-align: bottom; white-space: normal; }
.pl-u { color: var(--dim); white-space: nowrap; }
.pl-thn, .pl-tdn { min-width: 0; text-align: center; color: var(--dim); }
.pl-del { width: var(--h); padding: 0; border-color: transparent; background: none; }
`;

export function createTable(
  session: () => Session<ExperimentSpec, DataRow> | null,
  remove: (row: number) => void,
): Card {
  const card = element('div', 'pl-card');
  const head = element('div', 'pl-cardh', '数据记录');
  const count = element('span', 'pl-count');
  const wrap = element('div', 'pl-tablewrap', '', 'plTableWrap');
  const follow = createFollower(wrap);
  head.append(count);
  card.append(head, wrap);

  function removal(row: number): HTMLElement {
    const button = element('button', 'pl-del', '×');
    button.type = 'button';
    button.title = '删除这一行';
    button.setAttribute('aria-label', `删除第 ${row + 1} 行`);
    button.addEventListener('click', event => {
      remove(row);
      if (event.detail) return;
      // a key pressed it: the next one finds the next row
      const others = wrap.querySelectorAll<HTMLElement>('.pl-del');
      (others[Math.min(row, others.length - 1)] ?? document.getElementById('plBtnMeasure'))?.focus();
    });
    return button;
  }

  function table({ spec, rows }: Session<ExperimentSpec, DataRow>): HTMLElement {
    const made = element('table', 'pl-table', '', 'plTable');
    const titles = made.createTHead();
    titles.className = 'pl-thead';
    const titleRow = titles.insertRow();
    titleRow.className = 'pl-tr';
    titleRow.append(
      element('th', 'pl-th pl-thn', '#'),
      ...spec.columns.map(({ key, label, unit, isCount }) => {
        const cell = formulaElement('th', 'pl-th', label || key);
        cell.hidden = Boolean(isCount);
        if (unit) cell.append(' ', element('span', 'pl-u', `/ ${unit}`));
        return cell;
      }),
      element('th', 'pl-th pl-thn'),
    );
    const body = made.createTBody();
    rows.forEach((row, i) => {
      const line = body.insertRow();
      line.className = 'pl-tr';
      const last = element('td', 'pl-td pl-tdn');
      last.append(removal(i));
      line.append(
        element('td', 'pl-td pl-tdn', String(i + 1)),
        ...spec.columns.map(column => {
          const cell = element('td', 'pl-td', cellText(row[column.key], column));
          cell.hidden = Boolean(column.isCount);
          return cell;
        }),
        last,
      );
    });
    return made;
  }

  return {
    card,
    render() {
      const open = session();
      count.textContent = `${open?.rows.length ?? 0} 行`;
      wrap.replaceChildren(
        open ? table(open) : element('div', 'pl-empty', '尚无数据 — 点「📏 测量一次」记录一组'),
      );
      follow(open);
    },
  };
}
