/** A control for each adjustable quantity of the open experiment. */
import { element } from '../../kit/element';
import type { AnyBench } from '../bench';
import type { NumberParam, ParamSpec, SelectParam } from '../contract';
import { printed } from '../formula';
import { fmtNum, labelOf } from '../numbers';
import { isSelectParam, paramsOf, rangeOf } from '../params';
import { formulaElement } from './formula';

type Control = HTMLInputElement | HTMLSelectElement;

export function createParamControls(bench: AnyBench, changed: () => void) {
  const { prefix: p, texts } = bench;
  const block = element('div', `${p}-params`);
  let controls: { param: ParamSpec; control: Control; readout: HTMLElement }[] = [];

  const current = (key: string) => bench.session()?.params[key] ?? null;

  function showValue(param: ParamSpec, readout: HTMLElement): void {
    const value = current(param.key);
    const label = labelOf((param as NumberParam).labels, value);
    readout.replaceChildren(fmtNum(value), ...(label ? [' ', element('b', '', label)] : []));
  }

  function select(param: SelectParam): HTMLSelectElement {
    const control = element('select', `${p}-psel`);
    for (const option of param.options) {
      if (option) {
        const label = printed(option.label ?? String(option.value));
        control.append(new Option(label, String(option.value)));
      }
    }
    return control;
  }

  function slider(param: NumberParam): HTMLInputElement {
    const typed = bench.laboratory.rules.params.typesWithoutRange && !rangeOf(param);
    const control = element('input', typed ? `${p}-pnum` : `${p}-prange`);
    control.type = typed ? 'number' : 'range';
    if (Number.isFinite(param.min)) control.min = String(param.min);
    if (Number.isFinite(param.max)) control.max = String(param.max);
    control.step = String(bench.session()!.steps[param.key] || 0.01);
    return control;
  }

  function row(param: ParamSpec): HTMLElement {
    const { key, label, unit } = param;
    const made = element('label', `${p}-prow`);
    const head = element('span', `${p}-plabel`);
    const readout = element('span', `${p}-pval`);
    const control = isSelectParam(param) ? select(param) : slider(param as NumberParam);
    readout.hidden = isSelectParam(param); // the choice shows itself
    control.dataset.key = key;
    control.value = String(current(key) ?? (param as NumberParam).min ?? 0);
    showValue(param, readout);
    const write = () => {
      bench.writeParam(key, control.value);
      showValue(param, readout);
      changed();
    };
    if (control.type !== 'select-one') control.addEventListener('input', write);
    if (control.type !== 'range') control.addEventListener('change', write);
    // else the browser, which helps thick fingers, hands a tap on the text to the slider below
    if (control.type === 'range') head.addEventListener('click', event => event.preventDefault());
    const bracketed = unit?.startsWith('（') ? unit : `（${unit}）`;
    head.append(formulaElement('span', '', (label || key) + (unit ? bracketed : '')), readout);
    made.append(head, control);
    controls.push({ param, control, readout });
    return made;
  }

  return {
    block,
    render() {
      controls = [];
      const session = bench.session();
      const params = paramsOf(session?.spec.params);
      const empty = element('div', `${p}-empty`, session ? texts.noParams : '—');
      block.replaceChildren(...(params.length ? params.map(row) : [empty]));
    },
    /** after a value was written by someone else */
    refresh() {
      for (const { param, control, readout } of controls) {
        const text = String(current(param.key) ?? '');
        if (control.value !== text) control.value = text;
        showValue(param, readout);
      }
    },
  };
}
