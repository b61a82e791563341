/** The list of experiments, and below it what the open one is about. */
import { element } from '../../kit/element';
import type { AnyBench } from '../bench';
import { createInfo } from './info';

/** A key chose it when `byKey` is true: the next key belongs elsewhere. */
export function createLeftColumn(bench: AnyBench, choose: (id: string, byKey: boolean) => void) {
  const { prefix: p, texts } = bench;
  const column = element('div', `${p}-left`);
  const list = element('div', `${p}-list`);
  const back = element('button', `${p}-tolist`, `↑ ${texts.list}`);
  const { info, render: renderInfo } = createInfo(bench, back);
  let listed = '';
  let open: string | undefined;

  const items = () => [...list.querySelectorAll<HTMLElement>(`.${p}-item`)];
  const showInfo = () => column.scrollTo({ top: info.offsetTop });

  /** An unchanged list stays, and with it the focus. */
  function build(): void {
    const shown = bench.registry.list();
    const text = JSON.stringify(shown);
    if (text === listed) return;
    listed = text;
    list.replaceChildren(
      ...(shown.length ? [] : [element('div', `${p}-empty`, texts.listEmpty)]),
      ...shown.flatMap(({ id, name, group }, i) => {
        const item = element('button', `${p}-item`, name);
        item.type = 'button';
        item.dataset.id = id;
        item.title = id;
        return group === shown[i - 1]?.group ? [item] : [element('div', `${p}-grp`, group), item];
      }),
    );
  }

  list.addEventListener('click', event => {
    const id = (event.target as Element).closest<HTMLElement>(`.${p}-item`)?.dataset.id;
    if (!id) return;
    choose(id, event.detail === 0);
    showInfo();
  });
  back.type = 'button';
  back.addEventListener('click', event => {
    const item = items().find(one => one.dataset.id === open)!;
    column.scrollTo({ top: item.offsetTop - column.clientHeight / 2 });
    if (event.detail === 0) item.focus({ preventScroll: true });
  });
  column.append(list, info);

  return {
    column,
    render(): void {
      build();
      const before = open;
      open = bench.session()?.id;
      for (const item of items()) {
        const isOpen = item.dataset.id === open;
        item.classList.toggle(`${p}-on`, isOpen);
        if (isOpen) item.setAttribute('aria-current', 'true');
        else item.removeAttribute('aria-current');
      }
      renderInfo();
      if (open && open !== before) showInfo();
    },
  };
}
