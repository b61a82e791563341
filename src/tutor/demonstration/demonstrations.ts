/** 🎬 has the AI turn the latest question and its answer into a moving picture. */
import { adviceOn } from '../../kit/ai-advice';
import { isSecondPress } from '../../kit/input/same-press';
import type { Board } from '../board';
import type { Bubbles } from '../bubbles';
import type { Ai } from '../chat/ai';
import { contextLine } from '../context';
import type { Conversation } from '../conversation';
import { onClick, type PanelElements } from '../elements';
import { logToHost } from '../host-log';
import { demonstrationMessages, subjectOf } from './messages';
import { createPresenter } from './presenter';
import { readReply } from './reply';

const AGAIN = '再点一次「🎬 动态演示」,AI 会重新画。';

const OPTIONS = { json: true, max_tokens: 4000, temperature: 0.2 };

interface Parts {
  elements: PanelElements;
  bubbles: Bubbles;
  conversation: Conversation;
  ai: Ai;
  board: Board;
}

export function wireDemonstrations({ elements, bubbles, conversation, ai, board }: Parts): void {
  const { askField, stage } = elements;
  const { toolbar, player } = board;
  const present = createPresenter(board, bubbles);
  let awaited = 0;
  /** why the latest answer couldn't be shown: an AI that isn't told would answer the same again */
  let unusable = '';

  async function request(): Promise<void> {
    if (!ai.ensureKey()) return;
    const subject = subjectOf(conversation.entries, askField.value);
    awaited++;
    stage.classList.add('xw-awaited'); // an empty canvas is low: the picture is fitted into its full height
    toolbar.say('AI 调度中…');
    logToHost(`DEMO:start ask=${subject.question.slice(0, 50)}`);
    let isAnswered = false;
    try {
      const messages = demonstrationMessages(subject, contextLine(), player.shown(), unusable);
      const answer = await ai.ask(messages, OPTIONS);
      isAnswered = true;
      unusable = '';
      present(readReply(answer));
    } catch (fault) {
      const reason = (fault as Error).message || '未知错误';
      toolbar.say('画布:生成失败');
      logToHost(`DEMO:fail ${reason}`);
      if (isAnswered) unusable = reason;
      bubbles.add('err', `动态演示生成失败:${reason}`, isAnswered ? AGAIN : adviceOn(reason));
    }
    awaited--;
    if (!awaited) stage.classList.remove('xw-awaited');
  }

  let pressedAt = Number.NEGATIVE_INFINITY;
  onClick('xwDemoBtn', event => {
    if (isSecondPress(event, pressedAt)) return;
    pressedAt = event.timeStamp;
    void request();
  });
}
