/** How fast the drawing canvas is, each figure beside the same work done by hand. */
import type { Page } from '@playwright/test';
import type { DrawingCanvas } from './contract';
import { evaluate } from './language/evaluator';
import { compileExpr } from './language/expression';
import type { SceneDescriptor } from './scene';

const FORMULAS: [string, (x: number) => number][] = [
  ['x^2 - 2x + 1', x => x ** 2 - 2 * x + 1],
  ['2sin(3x + 1)', x => 2 * Math.sin(3 * x + 1)],
  ['sqrt(25 - x^2)', x => Math.sqrt(25 - x ** 2)],
  ['exp(-x^2/2)/sqrt(2PI)', x => Math.exp(-(x ** 2) / 2) / Math.sqrt(2 * Math.PI)],
  ['1/(1 + exp(-x))', x => 1 / (1 + Math.exp(-x))],
];
const SAMPLES = 240;
const ROUNDS = 400;

interface FormulaFigure {
  formula: string;
  /** nanoseconds a value */
  compiled: number;
  native: number;
}

/** One curve's values from a compiled expression, and from the same formula written as a function. */
export async function formulaFigures(): Promise<FormulaFigure[]> {
  const x = Float64Array.from({ length: SAMPLES }, (_, i) => -5 + (10 * i) / (SAMPLES - 1));
  const values = new Float64Array(SAMPLES);
  const fastest = FORMULAS.map(() => ({
    compiled: Number.POSITIVE_INFINITY,
    native: Number.POSITIVE_INFINITY,
  }));
  // in turns, so that a busy moment of the machine meets both ways
  for (let round = 0; round < ROUNDS; round++) {
    FORMULAS.forEach(([formula, native], i) => {
      const compiled = compileExpr(formula)!;
      const start = performance.now();
      for (let again = 0; again < 10; again++) evaluate(compiled, { x }, values);
      const middle = performance.now();
      for (let again = 0; again < 10; again++)
        for (let at = 0; at < SAMPLES; at++) values[at] = native(x[at]);
      const end = performance.now();
      fastest[i].compiled = Math.min(fastest[i].compiled, middle - start);
      fastest[i].native = Math.min(fastest[i].native, end - middle);
    });
  }
  const perValue = 1e6 / (10 * SAMPLES);
  return FORMULAS.map(([formula], i) => ({
    formula,
    compiled: fastest[i].compiled * perValue,
    native: fastest[i].native * perValue,
  }));
}

/** 200 objects that all hang on one moving point, ten of them curves. */
function dependentScene(): SceneDescriptor {
  const scene = { defs: [], objects: [] } as Required<Pick<SceneDescriptor, 'defs' | 'objects'>>;
  scene.defs.push({ id: 'd0', op: 'fixed', x: '3cos(2*PI*u)', y: '3sin(2*PI*u)' });
  for (let i = 1; i <= 50; i++) {
    const end: [number, number] = [5 * Math.cos(i), 5 * Math.sin(i)];
    scene.defs.push({ id: `d${i}`, op: 'between', a: `d${i - 1}`, b: end, t: `0.3 + 0.1sin(${i}u)` });
    scene.objects.push(
      { id: `dot${i}`, type: 'dot', pt: `d${i}`, label: `P${i}` },
      { id: `segment${i}`, type: 'segment', a: `d${i}`, b: 'd0' },
      { id: `circle${i}`, type: 'circle', c: `d${i}`, r: '0.5 + 0.2u' },
      i % 5 === 0
        ? { id: `curve${i}`, type: 'curve', fn: `sin(x + ${i}u)*${i}/20`, x0: -8, x1: 8 }
        : { id: `polygon${i}`, type: 'polygon', pts: ['d0', `d${i}`, `d${(i * 7) % 50}`] },
    );
  }
  return scene;
}

interface RedrawFigure {
  objects: number;
  /** milliseconds of the page's time for a picture with every object in a new place, median */
  engine: number;
  /** for canvas calls written by hand that draw the same shapes at known places */
  byHand: number;
}

/** `page` shows a page with the drawing canvas, such as the tutor page. */
export async function redrawFigure(page: Page): Promise<RedrawFigure> {
  return page.evaluate(async scene => {
    const element = document.createElement('canvas');
    element.style.cssText = 'position:fixed;left:0;top:0;width:1200px;height:800px;z-index:9999';
    document.body.append(element);
    const canvas = window.XW!(element) as DrawingCanvas;
    canvas.update(scene);
    const pen = element.getContext('2d')!;
    const engine: number[] = [];
    const byHand: number[] = [];
    for (let round = 0; round < 120; round++) {
      const start = performance.now();
      canvas.step(1);
      engine.push(performance.now() - start);
      await new Promise(resolve => requestAnimationFrame(resolve));

      const { scale, cx, cy } = canvas.getView();
      const { u } = canvas.getState();
      const objects = canvas.__xw.objects;
      const again = performance.now();
      pen.clearRect(0, 0, 1200, 800);
      for (let i = 0; i < objects.length; i++) {
        const shape = objects[i]._shape as { x: number; y: number; dx: number; dy: number; r: number };
        const x = 600 + (shape.x - cx) * scale;
        const y = 400 - (shape.y - cy) * scale;
        pen.beginPath();
        if (objects[i].type === 'dot') {
          for (const radius of [13, 5, 1.6]) {
            pen.beginPath();
            pen.arc(x, y, radius, 0, 7);
            pen.fill();
          }
          pen.fillText(objects[i].id, x + 13, y - 13);
        } else if (objects[i].type === 'segment') {
          pen.moveTo(x, y);
          pen.lineTo(x + shape.dx * scale, y - shape.dy * scale);
        } else if (objects[i].type === 'circle') {
          pen.arc(x, y, shape.r * scale, 0, 7);
        } else if (objects[i].type === 'polygon') {
          const corners = objects[i]._shape as { x: number; y: number }[];
          for (const corner of corners)
            pen.lineTo(600 + (corner.x - cx) * scale, 400 - (corner.y - cy) * scale);
          pen.closePath();
          pen.fill();
        } else {
          for (let at = -8; at <= 8; at += 1 / 15) {
            const value = (Math.sin(at + ((i + 1) / 4) * u) * (i + 1)) / 80;
            pen.lineTo(600 + (at - cx) * scale, 400 - (value - cy) * scale);
          }
        }
        pen.stroke();
      }
      byHand.push(performance.now() - again);
      await new Promise(resolve => requestAnimationFrame(resolve));
    }
    element.remove();
    engine.sort((a, b) => a - b);
    byHand.sort((a, b) => a - b);
    return { objects: canvas.getState().objects, engine: engine[60], byHand: byHand[60] };
  }, dependentScene());
}

interface RestFigure {
  /** milliseconds to trace an equation's curve, and to draw it again as it is */
  traced: number;
  drawnAgain: number;
  /** frames that the canvas asks for within a second while nothing moves */
  framesAtRest: number;
}

/** `page` shows a page with the drawing canvas, such as the tutor page. */
export async function restFigure(page: Page): Promise<RestFigure> {
  return page.evaluate(async () => {
    const element = document.createElement('canvas');
    element.style.cssText = 'position:fixed;left:0;top:0;width:1200px;height:800px;z-index:9999';
    document.body.append(element);
    const canvas = window.XW!(element) as DrawingCanvas;
    canvas.ueSet(['x^3 + y^3 = 3x*y']);
    const traced: number[] = [];
    const drawnAgain: number[] = [];
    for (let round = 0; round < 40; round++) {
      const start = performance.now();
      canvas.panByPx(round % 2 ? 1 : -1, 0);
      const middle = performance.now();
      canvas.redraw();
      traced.push(middle - start);
      drawnAgain.push(performance.now() - middle);
    }
    const request = window.requestAnimationFrame;
    let framesAtRest = 0;
    window.requestAnimationFrame = callback => {
      framesAtRest++;
      return request(callback);
    };
    await new Promise(resolve => setTimeout(resolve, 1000));
    window.requestAnimationFrame = request;
    element.remove();
    traced.sort((a, b) => a - b);
    drawnAgain.sort((a, b) => a - b);
    return { traced: traced[20], drawnAgain: drawnAgain[20], framesAtRest };
  });
}
