/** One parameter of the user's expressions: its value as a number and as a slider, and the slider's range. */
import type { ParameterSnapshot } from '../../canvas/rows/rows';
import { element } from '../../kit/element';

/** Six decimals, no trailing zeros. */
export const valueText = (value: number): string =>
  Number.isFinite(value) ? String(Number(value.toFixed(6))) : '0';

export interface ParameterRow {
  line: HTMLElement;
  show(parameter: ParameterSnapshot): void;
}

interface Changes {
  /** a value that may still change */
  moved(value: number): void;
  ranged(min: number, max: number, step: number): void;
  /** the user is done with a value or a bound */
  settled(): void;
}

/** What a finger moves has the focus, as under a mouse: the definition that was being typed may follow then. */
function takeFocus({ currentTarget }: Event): void {
  (currentTarget as HTMLElement).focus();
}

function numberField(title: string): HTMLInputElement {
  const field = element('input');
  field.type = 'number';
  field.step = 'any';
  field.title = title;
  return field;
}

function labelled(text: string, field: HTMLInputElement): HTMLElement {
  const label = element('label', '', text);
  label.append(field);
  return label;
}

export function createParameterRow(name: string, { moved, ranged, settled }: Changes): ParameterRow {
  const number = numberField(name);
  const slider = element('input');
  slider.type = 'range';
  slider.title = name;
  slider.addEventListener('pointerdown', takeFocus);
  for (const control of [number, slider])
    control.addEventListener('input', () => moved(control.valueAsNumber));

  const min = numberField('最小值');
  const max = numberField('最大值');
  const step = numberField('步长');
  const range = element('div', 'xw-param-range');
  range.append(labelled('最小', min), labelled('最大', max), labelled('步长', step));
  range.addEventListener('change', () => ranged(min.valueAsNumber, max.valueAsNumber, step.valueAsNumber));

  const value = element('div', 'xw-param-value', `${name} =`);
  value.append(number);
  const line = element('div', 'xw-param');
  line.append(value, slider, range);

  let typed: EventTarget | null = null;
  line.addEventListener('input', event => {
    typed = event.target;
  });
  line.addEventListener('change', () => {
    typed = null;
    settled();
  });

  /** A field that is being typed into keeps its text; then it shows what has become of it within the range. */
  function write(field: HTMLInputElement, shown: number): void {
    if (typed !== field || document.activeElement !== field) field.value = valueText(shown);
  }

  return {
    line,
    show(parameter) {
      slider.min = valueText(parameter.min);
      slider.max = valueText(parameter.max);
      slider.step = valueText(parameter.step);
      slider.value = valueText(parameter.value);
      write(number, parameter.value);
      write(min, parameter.min);
      write(max, parameter.max);
      write(step, parameter.step);
    },
  };
}
