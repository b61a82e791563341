/** The user's own curves beside the demonstrations: an editor for the canvas's rows and parameters. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { Toolbar } from '../canvas/toolbar';
import { createBox } from './box';
import { createParamBar, fmtParam, foldWhereNarrow } from './params';
import { createKeeper, type ExprState, paramsOf, readState } from './record';
import { createRows } from './rows';
import { createThetaLine } from './theta';

/** ms */
const TYPING_PAUSE = 150;

/** Tells the canvas what lies over it, so that no part of a scene is hidden there. */
function keepInSight(engine: DrawingCanvas, stage: HTMLElement, boxes: HTMLElement[]): void {
  const observer = new ResizeObserver(() => {
    const canvas = stage.querySelector('canvas')!.getBoundingClientRect();
    const places = boxes.map(box => box.getBoundingClientRect()).filter(({ width }) => width > 0);
    engine.setCovered(
      places.map(({ x, y, width, height }) => ({ x: x - canvas.x, y: y - canvas.y, width, height })),
    );
  });
  for (const element of [stage, ...boxes]) observer.observe(element);
}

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
  const keeper = createKeeper();
  const rows = createRows(schedule, apply);
  const theta = createThetaLine(engine, keeper.save);
  const params = createParamBar(engine, followDefinition, keeper.save);
  const box = createBox(rows.list, theta.line, startRow);
  let typing = 0;
  let wasFitted = false;

  const written = () => rows.all().filter(row => row.input.value.trim());

  function current(): ExprState {
    const exprs = written().map(row => ({ src: row.input.value, color: row.color }));
    return { v: 1, ...theta.state(), exprs, params: paramsOf(engine) };
  }

  const addRow = (src = '', color = '') =>
    rows.add(src, color || engine.ueNextColor(rows.all().map(row => row.color)));

  function startRow(): void {
    const row = addRow();
    apply();
    toolbar().showCanvas();
    row.input.focus();
  }

  function schedule(): void {
    clearTimeout(typing);
    typing = window.setTimeout(apply, TYPING_PAUSE);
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
    const snapshots = engine.ueSet(
      written().map(({ id, input, color }) => ({ id, src: input.value, color })),
    );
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
    keeper.save();
    const drawable = snapshots.some(one => one.ok && one.kind !== 'param');
    if (!wasFitted && drawable && !toolbar().objectCount()) {
      wasFitted = true;
      engine.ueFit();
    }
    toolbar().refresh();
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

  stage.append(box.box, params.bar);
  engine.onViewChange = () => {
    engine.autoFitOnUpdate = false;
  };
  engine.onDblClick = () => {
    if (!engine.ueCount()) return false;
    engine.ueFit();
    return true;
  };
  restore();
  keeper.start(current);
  foldWhereNarrow(stage, params);
  keepInSight(engine, stage, [box.box, params.bar]);

  return {
    set(texts) {
      rows.clear();
      for (const text of texts) addRow(text);
      apply();
    },
    clear() {
      rows.clear();
      engine.ueClear();
      addRow();
      apply();
    },
    makeRoom() {
      if (!engine.ueCount()) box.fold(true);
      if (!engine.ueParams().length) params.fold(true);
    },
    apply,
    rows: rows.all,
  };
}
