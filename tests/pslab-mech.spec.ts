/** The mechanics experiments on the physics bench, as a student meets them. */
import { sentinelColor } from '../src/pslab/mech/kit/sentinel';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const EXPERIMENTS = {
  'linear-motion': '探究小车速度随时间变化的规律',
  'newton-second': '探究加速度与力、质量的关系',
  'force-composition': '探究两个互成角度的力的合成规律',
  'hooke-law': '探究弹簧弹力与形变量的关系',
  projectile: '探究平抛运动的特点',
  'mech-energy': '验证机械能守恒定律',
  momentum: '验证动量守恒定律',
  'simple-pendulum': '用单摆测量重力加速度',
};

test('every experiment is opened, measured, concluded and drawn in motion', async ({ page }) => {
  const warnings: string[] = [];
  page.on('console', message => /\[(mech|YC_PSLAB)\]/.test(message.text()) && warnings.push(message.text()));
  await page.goto('/index.html?skip=1');
  await page.evaluate(() => {
    const host = document.createElement('div');
    host.style.cssText = 'position:fixed;inset:0;z-index:999';
    document.body.append(host);
    window.YC_PSLAB!.mount(host);
  });
  const listed = await page.evaluate(() => window.YC_PSLAB!.list().filter(one => one.group === '力学'));
  expect(listed.map(({ id, name }) => [id, name])).toEqual(Object.entries(EXPERIMENTS));

  const seen = await page.evaluate(() => {
    const bench = window.YC_PSLAB!;
    const canvas = document.querySelector<HTMLCanvasElement>('#plCanvas')!;
    const colors = () => {
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
      return [...new Set(new Uint32Array(data.buffer))];
    };
    return bench
      .list()
      .filter(({ group }) => group === '力学')
      .map(({ id }) => {
        bench.open(id);
        bench.measure(3);
        const still = canvas.toDataURL();
        bench.run(0.5);
        return { id, value: bench.conclude()!.value, moves: canvas.toDataURL() !== still, colors: colors() };
      });
  });
  for (const id of Object.keys(EXPERIMENTS)) {
    const { value, moves, colors } = seen.find(one => one.id === id)!;
    expect(value, id).toEqual(expect.any(Number));
    expect(moves, `${id} moves`).toBe(!['force-composition', 'hooke-law'].includes(id));
    expect(colors.length, `${id} is drawn`).toBeGreaterThan(20);
    const [red, green, blue] = sentinelColor(id).match(/\d+/g)!.map(Number);
    expect(colors, `${id}: its square closes the frame`).toContain(
      (0xff000000 + (blue! << 16) + (green! << 8) + red!) >>> 0,
    );
  }
  expect(warnings).toEqual([]);

  await page.getByRole('button', { name: EXPERIMENTS['hooke-law'] }).click();
  await page.getByRole('button', { name: '测量一次' }).click();
  await expect(page.locator('.pl-ctext')).toContainText('至少要挂两种个数的钩码');
});
