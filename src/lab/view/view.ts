/** The screen of a mounted bench: list and information, toolbar and stage, parameters, records, graph, conclusion. */
import { element } from '../../kit/element';
import type { MountOptions } from '../contract';
import type { ViewedBench } from './bench';
import { createClock } from './clock';
import { createGraphCard } from './graph-card';
import { createLeftColumn } from './left-column';
import { createParamControls } from './param-controls';
import { createStage } from './stage';
import { createToolbar } from './toolbar';

export interface BenchView {
  /** the stage's size in CSS pixels */
  W: number;
  H: number;
  /** shows everything anew */
  sync(): void;
  /** after a parameter was written */
  light(): void;
  resize(): void;
  play(): boolean;
  pause(): boolean;
  /** after the rows changed */
  syncRows(): void;
  destroy(): void;
}

/** frames; the text of the status line needn't follow each of them */
const STATUS_EVERY = 6;

export function createView(bench: ViewedBench, container: Element, options: MountOptions): BenchView {
  const { prefix: p, texts } = bench;
  const box = (name: string, ...parts: (Node | string)[]) => {
    const made = element('div', `${p}-${name}`);
    made.append(...parts);
    return made;
  };

  const onRows = (press: () => void) => () => {
    press();
    view.syncRows();
  };
  const toolbar = createToolbar(bench, {
    run: () => void (bench.session()!.st.running ? view.pause() : view.play()),
    measure: onRows(bench.measure),
    reset() {
      bench.reset();
      params.refresh();
      view.syncRows();
    },
    clear: onRows(bench.clear),
  });
  const left = createLeftColumn(bench, (id, byKey) => {
    if (id !== bench.session()?.id) bench.lookAt(id);
    view.sync();
    if (byKey) toolbar.run.focus();
  });
  const stage = createStage(bench);
  const params = createParamControls(bench, () => {
    stage.draw();
    toolbar.render();
  });
  const graph = createGraphCard(bench);
  let frames = 0;
  const clock = createClock(seconds => {
    if (!bench.session()?.st.running) return false;
    bench.advance(seconds);
    stage.draw();
    if (++frames % STATUS_EVERY === 0) toolbar.render();
    return true;
  });

  const view: BenchView = {
    W: 320,
    H: 240,
    sync() {
      left.render();
      params.render();
      view.syncRows();
    },
    light() {
      params.refresh();
      toolbar.render();
      stage.draw();
    },
    resize() {
      const { w, h } = stage.resize(container);
      view.W = w;
      view.H = h;
      graph.render();
    },
    play() {
      const session = bench.session();
      if (!session) return false;
      session.st.running = true;
      clock.start();
      toolbar.render();
      return true;
    },
    pause() {
      const session = bench.session();
      if (!session) return false;
      session.st.running = false;
      clock.stop();
      toolbar.render();
      return true;
    },
    syncRows() {
      bench.records.render();
      graph.render();
      for (const card of bench.conclusions) card.render();
      toolbar.render();
      stage.draw();
    },
    destroy() {
      view.pause(); // the session lives on, at rest
      window.removeEventListener('resize', view.resize);
      observer?.disconnect();
      root.remove();
      options.onUnmount?.();
    },
  };

  const paramCard = box('card', box('cardh', texts.params), params.block);
  const cards = [paramCard, bench.records.card, graph.card, ...bench.conclusions.map(({ card }) => card)];
  const root = box(
    'root',
    box('top', box('title', texts.title), ...toolbar.heading),
    box('body', left.column, box('mid', box('bar', ...toolbar.bar), stage.wrap), box('right', ...cards)),
  );
  root.id = `${p}Root`;
  container.append(root);
  window.addEventListener('resize', view.resize);
  const observer = typeof ResizeObserver === 'undefined' ? null : new ResizeObserver(() => view.resize());
  for (const sized of [stage.wrap, graph.canvas]) observer?.observe(sized);
  view.resize();
  view.sync();
  return view;
}
