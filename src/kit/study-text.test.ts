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

test('a point’s headings and items are set off; a number that refers to an item isn’t', () => {
  const item = (text: string) => `<span class="c-item">${text}</span>`;
  expect(renderPointText('**方法**:①设元。②由①得 $x$\n例题')).toBe(
    `<b class="c-head">方法</b>${item('①设元。')}${item('②由①得 $x$')}<br><span class="c-line">例题</span>`,
  );
  expect(renderPointText('$$\nx^2\n$$')).toBe('$$<br>x^2<br>$$'); // a formula stays in one piece
});
