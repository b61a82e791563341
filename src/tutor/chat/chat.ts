import { modelConfig, storedKey } from '../../kit/ai-choice';
import { contextLine } from '../context';
import type { Conversation, ConversationEntry } from '../conversation';
import type { PanelElements } from '../elements';
import type { Pictures } from '../picture/pictures';
import { askAi } from './ask-ai';
import type { Bubbles } from './bubbles';
import { isKeyRefused } from './key-row';
import { tutoringMessages } from './messages';

const ABOUT_PICTURE = '请看这张图,把题目读出来并讲解。';

export interface Chat {
  /** sends what stands in the question field, with the waiting picture */
  send(): Promise<void>;
}

export function createChat(
  conversation: Conversation,
  { ask, send: button, keyRow }: PanelElements,
  bubbles: Bubbles,
  pictures: Pictures,
  askForKey: () => void,
  onCanvas: () => string,
): Chat {
  let busy = false;

  async function send(): Promise<void> {
    if (busy) return;
    const picture = pictures.pending();
    const typed = ask.value.trim();
    if (!typed && !picture) {
      ask.focus();
      return;
    }
    const key = storedKey(); // another window may have changed it
    if (!key) {
      askForKey();
      return;
    }
    busy = true;
    button.disabled = true;
    ask.value = '';
    const question: ConversationEntry = {
      role: 'user',
      content: typed || ABOUT_PICTURE,
      ...(picture && { img: picture.dataUrl }),
    };
    const messages = tutoringMessages(conversation.entries, contextLine() + onCanvas(), question);
    conversation.entries.push(question);
    bubbles.add('user', question.content + (picture ? `\n[已附图 ${picture.w}×${picture.h}]` : ''));
    try {
      const asked = askAi(messages, key, picture ? { model: modelConfig('') } : {});
      const answer = await bubbles.during(asked);
      conversation.entries.push({ role: 'assistant', content: answer });
      conversation.lastQuestion = question.content;
      conversation.lastAnswer = answer;
      bubbles.add('ai', answer);
      if (picture && pictures.pending() === picture) pictures.clear();
    } catch (fault) {
      const reason = (fault as Error).message;
      ask.value ||= typed;
      bubbles.add('err', reason || 'AI 请求失败,请重试');
      if (isKeyRefused(reason)) keyRow.hidden = false;
    }
    busy = false;
    button.disabled = false;
    ask.focus();
  }

  button.addEventListener('click', () => void send());
  ask.addEventListener('keydown', event => {
    if (event.key !== 'Enter' || event.isComposing) return;
    event.preventDefault(); // the key row may take the focus, and would be submitted by the same press
    void send();
  });
  return { send };
}
