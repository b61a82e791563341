/** Under a bench's stage a narrow screen shows one column at a time: the list, or the settings and data. */
import { element } from '../../kit/element';

type Tab = 'list' | 'data';

/** The start of the bench's class names, and what its tabs say. */
const CHEMISTRY = { prefix: 'cl', labels: { list: '🧫 反应列表', data: '📊 条件 · 现象' } };
const PHYSICS = { prefix: 'pl', labels: { list: '📋 实验列表', data: '📊 参数 · 数据' } };

const wordsOf = (kind: string) => (kind === 'clab' ? CHEMISTRY : PHYSICS);
export const prefixOf = (kind: string): string => wordsOf(kind).prefix;

export interface BenchTabs {
  show(tab: Tab): void;
  shown(): Tab;
  remove(): void;
}

export function addTabs(root: Element, kind: string, first: Tab): BenchTabs | null {
  const { prefix, labels } = wordsOf(kind);
  const body = root.querySelector(`.${prefix}-body`);
  if (!body) return null;
  const bar = element('div', 'ym-tabs', '', 'ymTabs');
  const buttons = (['list', 'data'] as const).map(tab => {
    const button = element('button', 'ym-tab', labels[tab]);
    button.type = 'button';
    button.dataset.ym = tab;
    button.setAttribute('role', 'tab');
    button.addEventListener('click', () => show(tab));
    return button;
  });
  let current = first;

  function show(tab: Tab): void {
    current = tab;
    for (const one of ['list', 'data']) body!.classList.toggle(`ym-tab-${one}`, one === tab);
    for (const button of buttons) {
      const isOn = button.dataset.ym === tab;
      button.classList.toggle('ym-on', isOn);
      button.setAttribute('aria-selected', String(isOn));
    }
  }

  /** Who has chosen an experiment wants to set it, and who has measured wants to read; the bench acts first. */
  const afterPress = (event: Event) => {
    const pressed = (selector: string) => (event.target as Element).closest(selector) !== null;
    const measures = pressed(`.${prefix}-btn-measure, .${prefix}-btn-react`);
    if (!measures && !pressed(`.${prefix}-item`)) return;
    setTimeout(() => {
      if (!measures && bar.isConnected) show('data');
      if (!bar.offsetParent) return; // all columns are in sight
      const column = root.querySelector(`.${prefix}-right`)!;
      const records = root.querySelector(`.${prefix}-tablewrap`)!.parentElement!;
      const down = records.getBoundingClientRect().top - column.getBoundingClientRect().top;
      column.scrollTop = measures ? column.scrollTop + down : 0;
    });
  };
  bar.setAttribute('role', 'tablist');
  bar.append(...buttons);
  body.append(bar);
  root.addEventListener('click', afterPress, true);
  show(first);
  return {
    show,
    shown: () => current,
    remove() {
      root.removeEventListener('click', afterPress, true);
      bar.remove();
    },
  };
}
