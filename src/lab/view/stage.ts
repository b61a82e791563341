/** The sheet of paper on which the open experiment draws itself and takes what the hand does. */
import { afterPause } from '../../kit/after-pause';
import { element } from '../../kit/element';
import { capture } from '../../kit/input/capture';
import { takeFlicks } from '../../kit/input/flicks';
import type { AnyBench } from '../bench';
import type { BenchPointerEvent, DrawContext } from '../contract';
import { fontCss } from '../fonts';
import { faded, RED } from '../picture/palette';
import { nameOf } from '../registry';
import type { OwnParts } from './bench';
import { blank, type Paper, paperOn } from './paper';

/** In place of a picture, or over what there is of one. */
function write({ c, dpr }: DrawContext, text: string, y: number, color: string): void {
  c.setTransform(dpr, 0, 0, dpr, 0, 0);
  c.globalAlpha = 1;
  c.font = fontCss(14);
  c.fillStyle = color;
  c.textAlign = 'left';
  c.textBaseline = 'alphabetic';
  c.fillText(text, 14, y);
}

function drawExperiment(bench: AnyBench, g: DrawContext): void {
  const { id, spec, params, st } = bench.session()!;
  if (!spec.draw) {
    write(g, nameOf(spec, id) + bench.texts.noDrawing, 34, faded(0.7));
    return;
  }
  try {
    spec.draw(g, { ...params }, st);
  } catch (fault) {
    const message = bench.noteFault('draw', fault);
    write(g, `绘图出错：${message.slice(0, 90)}`, g.h - 14, RED);
  }
}

/** ms after which a hand that doesn't move has come to rest, and with it what it holds */
const REST = 200;

/** Hands the pointer's ways over the canvas to the open experiment. */
function followHand(bench: AnyBench, canvas: HTMLCanvasElement, moved: () => void): void {
  const rested = afterPause(REST, () => canvas.isConnected && moved());
  function forward(type: BenchPointerEvent['type'], { clientX, clientY }: PointerEvent): void {
    const session = bench.session();
    if (!session?.spec.onPointer) return;
    const { left, top } = canvas.getBoundingClientRect();
    const event = { type, x: clientX - left, y: clientY - top };
    try {
      session.spec.onPointer(event, { ...session.params }, session.st);
    } catch (fault) {
      bench.noteFault('pointer', fault);
    }
    moved();
    rested.soon();
  }
  takeFlicks(canvas);
  canvas.addEventListener('pointerdown', event => {
    capture(canvas, event);
    forward('down', event);
  });
  canvas.addEventListener('pointermove', event => forward('move', event));
  canvas.addEventListener('pointerup', event => forward('up', event));
  canvas.addEventListener('pointercancel', event => forward('up', event));
}

export function createStage(bench: AnyBench, pen: OwnParts['pen']) {
  const { prefix: p, texts } = bench;
  const wrap = element('div', `${p}-stagewrap`);
  const canvas = element('canvas', `${p}-canvas`, '', `${p}Canvas`);
  const welcome = element('div', `${p}-welcome`);
  const c = canvas.getContext('2d');
  let paper: Paper = { w: 320, h: 240, dpr: 1 };
  welcome.append(element('b', '', texts.name), element('p', '', texts.stageHint));
  wrap.append(canvas, welcome);

  function draw(): void {
    const isOpen = bench.session() !== null;
    welcome.hidden = isOpen;
    if (!c) return;
    c.save();
    blank(c, paper);
    if (isOpen) drawExperiment(bench, pen(c, paper.w, paper.h, paper.dpr));
    c.restore();
  }

  followHand(bench, canvas, draw);
  return {
    wrap,
    draw,
    /** Follows its place on the screen, or that of the whole bench while it has none. */
    resize(container: Element): { w: number; h: number } {
      const { clientWidth, clientHeight } = wrap.clientWidth && wrap.clientHeight ? wrap : container;
      const w = Math.max(200, Math.floor(clientWidth || 640));
      const h = Math.max(160, Math.floor(clientHeight || 420));
      paper = paperOn(canvas, w, h);
      canvas.style.width = `${w}px`;
      canvas.style.height = `${h}px`;
      draw();
      return { w, h };
    },
  };
}
