import { expect, test } from '@playwright/test';
import { renderStudyText } from './study-text';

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
