/** The tutor panel 汐望: over the knowledge cloud in the main page, and alone in a window of its own. */
import { AI_ANSWER_TIMEOUT, createHostSender } from '../kit/host-requests';
import { createBoard } from './board';
import { createAi } from './chat/ai';
import { createBubbles } from './chat/bubbles';
import { createChat } from './chat/chat';
import { createKeyRow } from './chat/key-row';
import { contextLine, showContext } from './context';
import { createConversation } from './conversation';
import { wireDemonstrations } from './demonstration/demonstrations';
import { shownLine } from './demonstration/messages';
import { labPort, panelPort } from './diagnostics';
import { onClick, panelElements } from './elements';
import { logToHost } from './host-log';
import { createLabs } from './labs/labs';
import { wireDetach } from './panel/detach';
import { moveByHead } from './panel/floating';
import { frameWindow } from './panel/frame';
import { takeOver } from './panel/handover';
import { isOwnWindow } from './panel/own-window';
import { createPanel, wireEntry } from './panel/panel';
import { keepOverReloads } from './panel/reload';
import { createPictures } from './picture/pictures';

const STAGE_TIP =
  '输入题目后点「🎬 动态演示」:优先匹配内置模板(函数图像 / 向量 / 圆锥曲线 / 平面几何 / 立体几何 / 数列概率),匹配不到时由 AI 现场生成示意图。也可以在左上角的表达式栏自己画:y=x^2、r=2cos(3θ)(极坐标玫瑰线,自动换算到普通坐标系)、a=2(参数滑块)、隐函数圆。';

window.YCAi?.setHostSender?.(createHostSender(AI_ANSWER_TIMEOUT));

const elements = panelElements();
const bubbles = createBubbles(elements.messages);
const conversation = createConversation(bubbles);
const ai = createAi(createKeyRow(elements, bubbles), bubbles);
const pictures = createPictures(elements, bubbles);

const board = createBoard(elements);
if (board) wireDemonstrations({ elements, bubbles, conversation, ai, board });
const refreshBoard = () => board?.toolbar.refresh();

const context = () => contextLine() + shownLine(board?.player.shown());
const chat = createChat({ elements, bubbles, conversation, ai, pictures, context });

const panel = createPanel(elements, refreshBoard);
const labs = createLabs(elements, panel.open);
function close(): void {
  labs.close();
  panel.close();
}

elements.stageTip.textContent = STAGE_TIP;
wireEntry(panel);
onClick('xwClose', close);
onClick('xwClearText', () => {
  conversation.clear();
  refreshBoard();
});

keepOverReloads(conversation, elements.askField);
if (isOwnWindow()) {
  const brought = takeOver(conversation, bubbles);
  if (brought) elements.context.textContent = brought;
  else showContext(elements.context);
  frameWindow(elements);
  logToHost(`汐望独立窗已启动 conv=${conversation.entries.length}${brought ? ' 已迁移上下文' : ''}`);
} else {
  moveByHead(elements);
  wireDetach(elements, conversation, bubbles, panel.open);
}

window.__xiwangTest = panelPort({ elements, conversation, chat, pictures, board, open: panel.open, close });
window.__ycLabTest = labPort(labs);
