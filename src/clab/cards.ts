/** The chemistry bench's own cards: observations, conclusion and the faults of a reaction's record. */
import { cellText, fmtNum } from '../bench/numbers';
import type { Session } from '../bench/session';
import type { Card } from '../bench/view/bench';
import { plain } from '../bench/view/left-column';
import { element } from '../kit/element';
import type { BalanceSummary } from './balance/result';
import type { ObservationRow, ReactionSpec } from './contract';
import type { ChemistryConclusion } from './service';

export const CARDS_STYLE = `
.cl-warnbar { margin: 8px; padding: 4px 8px; border: 1px solid currentColor; border-radius: var(--r-small); color: var(--bad); }
.cl-warnbar-u { color: var(--mark); }
.cl-table { width: 100%; table-layout: fixed; border-collapse: collapse; font-size: var(--t-small); }
.cl-th { position: sticky; top: 0; z-index: 1; padding: 4px 8px; background: var(--raised); text-align: left; font-weight: normal; }
.cl-thn { width: 54px; text-align: center; }
.cl-thp, .cl-the { width: 31%; }
.cl-td { padding: 4px 8px; border-bottom: 1px solid var(--line); vertical-align: top; overflow-wrap: anywhere; }
.cl-tdn { text-align: center; color: var(--dim); }
.cl-phen { margin: 0; padding-left: 12px; }
.cl-eqbad { color: var(--bad); }
.cl-eqwarn { color: var(--mark); }
.cl-eqnote, .cl-cond2, .cl-ckey { color: var(--dim); }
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

export function createObservations(open: Open): Card {
  const card = element('div', 'cl-card');
  const head = element('div', 'cl-cardh', '现象记录');
  const count = element('span', 'cl-count');
  const bar = element('div', 'cl-warnbar');
  const wrap = element('div', 'cl-tablewrap', '', 'clTableWrap');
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

  function rowOf(row: ObservationRow, columns: ReactionSpec['columns']): HTMLElement {
    const line = element('tr', 'cl-tr');
    const cell = (...parts: Node[]) => {
      const made = element('td', 'cl-td');
      made.append(...parts);
      return made;
    };
    const second = (text: string) => element('div', 'cl-cond2', text);
    const phenomena = element('ul', 'cl-phen');
    phenomena.append(...row.phenomena.map(text => element('li', '', plain(text))));
    line.append(
      element('td', 'cl-td cl-tdn', String(row.n)),
      cell(row.phenomena.length ? phenomena : second(NOT_GIVEN)),
      cell(
        element('div', 'cl-eq', row.equation || NOT_GIVEN),
        ...fault(row.balanced),
        ...remark(row.equation, row.balanced),
        ...(row.ionic ? [second(`离子式：${row.ionic}`)] : []),
      ),
      cell(
        document.createTextNode(row.conditions || NOT_GIVEN),
        ...(row.type ? [second(row.type)] : []),
        ...columns.map(column => {
          const { key, label, unit } = column;
          return second(`${label || key}：${cellText(row.measures[key], column)}${unit ? ` ${unit}` : ''}`);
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
    made.createTBody().append(...rows.map(row => rowOf(row, spec.columns)));
    return made;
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
      wrap.scrollTop = wrap.scrollHeight; // the newest in sight
    },
  };
}

export function createConclusion(open: Open, conclude: () => ChemistryConclusion | null): Card {
  const card = element('div', 'cl-card');
  const body = element('div', 'cl-concl');
  card.append(element('div', 'cl-cardh', '实验结论'), body);

  function equationLine(label: string, equation: string, balanced: BalanceSummary): HTMLElement[] {
    if (!equation) return [];
    const line = element('div', 'cl-eqline');
    line.append(element('span', 'cl-ckey', label), equation, ...fault(balanced));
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
    errors.append(...found.errors.map(text => element('li', '', `⚠ ${plain(text)}`)));
    return [
      ...(found.value == null ? [] : [value]),
      ...(found.text ? [element('div', 'cl-ctext', plain(found.text))] : []),
      ...equationLine('方程式：', found.equation, found.balance.equation),
      ...equationLine('离子方程式：', found.ionic, found.balance.ionic),
      ...(found.note ? [element('div', 'cl-cond2', plain(found.note))] : []),
      ...(found.errors.length ? [errors] : []),
    ];
  }

  return { card, render: () => body.replaceChildren(...content()) };
}

export function createWarnings(warnings: () => readonly string[]): Card {
  const card = element('div', 'cl-card');
  const body = element('div', 'cl-warn');
  card.append(element('div', 'cl-cardh', '体检提示'), body);
  return {
    card,
    render() {
      const list = element('ul', 'cl-cerr');
      list.append(...warnings().map(text => element('li', '', `• ${text}`)));
      body.replaceChildren(warnings().length ? list : element('div', 'cl-cempty', '没有体检问题。'));
    },
  };
}
