/** A slider with its range for every parameter that the user's expressions use. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { ParameterSnapshot } from '../../canvas/rows/rows';
import { element } from '../../kit/element';

/** Six decimals, no trailing zeros. */
export const fmtParam = (value: number): string =>
  Number.isFinite(value) ? String(Number(value.toFixed(6))) : '0';

interface ParamRow {
  row: HTMLElement;
  number: HTMLInputElement;
  slider: HTMLInputElement;
  range: { min: HTMLInputElement; max: HTMLInputElement; step: HTMLInputElement };
}

interface ParamBar {
  bar: HTMLElement;
  render(): void;
  fold(folded: boolean): void;
}

/** `moved` gets each value that the user set; `settled` follows when a change is finished. */
export function createParamBar(
  engine: DrawingCanvas,
  moved: (name: string, value: number) => void,
  settled: () => void,
): ParamBar {
  const bar = element('div', 'xw-params', '', 'xwParamBar');
  const toggle = element('button', 'xw-fold', '›');
  const head = element('div', 'xw-params-head');
  const note = element('div', 'xw-params-note');
  const list = element('div');
  const rows = new Map<string, ParamRow>();
  const pending = new Map<string, number>();

  /** At most one value a parameter and frame reaches the drawing. */
  function send(name: string, value: number): void {
    if (!Number.isFinite(value)) return;
    if (!pending.size) {
      requestAnimationFrame(() => {
        for (const [one, latest] of pending) engine.ueSetParam(one, latest);
        for (const { name: one, value: counts } of engine.ueParams())
          if (pending.has(one)) moved(one, counts);
        pending.clear();
        render();
      });
    }
    pending.set(name, value);
  }

  function field(title: string): HTMLInputElement {
    const input = element('input');
    input.type = 'number';
    input.step = 'any';
    input.title = title;
    return input;
  }

  function create(name: string): ParamRow {
    const made: ParamRow = {
      row: element('div', 'xw-param'),
      number: field(name),
      slider: element('input'),
      range: { min: field('最小值'), max: field('最大值'), step: field('步长') },
    };
    const { row, number, slider, range } = made;
    slider.type = 'range';
    slider.title = name;
    for (const control of [number, slider]) {
      control.addEventListener('input', () => send(name, control.valueAsNumber));
      control.addEventListener('change', settled);
    }
    const ranges = element('div', 'xw-param-range');
    for (const [text, input] of [
      ['最小', range.min],
      ['最大', range.max],
      ['步长', range.step],
    ] as const) {
      const label = element('label', '', text);
      label.append(input);
      ranges.append(label);
      input.addEventListener('change', () => {
        const { min, max, step } = range;
        engine.ueSetParamRange(name, min.valueAsNumber, max.valueAsNumber, step.valueAsNumber);
        render();
        settled();
      });
    }
    const value = element('div', 'xw-param-value', `${name} =`);
    value.append(number);
    row.append(value, slider, ranges);
    list.append(row);
    return made;
  }

  function show({ number, slider, range }: ParamRow, param: ParameterSnapshot): void {
    slider.min = fmtParam(param.min);
    slider.max = fmtParam(param.max);
    slider.step = fmtParam(param.step > 0 ? param.step : 0.1);
    slider.value = fmtParam(param.value);
    const shown: [HTMLInputElement, number][] = [
      [number, param.value],
      [range.min, param.min],
      [range.max, param.max],
      [range.step, param.step],
    ];
    // a field that is being typed into keeps its text
    for (const [input, now] of shown) if (document.activeElement !== input) input.value = fmtParam(now);
  }

  function render(): void {
    const params = engine.ueParams();
    for (const param of params) {
      const row = rows.get(param.name) ?? create(param.name);
      rows.set(param.name, row);
      show(row, param);
    }
    for (const [name, { row }] of rows) {
      if (params.some(param => param.name === name)) continue;
      row.remove();
      rows.delete(name);
    }
    note.hidden = params.length > 0;
  }

  note.textContent = '表达式里出现单字母参数(例如 a=2 或 r=a*cos(3θ))时,这里会自动出现滑块';
  toggle.type = 'button';
  toggle.title = '折叠 / 展开参数栏';
  toggle.ariaLabel = '参数栏';
  toggle.ariaExpanded = 'true';
  head.append(toggle, element('span', '', '参数'));
  bar.append(head, note, list);
  let folded = false;
  let chosen = false;
  const fold = (now: boolean) => {
    folded = now;
    bar.classList.toggle('folded', folded);
    toggle.textContent = folded ? '‹' : '›';
    toggle.ariaExpanded = String(!folded);
  };
  toggle.addEventListener('click', () => {
    chosen = true;
    fold(!folded);
  });
  // a narrow stage needs its room; once the user has decided, only the user decides
  return { bar, render, fold: now => void (chosen || fold(now)) };
}

/** px */
const NARROW_STAGE = 620;

/** A phone's keyboard changes only the stage's height: who types a value keeps the parameters open. */
export function foldWhereNarrow(stage: HTMLElement, { fold }: ParamBar): void {
  let foldedAt = 0;
  const look = () => {
    const width = stage.clientWidth;
    if (!width || width === foldedAt) return;
    foldedAt = width;
    if (width < NARROW_STAGE) fold(true);
  };
  look();
  window.addEventListener('resize', look);
}
