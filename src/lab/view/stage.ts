/** The sheet of paper on which the open experiment draws itself and takes what the hand does. */
import { element } from '../../kit/element';
import type { BenchPointerEvent } from '../contract';
import { fontCss } from '../fonts';
import { faded, PAPER, RED } from '../picture/palette';
import { nameOf } from '../registry';
import type { ViewedBench } from './bench';

export function createStage(bench: ViewedBench) {
  const { prefix: p, texts } = bench;
  const wrap = element('div', `${p}-stagewrap`);
  const canvas = element('canvas', `${p}-canvas`, '', `${p}Canvas`);
  const welcome = element('div', `${p}-welcome`);
  const c = canvas.getContext('2d');
  let [width, height, dpr] = [320, 240, 1];
  welcome.append(element('b', '', texts.name), element('p', '', texts.stageHint));
  wrap.append(canvas, welcome);

  /** The surface as every drawing finds it, whatever the last one left behind. */
  function clear(g: CanvasRenderingContext2D): void {
    g.setTransform(dpr, 0, 0, dpr, 0, 0);
    g.globalAlpha = 1;
    g.globalCompositeOperation = 'source-over';
    g.setLineDash([]);
    g.fillStyle = PAPER;
    g.fillRect(0, 0, width, height);
  }

  function write(g: CanvasRenderingContext2D, text: string, y: number, color: string): void {
    g.setTransform(dpr, 0, 0, dpr, 0, 0);
    g.globalAlpha = 1;
    g.font = fontCss(14);
    g.fillStyle = color;
    g.textAlign = 'left';
    g.textBaseline = 'alphabetic';
    g.fillText(text, 14, y);
  }

  function draw(): void {
    const session = bench.session();
    welcome.hidden = session !== null;
    if (!c) return;
    c.save();
    clear(c);
    if (session && !session.spec.draw) {
      write(c, nameOf(session.spec, session.id) + texts.noDrawing, 34, faded(0.7));
    } else if (session) {
      try {
        session.spec.draw!(bench.pen(c, width, height, dpr), { ...session.params }, session.st);
      } catch (fault) {
        const message = bench.noteFault('draw', fault);
        write(c, `绘图出错：${message.slice(0, 90)}`, height - 14, RED);
      }
    }
    c.restore();
  }

  function forward(type: BenchPointerEvent['type'], { clientX, clientY }: PointerEvent): void {
    const session = bench.session();
    if (!session?.spec.onPointer) return;
    const { left, top } = canvas.getBoundingClientRect();
    try {
      session.spec.onPointer(
        { type, x: clientX - left, y: clientY - top },
        { ...session.params },
        session.st,
      );
    } catch (fault) {
      bench.noteFault('pointer', fault);
    }
    draw();
  }

  canvas.addEventListener('pointerdown', event => {
    canvas.setPointerCapture(event.pointerId);
    forward('down', event);
  });
  canvas.addEventListener('pointermove', event => forward('move', event));
  canvas.addEventListener('pointerup', event => forward('up', event));
  canvas.addEventListener('pointercancel', event => forward('up', event));

  return {
    wrap,
    draw,
    /** Follows its place on the screen, or that of the whole bench while it has none. */
    resize(container: Element): { w: number; h: number } {
      const measured = wrap.clientWidth && wrap.clientHeight ? wrap : container;
      width = Math.max(200, Math.floor(measured.clientWidth || 640));
      height = Math.max(160, Math.floor(measured.clientHeight || 420));
      dpr = Math.min(2, Math.max(1, window.devicePixelRatio || 1));
      canvas.width = Math.round(width * dpr);
      canvas.height = Math.round(height * dpr);
      canvas.style.width = `${width}px`;
      canvas.style.height = `${height}px`;
      draw();
      return { w: width, h: height };
    },
  };
}
