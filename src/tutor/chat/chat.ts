/** The user asks, the tutor answers. */
import { adviceOn } from '../../kit/ai-advice';
import { modelConfig } from '../../kit/ai-choice';
import { isForInputMethod } from '../../kit/input/input-method';
import type { Bubbles } from '../bubbles';
import type { Conversation, ConversationEntry } from '../conversation';
import type { PanelElements } from '../elements';
import type { Pictures } from '../picture/pictures';
import type { Ai } from './ai';
import { tutoringMessages } from './messages';

const ABOUT_PICTURE = '请看这张图,把题目读出来并讲解。';

export interface Chat {
  /** sends what stands in the question field, with the waiting picture */
  send(): Promise<void>;
}

interface Parts {
  elements: PanelElements;
  bubbles: Bubbles;
  conversation: Conversation;
  ai: Ai;
  pictures: Pictures;
  /** tells the tutor what the student is looking at */
  context(): string;
}

export function createChat({ elements, bubbles, conversation, ai, pictures, context }: Parts): Chat {
  const { askField, sendButton } = elements;

  async function exchange(question: ConversationEntry): Promise<void> {
    const messages = tutoringMessages(conversation.entries, context(), question);
    conversation.add(question);
    const answer = await ai.ask(messages, question.picture ? { model: modelConfig('') } : {});
    conversation.add({ role: 'assistant', content: answer });
  }

  async function send(): Promise<void> {
    if (sendButton.disabled) return;
    const typed = askField.value.trim();
    const picture = pictures.waiting();
    if (!typed && !picture) {
      askField.focus();
      return;
    }
    if (!ai.ensureKey()) return;
    sendButton.disabled = true;
    askField.value = '';
    try {
      await exchange({ role: 'user', content: typed || ABOUT_PICTURE, picture });
      if (picture && pictures.waiting() === picture) pictures.sent();
    } catch (fault) {
      askField.value ||= typed;
      const reason = (fault as Error).message || 'AI 请求失败,请重试';
      bubbles.add('err', reason, adviceOn(reason));
    }
    sendButton.disabled = false;
    // an expression that is being typed meanwhile keeps the keyboard
    if (!document.activeElement?.matches('input, textarea')) askField.focus();
  }

  sendButton.addEventListener('click', () => void send());
  askField.addEventListener('keydown', event => {
    if (event.key !== 'Enter' || isForInputMethod(event)) return;
    event.preventDefault(); // the key row may take the focus, and would be submitted by the same press
    void send();
  });
  return { send };
}
