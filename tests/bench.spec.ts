/** Both lab benches as their host panel and the group modules use them. */
import type { Page } from '@playwright/test';
import { openHost } from './support/host';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

/** How far down the graph's outermost points stand, the left one first. */
const pointsDrawn = (page: Page): Promise<[number, number]> =>
  page.evaluate(() => {
    const graph = document.querySelector<HTMLCanvasElement>('#plGraph')!;
    const { data, width } = graph.getContext('2d')!.getImageData(0, 0, graph.width, graph.height);
    const blue: { x: number; y: number }[] = [];
    for (let i = 0; i < data.length; i += 4)
      if (data[i + 2] > data[i] + 80) blue.push({ x: (i / 4) % width, y: Math.floor(i / 4 / width) });
    blue.sort((a, b) => a.x - b.x);
    return [blue[0].y, blue.at(-1)!.y];
  });

test.describe('physics bench', () => {
  test.beforeEach(async ({ page }) => {
    await openHost(page);
    await page.evaluate(() => {
      window.YC_PSLAB!.register('free-fall', {
        name: '自由落体',
        group: '力学',
        aim: '测量下落时间',
        params: [{ key: 'h', label: '高度', unit: 'm', min: 0.5, max: 2, step: 0.1, value: 1 }],
        columns: [
          { key: 'h', label: '高度', unit: 'm' },
          { key: 't2', label: 't²', unit: 's²' },
        ],
        measure: (p: { h: number }) => ({ h: p.h, t2: p.h > 1.9 ? null : (2 * p.h) / 9.8 }),
        graph: { x: 'h', y: 't2', fit: 'origin', title: 't²-h 图像' },
        conclude: rows => ({
          value: rows.length,
          unit: '组',
          text: '完成',
          errors: ['空气阻力', '计时误差'],
        }),
        draw: (g, p) => {
          if (p.h === 0.5) throw new Error('画不出');
          g.line(10, 10, 60, 60);
        },
      });
      window.YC_PSLAB!.mount(document.getElementById('host')!, {
        onUnmount: () => document.body.setAttribute('data-left', 'yes'),
      });
    });
  });

  test('an experiment is chosen, set, measured, plotted and concluded', async ({ page }) => {
    await page.getByRole('button', { name: '自由落体' }).click();
    await expect(page.locator('.pl-stat')).toHaveText('t = 0.00 s · 0 组数据');
    const measure = page.getByRole('button', { name: '测量一次' });
    for (const height of ['1', '1.5', '2']) {
      await page.locator('.pl-prange').fill(height);
      await expect(page.locator('.pl-pval')).toHaveText(height);
      await measure.click();
    }
    await expect(page.locator('#plTable tbody tr')).toHaveCount(3);
    await expect(page.locator('#plTable tbody tr').last()).toHaveText('32—×');
    await expect(page.locator('.pl-cval')).toHaveText('3组');
    await expect(page.locator('.pl-gnote')).toContainText('已跳过 1 个');
    const { fit } = await page.evaluate(() => window.YC_PSLAB!.graph());
    expect(fit!.b).toBeCloseTo(2 / 9.8, 9);
    const [left, right] = await pointsDrawn(page);
    expect(left - right, 'px by which the graph rises').toBeGreaterThan(20);
    await page.locator('.pl-del').first().click();
    await expect(page.locator('#plTable tbody tr')).toHaveCount(2);
  });

  test('the clock runs only while asked to, and a failing drawing says so', async ({ page }) => {
    await page.getByRole('button', { name: '自由落体' }).click();
    await page.getByRole('button', { name: '开始' }).click();
    await expect(page.locator('.pl-stat')).toContainText('运行中');
    await page.getByRole('button', { name: '暂停' }).click();
    await page.locator('.pl-prange').fill('0.5');
    await expect(page.locator('.pl-hint')).toHaveText('⚠ draw: 画不出');
    expect(await page.evaluate(() => window.YC_PSLAB!.drawErrorCount('free-fall'))).toBeGreaterThan(0);
    await page.evaluate(() => window.YC_PSLAB!.close());
    await expect(page.locator('#plRoot')).toHaveCount(0);
    await expect(page.locator('body')).toHaveAttribute('data-left', 'yes');
  });
});

test('with the keyboard alone: choose, start, measure, delete; and another experiment takes nothing away', async ({
  page,
}) => {
  await openHost(page);
  await page.evaluate(() => window.YC_PSLAB!.mount(document.getElementById('host')!));
  const chosen = page.getByRole('button', { name: '探究弹簧弹力与形变量的关系' });
  await chosen.press('Enter');
  await expect(chosen).toHaveAttribute('aria-current', 'true');
  const focused = page.locator(':focus');
  await expect(focused).toHaveText('▶ 开始');
  await focused.press('Enter');
  await focused.press('Tab');
  for (let i = 0; i < 3; i++) await focused.press('Enter');
  await page.getByRole('button', { name: '删除第 3 行' }).press('Enter');
  await expect(focused).toHaveAccessibleName('删除第 2 行');

  await page.getByRole('button', { name: '测量玻璃的折射率' }).click();
  await expect(page.locator('#plTable tbody tr')).toHaveCount(0);
  await chosen.click();
  await expect(page.locator('#plTable tbody tr')).toHaveCount(2);
});

test('a variable that hides a drawing function is found when an experiment is registered', async ({
  page,
}) => {
  await openHost(page);
  const found = await page.evaluate(() => {
    const line = new Function('g', 'var line = g.w; line(0, 0)') as () => void;
    const common = { columns: [{ key: 'x' }], draw: line };
    window.YC_PSLAB!.register('hidden', { ...common, measure: () => ({ x: 1 }) });
    const react = () => ({ phenomena: [], equation: '', ionic: '', type: '', conditions: '' });
    window.YC_CLAB!.register('hidden', { ...common, react });
    return [window.YC_PSLAB!.shadowAudit('var-called'), window.YC_CLAB!.shadowAudit('var-called')];
  });
  const finding = { name: 'line', line: 3 };
  expect(found).toEqual([
    [{ id: 'hidden', suspects: [expect.objectContaining({ fn: 'draw', ...finding })] }],
    [{ id: 'hidden', suspects: [{ cb: 'draw', ...finding }] }],
  ]);
});

test('chemistry bench: every observation stands for itself, and a wrong equation is marked', async ({
  page,
}) => {
  await openHost(page);
  await page.evaluate(() => {
    window.YC_CLAB!.register('burn', {
      name: '氢气燃烧',
      group: '金属与非金属单质',
      columns: [],
      graph: null,
      params: [{ key: 'right', type: 'select', value: 1, options: [{ value: 1 }, { value: 0 }] }],
      react: (p: { right: number }) => ({
        phenomena: ['淡蓝色火焰', '烧杯壁有水珠'],
        equation: p.right ? '2H2 + O2 =点燃= 2H2O' : 'H2 + O2 =点燃= H2O',
        ionic: '',
        type: '化合反应',
        conditions: '点燃',
      }),
      conclude: () => ({ text: '生成水', equation: '2H2 + O2 = 2H2O', errors: ['验纯', '远离火源'] }),
      draw: g => g.cloud(80, 80, 20),
    });
    window.YC_CLAB!.mount(document.getElementById('host')!);
  });
  await page.getByRole('button', { name: '氢气燃烧' }).click();
  const observe = page.getByRole('button', { name: '观察一次' });
  await observe.click();
  await expect(page.locator('.cl-warnbar')).toBeHidden();
  await page.locator('.cl-psel').selectOption('0');
  await observe.click();
  await expect(page.locator('.cl-warnbar')).toHaveText('⚠ 方程式未配平：未配平：元素 O 不守恒（左 2，右 1）');
  await expect(page.locator('#clTable tbody tr')).toHaveCount(2);
  await expect(page.locator('.cl-warn')).toContainText('react() 的方程式没通过配平校验');
  await expect(page.locator('.cl-card', { hasText: '图像' })).toBeHidden();
  await expect(page.locator('.cl-ctext')).toHaveText('生成水');
});
