import { expect, test } from '@playwright/test';
import { acceptedValue } from './bench/params';
import { tutoringMessages } from './demo/chat/messages';
import { subjFilterOf } from './train/generation/search-query';

test('a value outside its range is brought back into it', () => {
  const param = { key: 'L', label: '', type: 'range', min: 0.2, max: 1.2, default: 1 } as never;
  expect([-3, 0.5, 7].map(value => acceptedValue(param, value, undefined, {} as never))).toEqual([
    0.2, 0.5, 1.2,
  ]);
});

test('the tutor hears what was said before; only the newest picture travels again', () => {
  const said = [
    { role: 'user', content: '一', img: 'data:1' },
    { role: 'user', content: '二', img: 'data:2' },
    { role: 'assistant', content: '答' },
  ] as const;
  const sent = tutoringMessages(said as never, '', { role: 'user', content: '三' } as never).slice(2, -1);
  expect(sent.map(({ content }) => (typeof content === 'string' ? content : 'picture'))).toEqual([
    '一\n[附图已省略]',
    'picture',
    '答',
  ]);
});

test('the archive is searched in the subject’s own part', () => {
  expect(['高中物理', '高中数学'].map(subjFilterOf)).toEqual(['物理', '']);
});
