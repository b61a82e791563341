/** The user's own curves beside the demonstrations: an editor for the canvas's rows and parameters. */
import type { DrawingCanvas } from '../../democanvas/contract';
import { element } from '../../kit/element';
import type { Toolbar } from '../canvas/toolbar';
import { createParamBar, fmtParam } from './params';
import { createRows } from './rows';
import { paramsOf, readState, writeState } from './state';
import { createThetaLine } from './theta';

/** ms */
const TYPING_PAUSE = 150;
const SAVE_DELAY = 300;
/** px; a narrower stage starts with the parameters folded away */
const NARROW_STAGE = 620;

export interface Expressions {
  /** replaces all rows */
  set(texts: readonly string[]): void;
  clear(): void;
  /** leaves the canvas to a demonstration while nothing stands in the boxes */
  makeRoom(): void;
  apply(): void;
  rows(): readonly { input: HTMLInputElement; error: HTMLElement }[];
}

export function createExpressions(
  engine: DrawingCanvas,
  stage: HTMLElement,
  toolbar: () => Toolbar,
): Expressions {
  const rows = createRows(schedule, apply);
  const theta = createThetaLine(engine, save);
  const params = createParamBar(engine, followDefinition, save);
  let [typing, saving] = [0, 0];
  let wasFitted = false;
  let foldedAt = 0;
  let foldBox = (_folded: boolean) => {};

  const addRow = (src = '', color = '') =>
    rows.add(src, color || engine.ueNextColor(rows.all().map(row => row.color)));

  function schedule(): void {
    clearTimeout(typing);
    typing = window.setTimeout(apply, TYPING_PAUSE);
  }

  function save(): void {
    clearTimeout(saving);
    saving = window.setTimeout(() => {
      const exprs = rows
        .all()
        .filter(row => row.input.value.trim())
        .map(row => ({ src: row.input.value, color: row.color }));
      writeState({ v: 1, ...theta.state(), exprs, params: paramsOf(engine) });
    }, SAVE_DELAY);
  }

  /** "a = 2" follows the slider of a, unless it is being typed. */
  function followDefinition(name: string, value: number): void {
    for (const { id, kind, lhs } of engine.ueList()) {
      const row = rows.all().find(one => one.id === id);
      if (kind !== 'param' || lhs !== name || !row || document.activeElement === row.input) continue;
      row.input.value = `${name} = ${fmtParam(value)}`;
    }
  }

  function apply(): void {
    clearTimeout(typing);
    const written = rows.all().filter(row => row.input.value.trim());
    const snapshots = engine.ueSet(written.map(({ id, input, color }) => ({ id, src: input.value, color })));
    for (const row of rows.all()) {
      const snapshot = snapshots.find(one => one.id === row.id);
      rows.show(row, snapshot);
      // a definition that was edited moves the slider, also after the slider was dragged
      const edited = row.submitted !== undefined && row.submitted !== row.input.value;
      if (edited && snapshot?.ok && snapshot.kind === 'param' && snapshot.lhs && snapshot.constVal != null) {
        engine.ueSetParam(snapshot.lhs, snapshot.constVal);
      }
      row.submitted = row.input.value;
    }
    theta.dim(!snapshots.some(one => one.kind === 'r'));
    params.render();
    save();
    const drawable = snapshots.some(one => one.ok && one.kind !== 'param');
    if (!wasFitted && drawable && !toolbar().objectCount()) {
      wasFitted = true;
      engine.ueFit();
    }
    toolbar().refresh();
  }

  function clear(): void {
    rows.clear();
    engine.ueClear();
    addRow();
    apply();
  }

  function build(): void {
    const box = element('div', 'xw-exprbox', '', 'xwExprBox');
    const head = element('div', 'xw-exprbox-head', '表达式');
    const fold = element('button', 'xw-fold');
    const foot = element('div', 'xw-exprbox-foot');
    const add = element('button', '', '+ 添加', 'xwExprAdd');
    const show = (folded: boolean) => {
      box.classList.toggle('folded', folded);
      fold.textContent = folded ? '▾' : '▴';
    };
    foldBox = show;
    fold.type = 'button';
    fold.title = '折叠 / 展开表达式面板';
    fold.addEventListener('click', () => show(!box.classList.contains('folded')));
    add.type = 'button';
    add.title = '新增一条表达式';
    add.addEventListener('click', () => {
      const row = addRow();
      apply();
      toolbar().showCanvas();
      row.input.focus();
    });
    head.append(element('span', 'xw-exprbox-sub', 'y=x^2 · r=2cos(3θ) · a=2 · (x-1)^2+(y-1)^2=4'), fold);
    foot.append(add, element('span', 'xw-exprbox-tip', '回车立即生效'));
    box.append(head, rows.list, foot, theta.line);
    stage.append(box, params.bar);
    show(window.matchMedia('(max-width: 900px), (max-height: 500px)').matches);
  }

  function restore(): void {
    const state = readState();
    if (state) theta.restore(state);
    for (const row of Array.isArray(state?.exprs) ? state.exprs : []) {
      if (row) addRow(String(row.src ?? ''), typeof row.color === 'string' ? row.color : '');
    }
    if (!rows.all().length) addRow();
    apply();
    for (const [name, param] of Object.entries(state?.params ?? {})) {
      if (!param) continue;
      engine.ueSetParamRange(name, param.min, param.max, param.step);
      if (param.touched) engine.ueSetParam(name, param.v); // else its definition decides
    }
    params.render();
  }

  /** A phone's keyboard changes only the height: who types a value keeps the parameters open. */
  const foldWhereNarrow = () => {
    const width = stage.clientWidth;
    if (!width || width === foldedAt) return;
    foldedAt = width;
    if (width < NARROW_STAGE) params.fold(true);
  };

  build();
  engine.onViewChange = () => {
    engine.autoFitOnUpdate = false;
  };
  engine.onDblClick = () => {
    if (!engine.ueCount()) return false;
    engine.ueFit();
    return true;
  };
  restore();
  foldWhereNarrow();
  window.addEventListener('resize', foldWhereNarrow);

  return {
    set(texts) {
      rows.clear();
      for (const text of texts) addRow(text);
      apply();
    },
    clear,
    makeRoom() {
      if (!engine.ueCount()) foldBox(true);
      if (!engine.ueParams().length) params.fold(true);
    },
    apply,
    rows: rows.all,
  };
}
