import { expect, test } from '@playwright/test';
import { renderAiText } from './ai-text';

const cases: [text: string, markup: string][] = [
  ['# 定义\n\n**粗** 与 *斜*,3*4*5', '<b>定义</b><br><b>粗</b> 与 <i>斜</i>,3*4*5'],
  ['* 一\n  - **二**\n-3 是负数', '• 一<br>  • <b>二</b><br>-3 是负数'],
  ['\\(x^2\\) 与\n\\[ y<1 \\]\n完', '$x^2$ 与$$ y&lt;1 $$完'],
  ['CO<sub>2</sub> <sub onclick=x>2</sub>', 'CO<sub>2</sub> &lt;sub onclick=x&gt;2&lt;/sub&gt;'],
  ['$a*b*c$ 与 `a*b*c`', '$a*b*c$ 与 <code>a*b*c</code>'],
  [
    'X^BX^b,10^-6,SO4^2-,**Fe^3+**/Fe^2+ 与 Ag^+(aq),2^(n+1),2^-x,(x-1)^2+(y-2)^2=4,x^0.5-√3',
    'X<sup>B</sup>X<sup>b</sup>,10<sup>-6</sup>,SO4<sup>2-</sup>,<b>Fe<sup>3+</sup></b>/Fe<sup>2+</sup> 与 Ag<sup>+</sup>(aq),2<sup>n+1</sup>,2<sup>-x</sup>,(x-1)<sup>2</sup>+(y-2)<sup>2</sup>=4,x<sup>0.5</sup>-√3',
  ],
  ['a_{n+1},A_B_占9/16,aaB_为红花,____', 'a<sub>n+1</sub>,A_B_占9/16,aaB_为红花,____'],
  ['e^{x_1}-2^(a_1)', 'e<sup>x<sub>1</sub></sup>-2<sup>a<sub>1</sub></sup>'],
  ['y=x**2,**顶点**,\n**y=(x-1)**2**', 'y=x<sup>2</sup>,<b>顶点</b>,<br><b>y=(x-1)<sup>2</sup></b>'],
  [
    'H_2O,SO_4^2-,x_1x_2,a_2n,1-8_2,user_id,file_1.png,mv_0^2+势能,(1)**3**',
    'H<sub>2</sub>O,SO<sub>4</sub><sup>2-</sup>,x<sub>1</sub>x<sub>2</sub>,a_2n,1-8_2,user_id,file_1.png,mv<sub>0</sub><sup>2</sup>+势能,(1)<b>3</b>',
  ],
  [
    '得\n\\begin{align}\nx&=1\\\\\ny&=2\n\\end{align}\n完',
    '得$$\\begin{align}\nx&amp;=1\\\\\ny&amp;=2\n\\end{align}$$完',
  ],
  ['设 $f=\\begin{cases}\n1\\\\\n2\n\\end{cases}$ 得', '设 $f=\\begin{cases}\n1\\\\\n2\n\\end{cases}$ 得'],
  [
    '得 2\\frac{1}{\\sqrt{2}},\\frac12,2\\sqrt3,\\sin^2 x,\\left(\\frac{a}{b}\\right)^2 \\therefore C:\\Users',
    '得 2$\\frac{1}{\\sqrt{2}}$,$\\frac12$,2$\\sqrt3$,$\\sin^2$ x,$\\left(\\frac{a}{b}\\right)^2$ $\\therefore$ C:\\Users',
  ],
  [
    '由 a<b>c 与 0<p q=1-p,则 p>0,<u>a</u> &lt; b,见[教材](https://a.cn/b_c)',
    '由 a&lt;b&gt;c 与 0&lt;p q=1-p,则 p&gt;0,<u>a</u> &lt; b,见教材(https://a.cn/b_c)',
  ],
  ['$5, $10 or $20', '<span>$</span>5, <span>$</span>10 or <span>$</span>20'],
  [
    '| $|x|$ | 次数 |\n|---|:-:|\n| 1 | **2** |\n\n完',
    '<table><tr><th>$|x|$</th><th>次数</th></tr><tr><td>1</td><td><b>2</b></td></tr></table>完',
  ],
  [
    'x^2-|x|,1+q^2+...,x**2,Fe^3+（黄色）,Ba^2++SO4^2-=,1s^22s^2,v_{0}^{2},e^lnx,(-1)*(-2)*(-3)',
    'x<sup>2</sup>-|x|,1+q<sup>2</sup>+...,x<sup>2</sup>,Fe<sup>3+</sup>（黄色）,Ba<sup>2+</sup>+SO4<sup>2-</sup>=,1s<sup>2</sup>2s<sup>2</sup>,v<sub>0</sub><sup>2</sup>,e^lnx,(-1)*(-2)*(-3)',
  ],
  ['$$a\\\\[4pt]b$$ 与 \\[x\\]', '$$a\\\\[4pt]b$$与$$x$$'],
  [
    'T=2\\pi\\sqrt{\\frac{l}{g}},\\sqrt x,90^\\circ,\\left\\{\\begin{array}{l}x\\end{array}\\right.',
    'T=2$\\pi\\sqrt{\\frac{l}{g}}$,$\\sqrt x$,90$^\\circ$,$$\\left\\{\\begin{array}{l}x\\end{array}\\right.$$',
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
