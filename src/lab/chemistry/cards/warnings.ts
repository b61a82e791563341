/** Faults of the open reaction's record, for its author. */
import { element } from '../../../kit/element';
import type { Card } from '../../view/bench';

export function createWarnings(open: () => { warnings: ReadonlyMap<string, string> } | null): Card {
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
