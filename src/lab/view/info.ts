/** Aim, principle, apparatus and steps of the open experiment, each in a section that folds. */
import { element } from '../../kit/element';
import type { AnyBench } from '../bench';
import { formulaElement, formulaNodes } from './formula';

const NOT_WRITTEN = '（未填写）';

const lines = (text: string | undefined): (Node | string)[] =>
  (text || NOT_WRITTEN)
    .split('\n')
    .flatMap((line, i) => [...(i ? [element('br')] : []), ...formulaNodes(line)]);

function entries(tag: 'ul' | 'ol', className: string, texts: readonly string[] | undefined) {
  if (!Array.isArray(texts) || !texts.length) return [NOT_WRITTEN];
  const made = element(tag, className);
  made.append(...texts.map(text => formulaElement('li', '', String(text ?? ''))));
  return [made];
}

/** `heading` stays above the sections. */
export function createInfo(bench: AnyBench, heading: HTMLElement) {
  const { prefix: p, texts } = bench;
  const info = element('div', `${p}-info`);
  const folded = new Set<string>();
  let shown: unknown;

  function section(title: string, content: readonly (Node | string)[]): HTMLElement {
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
    render(): void {
      const spec = bench.session()?.spec ?? null;
      if (spec === shown) return;
      shown = spec;
      info.replaceChildren(
        ...(spec
          ? [
              heading,
              section('实验目的', lines(spec.aim)),
              section(texts.principle, lines(spec.principle)),
              section('实验器材', entries('ul', `${p}-ul`, spec.apparatus)),
              section('实验步骤', entries('ol', `${p}-ol`, spec.steps)),
            ]
          : [element('div', `${p}-empty`, texts.infoEmpty)]),
      );
    },
  };
}
