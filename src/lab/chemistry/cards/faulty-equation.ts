import { element } from '../../../kit/element';
import type { BalanceSummary } from '../balance/result';

/** Red for an equation that isn't conserved, amber for one that can't be read. */
export function faultyEquation({ status, reason, error }: BalanceSummary): HTMLElement[] {
  if (status === 'unbalanced') {
    const mark = element('div', 'cl-eqbad', `⚠ ${reason}`);
    mark.title = reason;
    return [mark];
  }
  return status === 'unparsed' ? [element('div', 'cl-eqwarn', `⚠ 解析不了：${error}`)] : [];
}
