/** The chemistry bench's own cards: observations, conclusion and the faults of a reaction's record. */
import { withConditions } from '../bench/formula';
import { cellText, fmtNum } from '../bench/numbers';
import type { Session } from '../bench/session';
import type { Card } from '../bench/view/bench';
import { formulaElement } from '../bench/view/formula';
import { plain } from '../bench/view/info';
import { createFollower } from '../bench/view/newest';
import { element } from '../kit/element';
import type { BalanceSummary } from './balance/result';
import type { ObservationRow, ReactionSpec } from './contract';
import type { ChemistryConclusion } from './service';

/** An observation is read from top to bottom: its equation as a heading, what is seen, and under what conditions. */
export const CARDS_STYLE = `
.cl-warnbar { margin: 8px; padding: 4px 8px; border: 1px solid currentColor; border-radius: var(--r-small); color: var(--bad); }
.cl-warnbar-u { color: var(--mark); }
.cl-tablewrap { max-height: min(340px, 40vh); overflow: hidden auto; }
.cl-table, .cl-table tbody { display: block; font-size: var(--t-small); }
.cl-thead { position: absolute; overflow: hidden; width: 1px; height: 1px; clip-path: inset(50%); }
.cl-table tbody .cl-tr { display: grid; grid-template-columns: 28px minmax(0, 1fr); padding: 8px 12px 8px 0; }
.cl-tr + .cl-tr { border-top: 1px solid var(--line); }
.cl-td { grid-column: 2; padding: 0; overflow-wrap: anywhere; }
.cl-tdn { grid-area: 1 / 1; color: var(--dim); font-size: var(--t-ui); text-align: center; }
.cl-tde { grid-row: 1; }
.cl-eq { font-size: var(--t-ui); }
.cl-phen { margin: 4px 0; padding-left: 16px; }
.cl-eqbad { color: var(--bad); }
.cl-eqwarn { color: var(--mark); }
.cl-eqnote, .cl-cond2, .cl-ckey { color: var(--dim); }
.cl-td span.cl-cond2 { display: inline-block; margin-right: 12px; }
.cl-eqline { margin-top: 8px; overflow-wrap: anywhere; }
.cl-warn { padding: 4px 12px 8px; font-size: var(--t-small); }
`;

type Open = () => Session<ReactionSpec, ObservationRow> | null;

/** Red for an equation that isn't conserved, amber for one that can't be read. */
function fault({ status, reason, error }: BalanceSummary): HTMLElement[] {
  if (status === 'unbalanced') {
    const mark = element('div', 'cl-eqbad', `⚠ ${reason}`);
    mark.title = reason;
    return [mark];
  }
  return status === 'unparsed' ? [element('div', 'cl-eqwarn', `⚠ 解析不了：${error}`)] : [];
}

function remark(equation: string, { status, note }: BalanceSummary): HTMLElement[] {
  if (status === 'no-equation' && equation) return [element('div', 'cl-eqnote', '（本反应没有化学方程式）')];
  return status === 'ok' && note ? [element('div', 'cl-eqnote', `※ ${note}`)] : [];
}

const NOT_GIVEN = '（未给出）';

function rowOf(row: ObservationRow, columns: ReactionSpec['columns']): HTMLElement {
  const { phenomena, equation, over, ionic, balanced, conditions, type, measures } = row;
  const line = element('tr', 'cl-tr');
  const cell = (className: string, ...parts: HTMLElement[]) => {
    const made = element('td', `cl-td ${className}`.trim());
    made.append(...parts);
    return made;
  };
  const seen = element('ul', 'cl-phen');
  seen.append(...phenomena.map(text => formulaElement('li', '', plain(text))));
  line.append(
    element('td', 'cl-td cl-tdn', String(row.n)),
    cell('', phenomena.length ? seen : element('div', 'cl-cond2', NOT_GIVEN)),
    cell(
      'cl-tde',
      formulaElement('div', 'cl-eq', withConditions(equation, over) || NOT_GIVEN),
      ...fault(balanced),
      ...remark(equation, balanced),
      ...(ionic ? [formulaElement('div', 'cl-cond2', `离子式：${ionic}`)] : []),
    ),
    cell(
      '',
      formulaElement('div', '', `条件：${plain(conditions) || NOT_GIVEN}`),
      ...(type ? [formulaElement('span', 'cl-cond2', type)] : []),
      ...columns.map(column => {
        const { key, label, unit } = column;
        const value = cellText(measures[key], column);
        return formulaElement('span', 'cl-cond2', `${label || key}：${value}${unit ? ` ${unit}` : ''}`);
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
  for (const title of ['第几次', '现象', '方程式', '条件']) titleRow.append(element('th', 'cl-th', title));
  made.createTBody().append(...rows.map(row => rowOf(row, spec.columns)));
  return made;
}

export function createObservations(open: Open): Card {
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
    else if (unread) bar.textContent = `⚠ 方程式解析不了（写法可能不规范）：${last!.error}`;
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

export function createConclusion(open: Open, conclude: () => ChemistryConclusion | null): Card {
  const card = element('div', 'cl-card');
  const body = element('div', 'cl-concl');
  card.append(element('div', 'cl-cardh', '实验结论'), body);

  function equationLine(label: string, equation: string, balanced: BalanceSummary): HTMLElement[] {
    if (!equation) return [];
    const line = formulaElement('div', 'cl-eqline', equation);
    line.prepend(element('span', 'cl-ckey', label));
    line.append(...fault(balanced));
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
    errors.append(...found.errors.map(text => formulaElement('li', '', `⚠ ${plain(text)}`)));
    return [
      ...(found.value == null ? [] : [value]),
      ...(found.text ? [formulaElement('div', 'cl-ctext', plain(found.text))] : []),
      ...equationLine('方程式：', withConditions(found.equation, found.over), found.balance.equation),
      ...equationLine('离子方程式：', found.ionic, found.balance.ionic),
      ...(found.note ? [formulaElement('div', 'cl-cond2', plain(found.note))] : []),
      ...(found.errors.length ? [errors] : []),
    ];
  }

  return { card, render: () => body.replaceChildren(...content()) };
}

export function createWarnings(open: Open): Card {
  const card = element('div', 'cl-card');
  const body = element('div', 'cl-warn');
  card.append(element('div', 'cl-cardh', '体检提示'), body);
  return {
    card,
    render() {
      const warnings = [...(open()?.warnings.values() ?? [])];
      const list = element('ul', 'cl-cerr');
      list.append(...warnings.map(text => element('li', '', `• ${text}`)));
      body.replaceChildren(warnings.length ? list : element('div', 'cl-cempty', '没有体检问题。'));
    },
  };
}
