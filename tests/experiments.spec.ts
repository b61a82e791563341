/** Every experiment of the physics bench: in its place, measured, concluded and drawn on stages of all sizes. */
import type { Page } from '@playwright/test';
import type { ParamSpec } from '../src/lab/contract';
import { pictureFaults } from './support/bench-pictures';
import { openHost } from './support/host';
import { EXPERIMENTS, idsOf, lessonCount } from './support/registered';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const GROUPS = ['力学', '电学基础', '磁场与电磁感应', '光学', '热学与分子', '近代物理'];

test.beforeEach(async ({ page }) => {
  await openHost(page);
  await page.evaluate(() => window.YC_PSLAB!.mount(document.getElementById('host')!));
});

test('the list shows every experiment that has a folder, group by group', async ({ page }) => {
  expect(await page.evaluate(() => window.YC_PSLAB!.groups())).toEqual(GROUPS);
  const ids = await page.evaluate(() => window.YC_PSLAB!.list().map(({ id }) => id));
  expect(ids).toHaveLength(lessonCount('physics'));
});

for (const group of GROUPS) {
  const experiments = EXPERIMENTS.filter(experiment => experiment.group === group);

  test(`${group}: measured, run and concluded without a fault`, async ({ page }) => {
    for (const { id } of experiments) {
      const seen = await page.evaluate(id => {
        const bench = window.YC_PSLAB!;
        const canvas = document.querySelector<HTMLCanvasElement>('#plCanvas')!;
        /** With a condition, that one is varied from measurement to measurement. */
        const measureSix = (varied?: ParamSpec) => {
          bench.open(id);
          const before = canvas.toDataURL();
          for (let i = 1; i <= 6; i++) {
            if (varied) {
              const value =
                varied.type === 'select'
                  ? varied.options[i % varied.options.length].value
                  : varied.min! + ((varied.max! - varied.min!) * i) / 6;
              bench.setParam(varied.key, value);
            }
            bench.measure();
          }
          bench.run(1.5); // the drop of oil hangs for a second before it falls
          return {
            state: bench.state(),
            value: bench.conclude()!.value,
            points: bench.graph().points.length,
            changes: canvas.toDataURL() !== before,
          };
        };
        // some measure a series by themselves, the others need one condition to change
        const conditions = bench.spec(id)!.params!;
        for (const varied of [undefined, ...conditions]) {
          const tried = measureSix(varied);
          if (typeof tried.value === 'number' || varied === conditions.at(-1)) return tried;
        }
      }, id);
      expect(seen!.state, id).toMatchObject({ id, rows: 6, drawErrors: 0, warnings: [] });
      expect(seen!.value, id).toEqual(expect.any(Number));
      expect(seen!.points, id).toBeGreaterThan(1);
      expect(seen!.changes, `${id} follows its settings and the clock`).toBe(true);
    }
  });

  test(`${group}: no text of a picture is cut off, too small, or on top of another`, async ({ page }) => {
    expect(await pictureFaults(page, 'YC_PSLAB', idsOf(experiments))).toEqual([]);
  });
}

/** What stands on the stage. */
function stageTexts(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const texts: string[] = [];
    const write = CanvasRenderingContext2D.prototype.fillText;
    CanvasRenderingContext2D.prototype.fillText = (text: string) => void texts.push(text);
    window.YC_PSLAB!.resize(); // draws once
    CanvasRenderingContext2D.prototype.fillText = write;
    return texts;
  });
}

test('the meters on the stage show what was recorded; some only until a condition changes', async ({
  page,
}) => {
  const meters = [
    ['resistivity', 'L', { U: 'V', I: 'A' }, true],
    ['emf-internal', 'I', { U: 'V', I: 'A' }, true],
    ['va-characteristic', 'U', { U: 'V', I: 'A' }, true],
    ['ampere-force', 'I', { dm: 'g' }, false],
    ['transformer', 'n2', { U1: 'V', U2: 'V' }, false],
  ] as const;
  for (const [id, varied, units, stays] of meters) {
    await page.evaluate(id => window.YC_PSLAB!.open(id), id);
    const read = async () => {
      const [row] = await page.evaluate(() => window.YC_PSLAB!.measure());
      return Object.entries(units).map(([key, unit]) => `${Number(row[key]).toFixed(2)} ${unit}`);
    };
    const shown = async () => (await stageTexts(page)).map(text => text.replace(/^.* = |\+/, ''));
    // readings scatter: the picture follows every one of them
    for (let i = 0; i < 12; i++) {
      const recorded = await read();
      expect(await shown(), id).toEqual(expect.arrayContaining(recorded));
    }
    const before = await read();
    await page.evaluate(varied => window.YC_PSLAB!.setParam(varied, 0.5), varied);
    const recorded = expect.arrayContaining(before);
    expect(await shown(), id).toEqual(stays ? recorded : expect.not.arrayContaining(before));
  }
});

test('the stage says that its readings were taken with other settings; the count of rows stands once', async ({
  page,
}) => {
  const outdated = expect.arrayContaining([expect.stringContaining('参数已改')]);
  for (const [id, key] of [
    ['hooke-law', 'k'],
    ['momentum', 'm1'],
    ['va-characteristic', 'U'],
  ]) {
    await page.evaluate(id => {
      window.YC_PSLAB!.open(id);
      window.YC_PSLAB!.measure();
    }, id);
    expect(await stageTexts(page), id).not.toEqual(outdated);
    await page.evaluate(key => window.YC_PSLAB!.setParam(key, 80), key);
    expect(await stageTexts(page), id).toEqual(outdated);
  }

  await page.evaluate(() => {
    window.YC_PSLAB!.open('ampere-force');
    window.YC_PSLAB!.measure();
  });
  await expect(page.locator('#plTable')).toBeVisible();
  await expect(page.getByRole('columnheader', { name: '第 n 次' })).toBeHidden();
});

test('a series goes on after clearing and in an experiment that is opened anew; the stage says so', async ({
  page,
}) => {
  await page.evaluate(() => {
    window.YC_PSLAB!.open('simple-pendulum');
    window.YC_PSLAB!.measure(3);
    window.YC_PSLAB!.clear();
  });
  for (const l of ['1.040', '1.120']) {
    expect((await stageTexts(page)).join('')).toContain(`下一次摆线长 l = ${l} m`);
    const [row] = await page.evaluate(() => window.YC_PSLAB!.measure());
    expect(Number(row.l).toFixed(3)).toBe(l);
    await page.evaluate(() => window.YC_PSLAB!.open('simple-pendulum'));
  }
});

test('weights on two springs are pointed out, and give no stiffness', async ({ page }) => {
  await page.getByRole('button', { name: '探究弹簧弹力与形变量的关系' }).click();
  const measure = page.getByRole('button', { name: '测量一次' });
  const [text, slope] = [page.locator('.pl-ctext'), page.locator('.pl-fit')];
  await measure.click();
  await expect(text).toContainText('至少要挂两种个数的钩码');
  await measure.click();
  await expect(slope).toContainText('斜率');
  await page.evaluate(() => window.YC_PSLAB!.setParam('k', 50));
  await expect(text, 'of the spring that was measured').toContainText('标称值 25 N/m');
  await measure.click();
  await expect(page.locator('.pl-cval')).toHaveText('—');
  await expect(page.locator('.pl-cmix')).toContainText('不同弹簧');
  const { value, text: whole } = (await page.evaluate(() => window.YC_PSLAB!.conclude()))!;
  expect(value, 'for callers').toBeGreaterThan(0);
  expect(whole).toMatch(/注意：表中有不同弹簧的数据.*$/);
});

test('readings of two cells give no EMF on the stage either', async ({ page }) => {
  await page.evaluate(() => {
    const bench = window.YC_PSLAB!;
    bench.open('emf-internal');
    for (const [I, E] of [
      [0.1, 1.5],
      [0.4, 1.5],
      [0.5, 1.3],
    ]) {
      bench.setParam('I', I);
      bench.setParam('E', E);
      bench.measure();
    }
  });
  const texts = await stageTexts(page);
  expect(texts.join(''), 'the warning').toContain('不同电池');
  expect(texts).toContain('—');
  expect(texts.join('')).not.toMatch(/\d V（[+−]/);
});
