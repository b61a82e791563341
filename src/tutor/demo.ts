/** The tutor panel 汐望: over the knowledge cloud in the main page, and alone in a window of its own. */
import { AI_ANSWER_TIMEOUT, createHostSender } from '../kit/host-requests';
import { createBoard } from './board';
import { createBubbles } from './bubbles';
import { createAi } from './chat/ai';
import { createChat } from './chat/chat';
import { createKeyRow } from './chat/key-row';
import { labChecks, panelChecks } from './checks';
import { contextLine, showContext } from './context';
import { createConversation } from './conversation';
import { wireDemonstrations } from './demonstration/demonstrations';
import { shownLine } from './demonstration/messages';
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
const close = () => {
  labs.close();
  panel.close();
};

wireEntry(panel);
onClick('xwClose', close);
const clear = () => {
  conversation.clear();
  refreshBoard();
};
onClick('xwClearText', clear);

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

const operations = { open: panel.open, close, clear };
window.__xiwangTest = panelChecks({ elements, conversation, chat, pictures, board, ...operations });
window.__ycLabTest = labChecks(labs, close);
