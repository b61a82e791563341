/** The screen of a mounted bench: list and information, toolbar and stage, parameters, records, graph, conclusion. */
import { element } from '../../kit/element';
import type { BenchPointerEvent, MountOptions } from '../contract';
import { sheetScale } from '../drawing';
import { fontCss } from '../fonts';
import { faded, PAPER, RED } from '../picture/palette';
import { groupOf, nameOf } from '../registry';
import type { ViewedBench } from './bench';
import { createGraphCard } from './graph-card';
import { createInfo, createList } from './left-column';
import { createParamControls } from './param-controls';

export interface BenchView {
  /** the stage's size in CSS pixels */
  W: number;
  H: number;
  /** shows everything anew */
  sync(): void;
  /** after a parameter was written */
  light(): void;
  draw(): void;
  resize(): void;
  play(): boolean;
  pause(): boolean;
  /** after the rows changed */
  syncRows(): void;
  destroy(): void;
}

/** A longer pause between frames doesn't make the clock jump. s */
const LONGEST_STEP = 0.05;
const STATUS_EVERY = 6;

export function createView(bench: ViewedBench, container: Element, options: MountOptions): BenchView {
  const { prefix: p, texts } = bench;
  const root = element('div', `${p}-root`, '', `${p}Root`);
  const subtitle = element('div', `${p}-sub`);
  const status = element('div', `${p}-stat`);
  const hint = element('div', `${p}-hint`);
  const canvas = element('canvas', `${p}-canvas`, '', `${p}Canvas`);
  const wrap = element('div', `${p}-stagewrap`);
  const c = canvas.getContext('2d');
  const list = createList(bench);
  const info = createInfo(bench);
  const graph = createGraphCard(bench);
  const params = createParamControls(bench, () => {
    draw();
    showStatus();
  });
  let [alive, dpr, frame, frames, lastFrame] = [true, 1, 0, 0, 0];

  const press = (action: () => void) => () => {
    if (bench.session()) action();
  };
  const run = button('run', '▶ 开始', texts.runTip, () => {
    if (bench.session()!.st.running) view.pause();
    else view.play();
    showStatus();
  });
  const buttons = [
    run,
    ...bench.buttons.map(({ name, text, tip, press: action }) => button(name, text, tip, action)),
  ];

  function button(name: string, text: string, tip: string, action: () => void): HTMLButtonElement {
    const made = element(
      'button',
      `${p}-btn-${name}`,
      text,
      `${p}Btn${name[0]!.toUpperCase()}${name.slice(1)}`,
    );
    made.type = 'button';
    made.title = tip;
    made.addEventListener('click', press(action));
    return made;
  }

  function build(): void {
    const column = (name: string, ...parts: Node[]) => {
      const made = element('div', `${p}-${name}`);
      made.append(...parts);
      return made;
    };
    const paramCard = element('div', `${p}-card`);
    paramCard.append(element('div', `${p}-cardh`, texts.params), params.block);
    wrap.append(canvas);
    const cards = [paramCard, bench.records.card, graph.card, ...bench.conclusions.map(({ card }) => card)];
    root.append(
      column('top', element('div', `${p}-title`, texts.title), subtitle, status),
      column(
        'body',
        column('left', list.list, info.info),
        column('mid', column('bar', ...buttons, hint), wrap),
        column('right', ...cards),
      ),
    );
    container.append(root);
  }

  function showButtons(): void {
    const session = bench.session();
    for (const one of buttons) one.disabled = !session;
    const running = Boolean(session?.st.running);
    run.textContent = running ? '⏸ 暂停' : '▶ 开始';
    run.classList.toggle(`${p}-go`, running);
  }

  function showStatus(): void {
    const session = bench.session();
    if (!session) {
      status.textContent = '';
      subtitle.textContent = texts.pick;
      return;
    }
    const { id, spec, st, rows, lastError } = session;
    subtitle.textContent = `${groupOf(spec)} · ${nameOf(spec, id)}`;
    status.textContent = `t = ${st.t.toFixed(2)} s · ${rows.length}${texts.rows}${st.running ? ' · 运行中' : ''}`;
    hint.textContent = lastError ? `⚠ ${lastError}` : rows.length ? texts.hintMore : texts.hintFirst;
  }

  function emptyStage(g: CanvasRenderingContext2D): void {
    const s = sheetScale(view.W, view.H);
    const middle = { x: view.W / 2, y: view.H / 2 };
    const line = (text: string, size: number, opacity: number, y: number) => {
      g.font = fontCss(Math.round(size * s));
      g.fillStyle = faded(opacity);
      g.fillText(text, middle.x, middle.y + y * s, view.W - 16);
    };
    g.textAlign = 'center';
    g.textBaseline = 'alphabetic';
    line(texts.name, 26, 0.82, -10);
    line(texts.stageHint, 14, 0.55, 18);
    g.fillStyle = faded(0.28);
    g.fillRect(0.08 * view.W, 0.82 * view.H, 0.84 * view.W, 1.5);
  }

  /** The surface as every drawing finds it, whatever the last one left behind. */
  function clearStage(g: CanvasRenderingContext2D): void {
    g.setTransform(dpr, 0, 0, dpr, 0, 0);
    g.globalAlpha = 1;
    g.globalCompositeOperation = 'source-over';
    g.setLineDash([]);
    g.fillStyle = PAPER;
    g.fillRect(0, 0, view.W, view.H);
  }

  function draw(): void {
    if (!alive || !c) return;
    c.save();
    clearStage(c);
    const session = bench.session();
    if (!session) {
      emptyStage(c);
    } else if (!session.spec.draw) {
      c.font = fontCss(15);
      c.fillStyle = faded(0.7);
      c.fillText(nameOf(session.spec, session.id) + texts.noDrawing, 18, 34);
    } else {
      try {
        session.spec.draw(bench.pen(c, view.W, view.H, dpr), { ...session.params }, session.st);
      } catch (fault) {
        const message = bench.noteFault('draw', fault);
        c.setTransform(dpr, 0, 0, dpr, 0, 0);
        c.globalAlpha = 1;
        c.font = fontCss(13);
        c.fillStyle = RED;
        c.textAlign = 'left';
        c.textBaseline = 'alphabetic';
        c.fillText(`绘图出错：${message.slice(0, 90)}`, 14, view.H - 14);
      }
    }
    c.restore();
  }

  function nextFrame(): void {
    frame = requestAnimationFrame(() => {
      frame = 0;
      if (!alive || !bench.session()?.st.running) return;
      const now = Date.now();
      const elapsed = (now - lastFrame) / 1000;
      lastFrame = now;
      bench.advance(elapsed > 0 ? Math.min(LONGEST_STEP, elapsed) : 1 / 60);
      draw();
      if (++frames % STATUS_EVERY === 0) showStatus();
      nextFrame();
    });
  }

  const view: BenchView = {
    W: 320,
    H: 240,
    sync() {
      if (!alive) return;
      list.render();
      info.render();
      params.render();
      view.syncRows();
      showButtons();
    },
    light() {
      params.refresh();
      showStatus();
      draw();
    },
    draw,
    resize() {
      if (!alive) return;
      const measured = wrap.clientWidth && wrap.clientHeight ? wrap : container;
      view.W = Math.max(200, Math.floor(measured.clientWidth || 640));
      view.H = Math.max(160, Math.floor(measured.clientHeight || 420));
      dpr = Math.min(2, Math.max(1, window.devicePixelRatio || 1));
      canvas.width = Math.round(view.W * dpr);
      canvas.height = Math.round(view.H * dpr);
      canvas.style.width = `${view.W}px`;
      canvas.style.height = `${view.H}px`;
      graph.resize(dpr);
      draw();
      graph.render();
    },
    play() {
      const session = bench.session();
      if (!alive || !session) return false;
      if (session.st.running) return true;
      session.st.running = true;
      lastFrame = Date.now();
      if (!frame) nextFrame();
      showButtons();
      return true;
    },
    pause() {
      const session = bench.session();
      if (!session) return false;
      session.st.running = false;
      cancelAnimationFrame(frame);
      frame = 0;
      showButtons();
      return true;
    },
    syncRows() {
      if (!alive) return;
      bench.records.render();
      graph.render();
      for (const card of bench.conclusions) card.render();
      showStatus();
      draw();
    },
    destroy() {
      view.pause(); // the session lives on, at rest
      alive = false;
      window.removeEventListener('resize', view.resize);
      observer?.disconnect();
      root.remove();
      options.onUnmount?.();
    },
  };

  function forward(type: BenchPointerEvent['type'], event: PointerEvent): void {
    const session = bench.session();
    if (!session?.spec.onPointer) return;
    const { left, top } = canvas.getBoundingClientRect();
    try {
      const at = { type, x: event.clientX - left, y: event.clientY - top };
      session.spec.onPointer(at, { ...session.params }, session.st);
    } catch (fault) {
      bench.noteFault('pointer', fault);
    }
    draw();
  }

  build();
  canvas.addEventListener('pointerdown', event => {
    canvas.setPointerCapture(event.pointerId);
    forward('down', event);
  });
  canvas.addEventListener('pointermove', event => forward('move', event));
  canvas.addEventListener('pointerup', event => forward('up', event));
  canvas.addEventListener('pointercancel', event => forward('up', event));
  window.addEventListener('resize', view.resize);
  const observer = typeof ResizeObserver === 'undefined' ? null : new ResizeObserver(() => view.resize());
  observer?.observe(wrap);
  view.resize();
  view.sync();
  return view;
}
