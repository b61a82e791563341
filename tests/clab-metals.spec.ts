/** The reactions of metals and non-metals on the chemistry bench: observed, run and drawn on stages of all sizes. */
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const REACTIONS = [
  ...['na-water', 'na-oxygen', 'fe-cuso4', 'al-naoh', 'al-thermite'],
  ...['cl2-metal', 'cl2-water', 's-metal', 'mg-co2', 'cu-hno3'],
];

interface Word {
  text: string;
  left: number;
  right: number;
  top: number;
  bottom: number;
  size: number;
}

test.beforeEach(async ({ page }) => {
  await page.goto('/index.html?skip=1');
  await page.evaluate(() => {
    const host = document.createElement('div');
    host.id = 'host';
    host.style.cssText = 'position:fixed;inset:0;z-index:999';
    document.body.append(host);
    window.YC_CLAB!.mount(host);
  });
});

test('every reaction is observed, concluded and drawn without a fault', async ({ page }) => {
  const listed = await page.evaluate(() => window.YC_CLAB!.list());
  expect(listed.filter(({ group }) => group === '金属与非金属单质').map(({ id }) => id)).toEqual(REACTIONS);
  for (const id of REACTIONS) {
    const { state, rows, text } = await page.evaluate(id => {
      const bench = window.YC_CLAB!;
      bench.open(id);
      bench.react(2);
      bench.run(2);
      return { state: bench.state(), rows: bench.table(), text: bench.conclude()!.text };
    }, id);
    expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [], qualitative: true });
    expect(rows[0]!.balanced.ok, id).toBe(true);
    expect({ ...rows[1], n: 1 }, `${id}: equal conditions, equal rows`).toEqual(rows[0]);
    expect(text).toContain('做了 2 次观察');
  }
});

test('no text of a picture is cut off, too small, or on top of another', async ({ page }) => {
  const faults = await page.evaluate(ids => {
    const bench = window.YC_CLAB!;
    const host = document.getElementById('host')!;
    let words: Word[] = [];
    const canvas = document.querySelector<HTMLCanvasElement>('#clCanvas')!;
    const write = CanvasRenderingContext2D.prototype.fillText;
    CanvasRenderingContext2D.prototype.fillText = function (text, x, y) {
      write.call(this, text, x, y);
      if (this.canvas !== canvas) return;
      const { a: zoom, e, f } = this.getTransform();
      const measured = this.measureText(text);
      words.push({
        text,
        left: e + zoom * (x - measured.actualBoundingBoxLeft),
        right: e + zoom * (x + measured.actualBoundingBoxRight),
        top: f + zoom * (y - measured.actualBoundingBoxAscent),
        bottom: f + zoom * (y + measured.actualBoundingBoxDescent),
        size: zoom * Number(/([\d.]+)px/.exec(this.font)![1]),
      });
    };
    const found: string[] = [];
    const sizes = [
      [300, 250],
      [390, 420],
      [560, 300],
      [784, 640],
      [1400, 900],
    ] as const;
    for (const [w, h] of sizes) {
      const before = bench.resize()!;
      host.style.cssText = `position:fixed;z-index:999;left:0;top:0;width:${host.clientWidth + w - before.w}px;height:${host.clientHeight + h - before.h}px`;
      const size = bench.resize()!;
      if (size.w !== w || size.h !== h) found.push(`the stage is ${size.w} × ${size.h}`);
      for (const id of ids) {
        bench.open(id);
        const choices = bench
          .spec(id)!
          .params!.flatMap(param => ('options' in param ? param.options.map(o => [param.key, o.value]) : []));
        for (const [key, value] of [[], ...choices]) {
          if (key) bench.setParam(String(key), value);
          for (const observed of [0, 1]) {
            if (observed) bench.react();
            else bench.clear();
            words = [];
            bench.resize(); // draws once
            const about = `${id} ${w}×${h} ${key}=${value}:`;
            if (words.length < 3) found.push(`${about} only ${words.length} texts`);
            words.forEach((one, i) => {
              if (one.size < 10.9) found.push(`${about} ${one.text} is small`);
              if (one.left < 0 || one.right > w || one.top < 0 || one.bottom > h)
                found.push(`${about} ${one.text} is cut off`);
              for (const other of words.slice(i + 1)) {
                const across = Math.min(one.right, other.right) - Math.max(one.left, other.left);
                const down = Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top);
                if (across > 1 && down > 2) found.push(`${about} ${one.text} and ${other.text} overlap`);
              }
            });
          }
        }
      }
    }
    return [...new Set(found)];
  }, REACTIONS);
  expect(faults).toEqual([]);
});
