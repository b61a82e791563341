/** The drawing board: the canvas with its toolbar, the user's own curves and the demonstrations. */
import type { BasicCanvas, DrawingCanvas } from '../canvas/contract';
import { wireClearing, wirePlaying } from './canvas/buttons';
import { createPlayer, type Player } from './canvas/player';
import { createToolbar, type Toolbar } from './canvas/toolbar';
import type { PanelElements } from './elements';
import { createExpressions, type Expressions } from './expressions/expressions';

export interface Board {
  engine: DrawingCanvas;
  toolbar: Toolbar;
  expressions: Expressions;
  player: Player;
}

const canDraw = (engine: BasicCanvas | undefined): engine is DrawingCanvas =>
  engine !== undefined && 'ueSet' in engine;

/** Nothing where the browser gives no drawing context: the chat works all the same. */
export function createBoard(elements: PanelElements): Board | undefined {
  const engine = window.XW?.(elements.canvas, elements.labels);
  if (!canDraw(engine)) return undefined;
  const toolbar = createToolbar(engine, elements);
  const expressions = createExpressions(engine, elements.stage, toolbar);
  const player = createPlayer(engine, toolbar, expressions.makeRoom);
  wirePlaying(engine, toolbar);
  wireClearing(engine, () => {
    engine.clear();
    expressions.clear();
    toolbar.showEmpty();
  });
  return { engine, toolbar, expressions, player };
}
