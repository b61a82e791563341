import { expect, test } from '@playwright/test';
import { renderAiText } from './ai-text';

const cases: [text: string, markup: string][] = [
  ['# 定义\n\n**粗** 与 *斜*,3*4*5', '<b>定义</b><br><b>粗</b> 与 <i>斜</i>,3*4*5'],
  ['* 一\n  - **二**\n-3 是负数', '• 一<br>  • <b>二</b><br>-3 是负数'],
  ['\\(x^2\\) 与\n\\[ y<1 \\]\n完', '$x^2$ 与$$ y&lt;1 $$完'],
  ['CO<sub>2</sub> <sub onclick=x>2</sub>', 'CO<sub>2</sub> &lt;sub onclick=x&gt;2&lt;/sub&gt;'],
  ['$a*b*c$ 与 `a*b*c`', '$a*b*c$ 与 <code>a*b*c</code>'],
  [
    'X^BX^b,10^-6,SO4^2-,2^(n+1)',
    'X<sup>B</sup>X<sup>b</sup>,10<sup>-6</sup>,SO4<sup>2-</sup>,2<sup>n+1</sup>',
  ],
  [
    'NO_3^-,H_2O,z_max,v_正,a_{n+1},user_id,____',
    'NO<sub>3</sub><sup>-</sup>,H<sub>2</sub>O,z<sub>max</sub>,v<sub>正</sub>,a<sub>n+1</sub>,user_id,____',
  ],
  [
    '得\n\\begin{align}\nx&=1\\\\\ny&=2\n\\end{align}\n完',
    '得$$\\begin{align}\nx&amp;=1\\\\\ny&amp;=2\n\\end{align}$$完',
  ],
  ['设 $f=\\begin{cases}\n1\\\\\n2\n\\end{cases}$ 得', '设 $f=\\begin{cases}\n1\\\\\n2\n\\end{cases}$ 得'],
  ['得 2\\frac{1}{\\sqrt{2}} \\therefore C:\\Users', '得 2$\\frac{1}{\\sqrt{2}}$ $\\therefore$ C:\\Users'],
  [
    '<font color="red">注意</font> <u>a</u> &lt; b,a <b 且 c> d,见[教材](https://a.cn/b_c)',
    '注意 <u>a</u> &lt; b,a &lt;b 且 c&gt; d,见教材(https://a.cn/b_c)',
  ],
  ['$5, $10 or $20', '<span>$</span>5, <span>$</span>10 or <span>$</span>20'],
  [
    '| $|x|$ | 次数 |\n|---|:-:|\n| 1 | **2** |\n\n完',
    '<table><tr><th>$|x|$</th><th>次数</th></tr><tr><td>1</td><td><b>2</b></td></tr></table>完',
  ],
  ['误:~~in last year~~,8\\~10&emsp;B 好的~~看~~', '误:<s>in last year</s>,8~10 B 好的~~看~~'],
  [
    '<details>\n<summary>答案</summary>\n\n**A**\n</details>\n完',
    '<details><summary>答案</summary><b>A</b><br></details>完',
  ],
  ['```\n  R₁ --- <R₂>\n```', '<pre>  R₁ --- &lt;R₂&gt;</pre>'],
  ['<img src=x onerror=alert(1)> \uE0000;', '&lt;img src=x onerror=alert(1)&gt; 0;'],
];

test('the Markdown of an AI is set, its formulas stay whole, nothing else becomes markup', () => {
  for (const [text, markup] of cases) expect(renderAiText(text)).toBe(markup);
});
