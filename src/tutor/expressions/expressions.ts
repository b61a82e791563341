/** The user's own curves beside the demonstrations: an editor for the canvas's rows and parameters. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { Toolbar } from '../canvas/toolbar';
import { createBox } from './box';
import { createKeeper } from './keeper';
import { createParameterBar, foldWhereNarrow } from './parameters';
import { parametersOf, restoreParameters, savedExpressions } from './record';
import type { ExpressionRow } from './row';
import { createRows } from './rows';
import { createThetaLine } from './theta';
import { fitFirstCurve, followHand, keepClearOf } from './view';

export interface Expressions {
  /** replaces all rows */
  set(texts: readonly string[]): void;
  /** leaves one empty row */
  clear(): void;
  /** leaves the canvas to a demonstration while nothing stands in the boxes */
  makeRoom(): void;
  /** false where no expression uses the parameter */
  setParameter(name: string, value: number): boolean;
  rows(): readonly ExpressionRow[];
}

export function createExpressions(engine: DrawingCanvas, stage: HTMLElement, toolbar: Toolbar): Expressions {
  const keeper = createKeeper();
  const rows = createRows(engine);
  const theta = createThetaLine(engine, keeper.save);
  const parameters = createParameterBar(
    engine,
    (name, value) => {
      engine.autoFitOnUpdate = false; // the curve is being watched where it is
      rows.followSlider(name, value);
    },
    keeper.save,
  );
  const { box, fold } = createBox(rows.list, theta.line, () => {
    const { input } = rows.add();
    rows.submit();
    toolbar.showCanvas();
    input.focus();
  });
  stage.append(box, parameters.bar);

  const fit = fitFirstCurve(engine);
  rows.onRead = results => {
    theta.dim(!results.some(({ kind }) => kind === 'r'));
    parameters.refresh();
    keeper.save();
    fit(results);
    toolbar.refreshRows();
  };

  const saved = savedExpressions();
  theta.restore(saved);
  for (const { src, color } of saved.exprs) rows.add(src, color || undefined);
  if (!saved.exprs.length) rows.add();
  rows.submit();
  restoreParameters(engine, saved.params);
  rows.submit(); // definitions count more than the range that was kept
  keeper.start(() => ({
    v: 1,
    ...theta.state(),
    exprs: rows.written().map(({ input, color }) => ({ src: input.value, color })),
    params: parametersOf(engine),
  }));

  followHand(engine);
  foldWhereNarrow(stage, parameters);
  keepClearOf(engine, stage, [box, parameters.bar]);

  function set(texts: readonly string[]): void {
    rows.clear();
    for (const text of texts) rows.add(text);
    rows.submit();
  }

  return {
    set,
    clear() {
      engine.autoFitOnUpdate = true;
      set(['']);
    },
    makeRoom() {
      if (!engine.ueCount()) fold(true);
      if (!engine.ueParams().length) parameters.fold();
    },
    setParameter(name, value) {
      const isSet = engine.ueSetParam(name, value);
      parameters.refresh();
      return isSet;
    },
    rows: rows.all,
  };
}
