/**
 * The drawing canvas: mathematics that moves.
 *
 *     scene.ts       what a scene says
 *     language/      formulas
 *     evaluation.ts  where everything of a scene lies (defs.ts: points and lines computed from others;
 *                    geometry-fields.ts: what checks read of it)
 *     objects/       one file a kind of object: its geometry and its painter
 *     drawing/       axes, strokes and graphs of functions
 *     frame.ts       one picture
 *     clock.ts       the animation
 *     view.ts        zoom, pan, fit (free-parts.ts: where; run.ts: what the scene does from start to end)
 *     pointer.ts     dragging and picking (pinch.ts: two fingers)
 *     words/         where labels and captions stand, so that nothing hides anything else
 *     labels.ts      TeX labels over the canvas
 *     rows/          the student's own expressions
 *     update.ts      loading scenes
 *     engine.ts      puts it together; contract.ts lists its operations
 */
import { createXiwangCanvas } from './engine';

window.XW = createXiwangCanvas;
window.createXiwangCanvas = createXiwangCanvas;
