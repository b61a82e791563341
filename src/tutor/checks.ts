/** For automated checks only: `__xiwangTest` and `__ycLabTest`. */
import { modelConfig, storedKey } from '../kit/ai-choice';
import type { Board } from './board';
import { validateScene } from './canvas/scene/validate';
import type { Chat } from './chat/chat';
import type { Conversation } from './conversation';
import type { PanelElements } from './elements';
import { isAvailable, isMounted, isShown, LABS, type Lab, subjectKey } from './labs/lab';
import type { Labs } from './labs/labs';
import type { Pictures } from './picture/pictures';

const NOT_READY = { ok: false, err: '画布引擎未就绪' };

/** The operation as a check calls it: it may be repeated, and says that it has been done. */
const done = (operation: () => void) => () => {
  operation();
  return 'ok';
};

interface Parts {
  elements: PanelElements;
  conversation: Conversation;
  chat: Chat;
  pictures: Pictures;
  board: Board | undefined;
  open(): void;
  close(): void;
  clear(): void;
}

export function panelChecks({ elements, conversation, chat, pictures, board, open, close, clear }: Parts) {
  const engine = board?.engine;

  /** draws a template without the AI */
  function applyDemo(id: string, params?: unknown) {
    const templates = window.YC_TEMPLATES;
    if (!board || !templates) return { ok: false, err: 'engine/templates missing' };
    if (!templates.build[id]) return { ok: false, err: `no template ${id}` };
    board.player.playTemplate({ mode: 'template', template: id, params, caption: '' });
    board.toolbar.say(`画布:《${id}》 播放中…`);
    return { ok: true, objects: board.engine.getState().objects };
  }

  return {
    open: done(open),
    close: done(close),
    clear: done(clear),
    send(text?: string) {
      elements.askField.value = text ?? '';
      void chat.send();
    },
    state: () => ({
      visible: !elements.root.hidden,
      convLen: conversation.entries.length,
      keySet: storedKey() !== '',
      engineReady: board !== undefined,
      canvasActive: board?.toolbar.isActive() ?? false,
    }),
    applyDemo,
    applyScene: (scene: { caption?: unknown } | null) =>
      board?.player.playScene({ mode: 'scene', scene, caption: String(scene?.caption ?? '') }) ?? NOT_READY,
    validateScene,
    engine: () => engine ?? null,
    templates: () => window.YC_TEMPLATES?.manifest ?? [],
    expr: {
      set: (texts: readonly string[]) => {
        board?.expressions.set(Array.isArray(texts) ? texts : []);
        return engine?.ueList() ?? [];
      },
      list: () => engine?.ueList() ?? [],
      params: () => engine?.ueParams() ?? [],
      setParam: (name: string, value: unknown) =>
        board?.expressions.setParameter(name, Number(value)) ?? false,
      setTheta: (from: number, to: number) => engine?.ueSetTheta(from, to) ?? null,
      theta: () => engine?.ueTheta() ?? null,
      setCoordGrid: (isOn: boolean) => engine?.setPolarGrid(isOn) ?? false,
      clear: () => board?.expressions.set([]),
      state() {
        const rows = board?.expressions.rows() ?? [];
        return {
          count: engine?.ueCount() ?? 0,
          rows: rows.map(({ input }) => input.value),
          errTexts: rows.map(({ fault }) => fault.textContent),
          params: engine?.ueParams() ?? [],
          theta: engine?.ueTheta() ?? null,
          grid: engine?.polarGrid() ?? false,
          view: engine?.getView() ?? null,
        };
      },
    },
    attachImage: pictures.take,
    clearImage: pictures.clear,
    imgState() {
      const picture = pictures.waiting();
      if (!picture) return null;
      const { dataUrl, width, height } = picture;
      return { w: width, h: height, bytes: dataUrl.length, model: modelConfig('').model };
    },
  };
}

/** What is true of each laboratory. */
function ofEach(test: (lab: Lab) => boolean) {
  const [sandbox, plab, clab] = LABS.map(test);
  return { sandbox, plab, clab };
}

export const labChecks = (labs: Labs, closePanel: () => void) => ({
  subjects: () => ({ physics: isShown('physics'), chem: isShown('chem'), key: subjectKey() }),
  entries: () =>
    LABS.flatMap(({ id }) => document.getElementById(id) ?? []).map(button => ({
      id: button.id,
      label: button.textContent,
      inSidebar: button.closest('#leftPanel') !== null,
    })),
  section: () => document.getElementById('ylabSec') !== null,
  backBtn: () => document.getElementById('xwLabBack') !== null,
  enter: labs.enter,
  close: labs.close,
  panelClose: done(closePanel),
  mounted: () => ofEach(isMounted),
  available: () => ofEach(isAvailable),
  panelLabOn: () => Boolean(document.getElementById('xiwang')?.classList.contains('yc-lab-on')),
  layout: () => window.YC_LABMOBILE?.metrics() ?? null,
  setTab: (name: string) => Boolean(window.YC_LABMOBILE?.setTab(name)),
});

export type PanelChecks = ReturnType<typeof panelChecks>;
export type LabChecks = ReturnType<typeof labChecks>;
