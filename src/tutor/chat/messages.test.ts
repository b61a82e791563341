import { expect, test } from '@playwright/test';
import type { ConversationEntry } from '../conversation';
import { tutoringMessages } from './messages';

test('the tutor hears what was said before; only the newest picture travels again', () => {
  const picture = { dataUrl: 'data:1', width: 1, height: 1 };
  const said: ConversationEntry[] = [
    { role: 'user', content: '一', picture },
    { role: 'user', content: '二', picture },
    { role: 'assistant', content: '答' },
  ];
  const sent = tutoringMessages(said, '', { role: 'user', content: '三' }).slice(2, -1);
  expect(sent.map(({ content }) => (typeof content === 'string' ? content : 'picture'))).toEqual([
    '一\n[附图已省略]',
    'picture',
    '答',
  ]);
  const long = Array.from({ length: 20 }, (_, i): ConversationEntry => ({ role: 'user', content: `${i}` }));
  const remembered = tutoringMessages(long, '', { role: 'user', content: '三' }).slice(2, -1);
  expect([remembered.length, remembered.at(-1)!.content]).toEqual([12, '19']);
});
