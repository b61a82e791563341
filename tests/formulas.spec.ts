/** Every formula of the study texts, set by the typesetter that ships. */
import { compile } from '../src/kb/compile';
import { formulasOf } from '../src/kb/compiler/markup';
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
