/** Every formula of the study texts, set by the typesetter that ships. */
import type { Page } from '@playwright/test';
import { compile } from '../src/content/compile';
import { formulasOf } from '../src/content/compiler/markup';
import { SUBJECTS } from '../src/kit/subjects';
import { expect, test } from './support/test';

for (const subject of SUBJECTS) {
  test(`the typesetter reads every formula of ${subject.longName}`, async ({ page }) => {
    test.setTimeout(180000);
    const contents = compile(subject.code).base.points.flatMap(point => formulasOf(point.content));
    const formulas = [...new Set(contents.map(({ tex, display }) => (display ? `$$${tex}$$` : `$${tex}$`)))];
    await page.goto('/train.html');
    const unread = await page.evaluate(async sources => {
      const set = async (batch: string[]) => {
        const lines = batch.map(source => {
          const line = document.createElement('p');
          line.textContent = source;
          return line;
        });
        document.body.replaceChildren(...lines);
        await window.FormulaTypesetter!.typeset(lines);
        return lines.filter(line => !line.querySelector('svg')).map(line => line.textContent);
      };
      const found = [];
      for (let i = 0; i < sources.length; i += 200) found.push(...(await set(sources.slice(i, i + 200))));
      return found;
    }, formulas);
    expect(unread).toEqual([]);
  });
}

/** Sets these lines on top of the question window. */
async function show(page: Page, ...texts: string[]): Promise<void> {
  await page.goto('/train.html');
  await page.evaluate(async texts => {
    const lines = texts.map(text => Object.assign(document.createElement('p'), { textContent: text }));
    document.querySelector('main')!.prepend(...lines);
    await window.FormulaTypesetter!.typeset(lines);
  }, texts);
}

test('a screen reader gets mathematics in place of pictures', async ({ page }) => {
  await show(page, '若 $x^2=4$,则 $$x=\\pm\\sqrt{4}$$');
  const browser = await page.context().newCDPSession(page);
  const { nodes } = await browser.send('Accessibility.getFullAXTree');
  const roles = nodes.filter(node => !node.ignored).map(node => node.role?.value);
  expect(roles.filter(role => role === 'MathMLMath')).toHaveLength(2);
  expect(roles).toContain('MathMLSquareRoot');
  expect(roles).not.toContain('image');
});

test('three clicks select a line with its formulas, and copy them as their source, once', async ({
  page,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const lines = ['$x$ 是实数', '设 $x^2$ 和 $y$', '下一行'];
  await show(page, ...lines);
  for (const [row, text] of lines.entries()) {
    const line = page.locator('main > p').nth(row);
    await line.click({ clickCount: 3, position: { x: 3, y: 8 } });
    await page.keyboard.press('Control+c');
    expect((await page.evaluate(() => navigator.clipboard.readText())).trim()).toBe(text);
  }
});

test('a line may break before each formula that keeps its punctuation, in Firefox and Safari 16 too', async ({
  page,
}) => {
  await show(page, '由 $a=1$（$b>0$，$c>0$），得 $d$。');
  expect(await page.locator('main > p').first().locator('wbr').count()).toBe(3);
});

test('no empty line stands above a formula that is wider than its line', async ({ page }) => {
  await show(page, `$(${'1,'.repeat(400)}1)$，`);
  const line = page.locator('main > p').first();
  const [around, formula] = [await line.boundingBox(), await line.locator('mjx-container').boundingBox()];
  expect(formula!.y - around!.y).toBeLessThan(10);
});
