import { byId } from '../kit/element';

/** The panel's parts, by the ids that both pages' markup gives them. */
export const panelElements = () => ({
  root: byId('xiwang'),
  head: byId('xwHead'),
  context: byId('xwCtx'),
  messages: byId('xwMsgs'),
  keyRow: byId<HTMLFormElement>('xwKeyRow'),
  keyInput: byId<HTMLInputElement>('xwKeyInput'),
  askField: byId<HTMLInputElement>('xwAsk'),
  sendButton: byId<HTMLButtonElement>('xwSend'),
  stage: byId('xwStage'),
  stageTip: byId('xwStageTip'),
  toolbar: byId('xwToolbar'),
  canvas: byId<HTMLCanvasElement>('xwCanvas'),
  labels: byId('xwLabels'),
});

export type PanelElements = ReturnType<typeof panelElements>;

/** Binds a click where the page has the control. */
export const onClick = (id: string, action: (event: MouseEvent) => void): void =>
  document.getElementById(id)?.addEventListener('click', action);
