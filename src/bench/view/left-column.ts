/** The list of experiments, and what the open one is about. */
import { element } from '../../kit/element';
import type { ViewedBench } from './bench';

export function createList(bench: ViewedBench): { list: HTMLElement; render(): void } {
  const { prefix: p, texts } = bench;
  const list = element('div', `${p}-list`);
  list.addEventListener('click', event => {
    const id = (event.target as Element).closest<HTMLElement>(`.${p}-item`)?.dataset.id;
    if (id && id !== bench.session()?.id) bench.open(id);
  });
  return {
    list,
    render() {
      const shown = bench.list();
      const open = bench.session()?.id;
      list.replaceChildren(
        ...(shown.length ? [] : [element('div', `${p}-empty`, texts.listEmpty)]),
        ...shown.flatMap(({ id, name, group }, i) => {
          const item = element('button', `${p}-item${id === open ? ` ${p}-on` : ''}`, name);
          item.type = 'button';
          item.dataset.id = id;
          item.title = id;
          return group === shown[i - 1]?.group ? [item] : [element('div', `${p}-grp`, group), item];
        }),
      );
    },
  };
}

const NOT_WRITTEN = '（未填写）';

/** Some texts mark words with double asterisks; the panels show the words alone. */
export const plain = (text: unknown): string => String(text ?? '').replace(/\*\*(.+?)\*\*/g, '$1');

export function createInfo(bench: ViewedBench): { info: HTMLElement; render(): void } {
  const { prefix: p, texts } = bench;
  const info = element('div', `${p}-info`);
  const folded = new Set<string>();

  function lines(text: string | undefined): Node[] {
    return (text ? plain(text) : NOT_WRITTEN)
      .split('\n')
      .flatMap((line, i) => [...(i ? [document.createElement('br')] : []), document.createTextNode(line)]);
  }

  function entries(tag: 'ul' | 'ol', texts: readonly string[] | undefined): Node[] {
    if (!Array.isArray(texts) || !texts.length) return [document.createTextNode(NOT_WRITTEN)];
    const made = element(tag, `${p}-${tag}`);
    made.append(...texts.map(text => element('li', '', plain(text))));
    return [made];
  }

  function section(title: string, content: Node[]): HTMLElement {
    const box = element('div', `${p}-sec`);
    const head = element('button', `${p}-sech`, title);
    const arrow = element('span', `${p}-arrow`);
    const body = element('div', `${p}-secb`);
    const fold = () => {
      box.classList.toggle(`${p}-fold`, folded.has(title));
      arrow.textContent = folded.has(title) ? '▸' : '▾';
      head.setAttribute('aria-expanded', String(!folded.has(title)));
    };
    head.type = 'button';
    head.append(arrow);
    head.addEventListener('click', () => {
      if (!folded.delete(title)) folded.add(title);
      fold();
    });
    body.append(...content);
    box.append(head, body);
    fold();
    return box;
  }

  return {
    info,
    render() {
      const spec = bench.session()?.spec;
      info.replaceChildren(
        ...(spec
          ? [
              section('实验目的', lines(spec.aim)),
              section(texts.principle, lines(spec.principle)),
              section('实验器材', entries('ul', spec.apparatus)),
              section('实验步骤', entries('ol', spec.steps)),
            ]
          : [element('div', `${p}-empty`, texts.infoEmpty)]),
      );
    },
  };
}
