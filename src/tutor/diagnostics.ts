/** `__xiwangTest` and `__ycLabTest`: for checks only. */
import { storedKey } from '../kit/ai-choice';
import type { Demonstrations } from './canvas/demonstration';
import type { Toolbar } from './canvas/toolbar';
import type { Chat } from './chat/chat';
import type { Conversation } from './conversation';
import type { PanelElements } from './elements';
import type { Expressions } from './expressions/expressions';
import type { Labs } from './labs';
import type { Panel } from './panel';
import type { Pictures } from './picture/pictures';
import { validateScene } from './scene/validate';

export function panelPort(parts: {
  elements: PanelElements;
  conversation: Conversation;
  panel: Panel;
  chat: Chat;
  pictures: Pictures;
  toolbar: Toolbar;
  demonstrations: Demonstrations;
  expressions: Expressions | null;
}) {
  const { elements, conversation, panel, chat, pictures, toolbar, demonstrations, expressions } = parts;
  const { engine } = toolbar;
  return {
    open: panel.open,
    close: panel.close,
    send(text: string) {
      elements.ask.value = text;
      void chat.send();
    },
    state: () => ({
      visible: !elements.panel.hidden,
      convLen: conversation.entries.length,
      keySet: storedKey() !== '',
      engineReady: engine !== null,
      canvasActive: toolbar.isActive(),
    }),
    applyDemo: demonstrations.applyTemplate,
    applyScene: (scene: { caption?: unknown }) => demonstrations.applyScene(scene, scene?.caption),
    validateScene,
    engine: () => engine,
    templates: () => window.YC_TEMPLATES?.manifest ?? [],
    expr: {
      set: (texts: readonly string[]) => {
        expressions?.set(texts);
        return engine?.ueList() ?? [];
      },
      clear: () => expressions?.clear(),
      list: () => engine?.ueList() ?? [],
      params: () => engine?.ueParams() ?? [],
      errTexts: () => expressions?.rows().map(row => row.error.textContent) ?? [],
    },
    attachImage: (dataUrl: string) => pictures.take(dataUrl, 'test'),
    clearImage: pictures.clear,
    imgState: () => pictures.pending(),
  };
}

export const labPort = (labs: Labs) => ({
  enter: labs.enter,
  close: labs.closeAll,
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
