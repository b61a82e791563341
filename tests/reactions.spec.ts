/** Every reaction of the chemistry bench: in its place, observed, concluded and drawn on stages of all sizes. */

import { pictureFaults } from './support/bench-pictures';
import { openHost } from './support/host';
import { idsOf, lessonCount, REACTIONS } from './support/registered';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const GROUPS = [
  '离子反应与溶液平衡',
  '金属与非金属单质',
  '有机反应',
  '电化学',
  '反应速率与化学平衡',
  '物质检验·分离·定量',
];

test.beforeEach(async ({ page }) => {
  await openHost(page);
  await page.evaluate(() => window.YC_CLAB!.mount(document.getElementById('host')!));
});

test('the list shows every reaction that has a folder, group by group', async ({ page }) => {
  expect(await page.evaluate(() => window.YC_CLAB!.groups())).toEqual(GROUPS);
  const ids = await page.evaluate(() => window.YC_CLAB!.list().map(({ id }) => id));
  expect(ids).toHaveLength(lessonCount('chemistry'));
});

for (const group of GROUPS) {
  const ids = idsOf(REACTIONS.filter(reaction => reaction.group === group));

  test(`${group}: observed, run and concluded without a fault`, async ({ page }) => {
    for (const id of ids) {
      const { state, rows, conclusion } = await page.evaluate(id => {
        const bench = window.YC_CLAB!;
        bench.open(id);
        bench.react(2);
        bench.run(2);
        return { state: bench.state(), rows: bench.table(), conclusion: bench.conclude()! };
      }, id);
      expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [] });
      expect(rows, id).toHaveLength(2);
      expect(conclusion.errors.length, id).toBeGreaterThan(2);
    }
  });

  test(`${group}: no text of a picture is cut off, too small, or on top of another`, async ({ page }) => {
    expect(await pictureFaults(page, 'YC_CLAB', ids)).toEqual([]);
  });
}

test('a picture needs no bench, only a canvas', async ({ page }) => {
  const painted = await page.evaluate(() => {
    const c = Object.assign(document.createElement('canvas'), { width: 640, height: 420 }).getContext('2d')!;
    const { list, spec } = window.YC_CLAB!;
    return list().filter(({ id }) => {
      c.clearRect(0, 0, 640, 420);
      spec(id)!.draw!({ c } as never, {}, { rows: [{ phenomena: [], measures: {} }] } as never);
      return c.getImageData(0, 0, 640, 420).data.some(Boolean);
    }).length;
  });
  expect(painted).toBe(REACTIONS.length);
});

test('a burette adds each portion, however large the ones before were', async ({ page }) => {
  for (const id of ['acid-base-titration', 'kmno4-titration']) {
    const volumes = await page.evaluate(id => {
      const bench = window.YC_CLAB!;
      bench.open(id);
      bench.react(39);
      bench.setParam('step', 0.1);
      bench.react(2);
      bench.setParam('step', 1);
      bench.react();
      return bench.table().map(({ measures }) => measures.vb);
    }, id);
    expect(volumes.slice(-4), id).toEqual([19.5, 19.6, 19.7, 20.7]);
  }
});

test('a picture says whose figures it shows, and none of a run in which something else happened', async ({
  page,
}) => {
  const written = await page.evaluate(() => {
    const bench = window.YC_CLAB!;
    const write = CanvasRenderingContext2D.prototype.fillText;
    let texts: string[] = [];
    CanvasRenderingContext2D.prototype.fillText = function (text, x, y) {
      texts.push(text);
      write.call(this, text, x, y);
    };
    const draw = () => {
      texts = [];
      bench.resize(); // draws once
      return texts.join();
    };
    bench.open('fuel-cell');
    bench.react();
    const acidic = draw();
    bench.setParam('load', 1);
    const changed = draw();
    bench.setParam('medium', 'alkaline');
    const alkaline = draw();
    bench.open('rate-concentration');
    bench.react();
    bench.setParam('c1', 0.5);
    return [acidic, changed, alkaline, draw()];
  });
  expect(written[0]).toContain('电解质 pH,1.02');
  expect(written[0]).not.toContain('条件已改');
  expect(written[1]).toContain('条件已改');
  expect(written[1]).toContain('H⁺ 移向正极，pH 增大');
  expect(written[2]).toContain('电解质 pH,—');
  expect(written[3]).toContain('混合后 c(Na₂S₂O₃),0.1 mol/L');
});

test('cells and electrolyses follow Faraday’s law', async ({ page }) => {
  /** the condition that prolongs the run, and the slope of the graph's line */
  const slopes = {
    'galvanic-cuzn': ['time', 0.3388], // M(Zn)/(2F), mg/C
    'electrolysis-cucl2': ['t', 0.3293], // M(Cu)/(2F), mg/C
    'electrolysis-brine': ['t', 0.010364], // 1/F, mmol/C
    electroplating: ['t', 0.3236], // 0.9826 · M(Cu)/(2F), mg/C
    'fuel-cell': ['t', 0.11608], // Vm/(2F), mL/C
  } as const;
  for (const [id, [duration, slope]] of Object.entries(slopes)) {
    const { b, r2 } = await page.evaluate(
      ([id, duration]) => {
        const bench = window.YC_CLAB!;
        bench.open(id);
        for (const length of [2, 5, 10]) {
          bench.setParam(duration, length);
          bench.react();
        }
        return bench.graph()!.fit!;
      },
      [id, duration] as const,
    );
    expect(Math.abs(b / slope - 1), id).toBeLessThan(1e-3);
    expect(r2, id).toBeCloseTo(1, 9);
  }
  // 0.1724 A for 600 s
  const record = page.locator('#clTable tbody tr').last();
  await expect(record).toContainText('消耗 H₂：12.0 mL消耗 O₂：6.00 mL');
});
