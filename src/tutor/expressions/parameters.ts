/** The bar with a slider for every parameter that the user's expressions use. */
import type { DrawingCanvas } from '../../canvas/contract';
import { element } from '../../kit/element';
import { createFolding } from './folding';
import { createParameterRow, type ParameterRow } from './parameter-row';

const NONE = '表达式里出现单字母参数(例如 a=2 或 r=a*cos(3θ))时,这里会自动出现滑块';

interface ParameterBar {
  bar: HTMLElement;
  /** shows the parameters as the canvas has them */
  refresh(): void;
  /** makes room, unless the user has decided that already */
  fold(): void;
}

/** However fast a slider moves, one value a parameter and frame is enough for the drawing. */
function oncePerFrame(set: (values: ReadonlyMap<string, number>) => void) {
  let pending = new Map<string, number>();
  return (name: string, value: number): void => {
    if (!Number.isFinite(value)) return; // a field that is just being filled in
    if (!pending.size) {
      requestAnimationFrame(() => {
        const values = pending;
        pending = new Map();
        set(values);
      });
    }
    pending.set(name, value);
  };
}

/** `moved` gets each value that the user has set; `settled` follows when a change is finished. */
export function createParameterBar(
  engine: DrawingCanvas,
  moved: (name: string, value: number) => void,
  settled: () => void,
): ParameterBar {
  const bar = element('div', 'xw-params', '', 'xwParamBar');
  const { button, fold, isChosen } = createFolding(bar, {
    name: '参数栏',
    title: '折叠 / 展开参数栏',
    signs: ['›', '‹'],
  });
  const head = element('div', 'xw-params-head');
  head.append(button, element('span', '', '参数'));
  const note = element('div', 'xw-params-note', NONE);
  const list = element('div');
  bar.append(head, note, list);

  const rows = new Map<string, ParameterRow>();
  const move = oncePerFrame(values => {
    for (const [name, value] of values) engine.ueSetParam(name, value);
    // the canvas keeps each value within its range
    for (const { name, value } of engine.ueParams()) if (values.has(name)) moved(name, value);
    refresh();
  });

  const current = (name: string) => engine.ueParams().find(parameter => parameter.name === name)!.value;

  function addRow(name: string): ParameterRow {
    const row = createParameterRow(name, {
      moved: value => move(name, value),
      ranged(min, max, step) {
        const before = current(name);
        engine.ueSetParamRange(name, min, max, step);
        if (current(name) !== before) moved(name, current(name));
      },
      settled() {
        refresh();
        settled();
      },
    });
    rows.set(name, row);
    list.append(row.line);
    return row;
  }

  function refresh(): void {
    const parameters = engine.ueParams();
    for (const parameter of parameters) (rows.get(parameter.name) ?? addRow(parameter.name)).show(parameter);
    for (const [name, { line }] of rows) {
      if (parameters.some(parameter => parameter.name === name)) continue;
      line.remove();
      rows.delete(name);
    }
    note.hidden = parameters.length > 0;
  }

  return {
    bar,
    refresh,
    fold() {
      if (!isChosen()) fold(true);
    },
  };
}

/** px */
const NARROW_STAGE = 620;

/** A phone's keyboard changes only the stage's height: who types a value keeps the parameters open. */
export function foldWhereNarrow(stage: HTMLElement, { fold }: ParameterBar): void {
  let lastWidth = 0;
  const look = () => {
    const width = stage.clientWidth;
    if (!width || width === lastWidth) return;
    lastWidth = width;
    if (width < NARROW_STAGE) fold();
  };
  look();
  window.addEventListener('resize', look);
}
