import { expect, test } from '@playwright/test';
import { renderPointText, renderStudyText } from './study-text';

test('study text becomes markup with bold runs and line breaks, and nothing else', () => {
  const cases: [text: string, markup: string][] = [
    ['**定义**:设 a<b\r\n**方法**', '<b>定义</b>:设 a&lt;b<br><b>方法</b>'],
    ['2**3 = 8', '2**3 = 8'],
    ['****', '****'],
    ['**开头\n结尾**', '**开头<br>结尾**'],
    ['<img src=x onerror="a">\'&amp;', '&lt;img src=x onerror=&quot;a&quot;&gt;&#39;&amp;amp;'],
  ];
  for (const [text, markup] of cases) expect(renderStudyText(text)).toBe(markup);
});

test('a point’s headings and items are set off, with the lines in which an item goes on', () => {
  const head = (text: string) => `<b class="c-head">${text}</b>`;
  const part = (kind: string, text: string) => `<span class="c-${kind}">${text}</span>`;
  const cases: [text: string, ...markup: string[]][] = [
    [
      '**方法**:①设元。②由①得 $x$\n例题',
      head('方法') + part('item', '①设元。') + part('item', '②由①得 $x$'),
      part('more', '例题'),
    ],
    [
      '①都有\n$$x=1$$\n小于0则递减。②相反。\n意义：两者互补。\n**提示**\n先求定义域。',
      part('item', '①都有'),
      part('more', '$$x=1$$'),
      part('more', '小于0则递减。') + part('item', '②相反。'),
      part('line', '意义：两者互补。'),
      head('提示'),
      part('line', '先求定义域。'),
    ],
    ['平抛运动:**定义**:①匀变速。', part('line', '平抛运动'), head('定义'), part('item', '①匀变速。')],
    ['· 复数加 -s。\n例: Two cats.', part('point', '复数加 -s。'), part('line', '例: Two cats.')],
    ['$$\nx^2\n$$', '$$<br>x^2<br>$$'], // a formula stays in one piece
  ];
  for (const [text, ...markup] of cases) expect(renderPointText(text)).toBe(markup.join(''));
});
