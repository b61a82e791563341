/** The tutor panel 汐望: over the knowledge cloud in the main page, and alone in a window of its own. */
import type { DrawingCanvas } from '../canvas/contract';
import { AI_ANSWER_TIMEOUT, createHostSender } from '../kit/host-requests';
import { createDemonstrations } from './canvas/demonstration';
import { createToolbar, type Toolbar } from './canvas/toolbar';
import { createBubbles } from './chat/bubbles';
import { createChat } from './chat/chat';
import { wireKeyRow } from './chat/key-row';
import { showContext } from './context';
import { createConversation } from './conversation';
import { wireDetach } from './detach';
import { labPort, panelPort } from './diagnostics';
import { onClick, panelElements } from './elements';
import { createExpressions } from './expressions/expressions';
import { moveByHead } from './floating';
import { forgetHandover, keepForReload, restoreAfterReload, takeOver } from './handover';
import { note } from './host-log';
import { createLabs } from './labs';
import { createPanel, frameWindow, isStandAlone } from './panel';
import { createPictures } from './picture/pictures';

const STAGE_TIP =
  '输入题目后点「🎬 动态演示」:优先匹配内置模板(函数图像 / 向量 / 圆锥曲线 / 平面几何 / 立体几何 / 数列概率),匹配不到时由 AI 现场生成示意图。也可以在左上角的表达式栏自己画:y=x^2、r=2cos(3θ)(极坐标玫瑰线,自动换算到普通坐标系)、a=2(参数滑块)、隐函数圆。';

/** Without a drawing context there is a canvas that can't draw: the chat works all the same. */
function openCanvas(): DrawingCanvas | null {
  const [canvas, labels] = ['xwCanvas', 'xwLabels'].map(id => document.getElementById(id));
  const engine = window.XW?.(canvas as HTMLCanvasElement, labels);
  return engine?.ueSet ? (engine as DrawingCanvas) : null;
}

window.YCAi?.setHostSender?.(createHostSender(AI_ANSWER_TIMEOUT));

const elements = panelElements();
const conversation = createConversation();
const bubbles = createBubbles(elements.messages);
const askForKey = wireKeyRow(elements, bubbles);
const pictures = createPictures(elements, bubbles);

const engine = openCanvas();
const toolbar: Toolbar = createToolbar(engine, elements, () => expressions?.clear());
const expressions = engine && createExpressions(engine, elements.stage, () => toolbar);
const demonstrations = createDemonstrations(conversation, elements, bubbles, toolbar, askForKey, () =>
  expressions?.makeRoom(),
);
const chat = createChat(conversation, elements, bubbles, pictures, askForKey, demonstrations.described);
const panel = createPanel(elements, toolbar.refresh);
const labs = createLabs(elements, panel.open);

elements.stageTip.textContent = STAGE_TIP;
onClick('xwClose', () => {
  labs.closeAll();
  panel.close();
});
onClick('xwClearText', () => {
  conversation.entries.length = 0;
  bubbles.clear();
  toolbar.refresh();
});
window.addEventListener('pagehide', forgetHandover);
restoreAfterReload(conversation, bubbles, elements.ask);
for (const moment of ['pagehide', 'visibilitychange'])
  window.addEventListener(moment, () => keepForReload(conversation, elements.ask), true);

if (isStandAlone()) {
  const context = takeOver(conversation, bubbles);
  if (context) elements.context.textContent = context;
  else showContext(elements.context);
  frameWindow(elements);
  toolbar.refresh();
  note(`汐望独立窗已启动 conv=${conversation.entries.length}${context ? ' 已迁移上下文' : ''}`);
} else {
  moveByHead(elements);
  wireDetach(conversation, elements, bubbles, panel);
}

const parts = { elements, conversation, panel, chat, pictures, toolbar, demonstrations, expressions };
window.__xiwangTest = panelPort(parts);
window.__ycLabTest = labPort(labs);
