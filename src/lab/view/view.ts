/** The screen of a mounted bench: list and information, toolbar and stage, parameters, records, graph, conclusion. */
import { element } from '../../kit/element';
import type { AnyBench } from '../bench';
import type { MountOptions } from '../contract';
import { clearRows, reset } from '../session';
import type { OwnParts } from './bench';
import { createGraphCard } from './graph-card';
import { createLeftColumn } from './left-column';
import { createParamControls } from './param-controls';
import { createRunning } from './running';
import { createStage } from './stage';
import { createToolbar } from './toolbar';

export interface BenchView {
  /** the stage's, CSS pixels */
  readonly size: { w: number; h: number };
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

interface Parts {
  toolbar: ReturnType<typeof createToolbar>;
  left: ReturnType<typeof createLeftColumn>;
  stage: ReturnType<typeof createStage>;
  params: ReturnType<typeof createParamControls>;
  graph: ReturnType<typeof createGraphCard>;
}

/** Three columns below the heading. */
function layOut({ prefix: p, texts }: AnyBench, own: OwnParts, parts: Parts): HTMLElement {
  const { toolbar, left, stage, params, graph } = parts;
  const box = (name: string, ...content: (Node | string)[]) => {
    const made = element('div', `${p}-${name}`);
    made.append(...content);
    return made;
  };
  const paramCard = box('card', box('cardh', texts.params), params.block);
  const cards = [paramCard, ...[own.records, graph, ...own.conclusions].map(({ card }) => card)];
  const root = box(
    'root',
    box('top', box('title', texts.title), ...toolbar.heading),
    box('body', left.column, box('mid', box('bar', ...toolbar.bar), stage.wrap), box('right', ...cards)),
  );
  root.id = `${p}Root`;
  return root;
}

export function createView(bench: AnyBench, own: OwnParts, host: Element, options: MountOptions): BenchView {
  const onRows = (press: () => void) => () => {
    press();
    view.syncRows();
  };
  const toolbar = createToolbar(bench, {
    run: () => void (bench.session()!.st.running ? view.pause() : view.play()),
    measure: onRows(own.measure),
    reset: onRows(() => {
      reset(bench.session()!);
      params.refresh();
    }),
    clear: onRows(() => clearRows(bench.session()!)),
  });
  const left = createLeftColumn(bench, (id, byKey) => {
    if (id !== bench.session()?.id) bench.sessions.lookAt(id);
    view.sync();
    params.block.closest(`.${bench.prefix}-right`)!.scrollTop = 0; // what can be set comes first
    if (byKey) toolbar.run.focus();
  });
  const stage = createStage(bench, own.pen);
  const showState = () => {
    for (const card of own.conclusions) card.render(); // before the first observation it speaks of what is set
    stage.draw();
    toolbar.render(); // tells of a drawing that failed
  };
  const params = createParamControls(bench, showState);
  const graph = createGraphCard(bench, own);
  const root = layOut(bench, own, { toolbar, left, stage, params, graph });
  const observer = typeof ResizeObserver === 'undefined' ? null : new ResizeObserver(() => view.resize());
  let size = { w: 320, h: 240 };

  const view: BenchView = {
    get size() {
      return size;
    },
    ...createRunning(bench, stage.draw, toolbar.render),
    sync() {
      left.render();
      params.render();
      view.syncRows();
    },
    light() {
      params.refresh();
      showState();
    },
    resize() {
      size = stage.resize(host);
      graph.render();
    },
    syncRows() {
      own.records.render();
      graph.render();
      showState();
    },
    destroy() {
      view.pause(); // the session lives on, at rest
      window.removeEventListener('resize', view.resize);
      observer?.disconnect();
      root.remove();
      options.onUnmount?.();
    },
  };

  host.append(root);
  window.addEventListener('resize', view.resize);
  for (const sized of [stage.wrap, graph.canvas]) observer?.observe(sized);
  view.resize();
  view.sync();
  return view;
}
