/** `__xiwangTest` and `__ycLabTest`: for checks only. */
import { modelConfig, storedKey } from '../kit/ai-choice';
import type { Board } from './board';
import { validateScene } from './canvas/scene/validate';
import type { Chat } from './chat/chat';
import type { Conversation } from './conversation';
import type { PanelElements } from './elements';
import type { Labs } from './labs/labs';
import type { Pictures } from './picture/pictures';

const NOT_READY = { ok: false, err: '画布引擎未就绪' };

interface Parts {
  elements: PanelElements;
  conversation: Conversation;
  chat: Chat;
  pictures: Pictures;
  board: Board | undefined;
  open(): void;
  close(): void;
}

export function panelPort({ elements, conversation, chat, pictures, board, open, close }: Parts) {
  const engine = board?.engine;
  return {
    open,
    close,
    send(text: string) {
      elements.askField.value = text;
      void chat.send();
    },
    state: () => ({
      visible: !elements.root.hidden,
      convLen: conversation.entries.length,
      keySet: storedKey() !== '',
      engineReady: board !== undefined,
      canvasActive: elements.stageTip.hidden,
    }),
    applyDemo: (template: string, params: unknown) =>
      board?.player.playTemplate({ mode: 'template', template, params, caption: '' }) ?? NOT_READY,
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

export const labPort = (labs: Labs) => ({
  enter: labs.enter,
  close: labs.close,
  section: () => Boolean(document.getElementById('ylabSec')),
  backBtn: () => Boolean(document.getElementById('xwLabBack')),
  mounted: () => ({
    sandbox: Boolean(window.YC_PSANDBOX?.isMounted()),
    plab: Boolean(window.YC_PSLAB?.isMounted()),
    clab: Boolean(window.YC_CLAB?.isMounted()),
  }),
});

export type PanelPort = ReturnType<typeof panelPort>;
export type LabPort = ReturnType<typeof labPort>;
