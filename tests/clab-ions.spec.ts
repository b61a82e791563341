/** The ionic reactions on the chemistry bench: each is opened, observed and drawn, on stages of all sizes. */
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const IDS = [
  ...['agcl-precip', 'baso4-precip', 'cuoh2-precip', 'feoh3-precip', 'carbonate-acid'],
  ...['ammonium-alkali', 'hydrolysis', 'precipitate-convert', 'complex-ion'],
];
/** settings besides the defaults whose pictures differ most */
const SETTINGS: Readonly<Record<string, Record<string, string | number>[]>> = {
  'agcl-precip': [{ sample: 'carbonate' }, { dropsAg: 20, cAgNO3: 0.2, hno3: 0 }],
  'baso4-precip': [{ acid: 'none', temp: 80, vBaCl2: 10, vNa2SO4: 10 }],
  'cuoh2-precip': [
    { temp: 100, time: 60 },
    { dropsNaOH: 40, cNaOH: 2, temp: 500, time: 300 },
  ],
  'feoh3-precip': [{ iron: 'fe2', heat: 'yes' }, { dropsNaOH: 1 }],
  'carbonate-acid': [{ drops: 5 }, { order: 'carb2acid', drops: 40 }],
  'ammonium-alkali': [{ paper: 'hcl' }, { paper: 'blue', temp: 20 }],
  hydrolysis: [{ salt: 'fecl3', temp: 80, add: 'naoh' }, { salt: 'nh4cl' }],
  'precipitate-convert': [{ anion: 'na2s' }, { anion: 'kbr', dropsAnion: 1 }],
  'complex-ion': [{ sys: 'cuamm', cNH3: 0.5, dropsL: 10 }, { sys: 'cuamm' }, { cKSCN: 0.005 }],
};
const STAGES = [
  [300, 250],
  [390, 420],
  [390, 700],
  [700, 300],
  [784, 740],
  [1400, 900],
] as const;

test.beforeEach(async ({ page }) => {
  await page.goto('/index.html?skip=1');
  await page.evaluate(() => {
    const host = document.createElement('div');
    host.style.cssText = 'position:fixed;inset:0;z-index:999';
    document.body.append(host);
    window.YC_CLAB!.mount(host);
  });
});

test('every reaction is chosen, observed, concluded and drawn without a fault', async ({ page }) => {
  const names = await page.evaluate(() =>
    window
      .YC_CLAB!.list()
      .filter(one => one.group === '离子反应与溶液平衡')
      .map(({ id, name }) => ({ id, name })),
  );
  expect(names.map(one => one.id)).toEqual(IDS);
  for (const { id, name } of names) {
    await page.getByRole('button', { name, exact: true }).click();
    await page.getByRole('button', { name: '观察一次' }).click();
    await page.getByRole('button', { name: '观察一次' }).click();
    await expect(page.locator('#clTable tbody tr')).toHaveCount(2);
    await expect(page.locator('.cl-ctext')).toContainText('已记录 2 次观察');
    const state = await page.evaluate(() => {
      window.YC_CLAB!.run(1);
      return window.YC_CLAB!.state();
    });
    expect({ id: state.id, warnings: state.warnings, fault: state.lastError }).toEqual({
      ...{ id, warnings: [], fault: '' },
    });
  }
});

test('on every stage all words are readable, whole and clear of each other', async ({ page }) => {
  const faults = await page.evaluate(
    ([ids, settings, stages]) => {
      interface Word {
        text: string;
        px: number;
        box: DOMRect;
      }
      let words: Word[] = [];
      const plain = CanvasRenderingContext2D.prototype.fillText;
      CanvasRenderingContext2D.prototype.fillText = function (text, x, y, most) {
        if (this.canvas.id === 'clCanvas' && text) {
          const { a, e, f } = this.getTransform();
          const size = Number(/([\d.]+)px/.exec(this.font)![1]);
          const width = this.measureText(text).width;
          const left = x - { left: 0, center: width / 2, right: width }[this.textAlign as 'left']!;
          const box = new DOMRect(a * left + e, a * (y - size * 0.42) + f, a * width, a * size * 0.84);
          words.push({ text, px: a * size, box });
        }
        plain.call(this, text, x, y, most);
      };
      const bench = window.YC_CLAB!;
      const wrap = document.querySelector<HTMLElement>('.cl-stagewrap')!;
      const found: string[] = [];
      for (const id of ids) {
        for (const setting of [{}, ...settings[id]!]) {
          bench.open(id);
          for (const [key, value] of Object.entries(setting)) {
            if (!bench.setParam(key, value)) found.push(`${id}: ${key} refused`);
          }
          bench.react(5);
          for (const [w, h] of stages) {
            wrap.style.cssText = `flex:none;width:${w}px;height:${h}px`;
            words = [];
            bench.resize();
            const at = `${id} ${JSON.stringify(setting)} on ${w}×${h}: `;
            if (words.length < 8) found.push(`${at}only ${words.length} words`);
            words.forEach(({ text, px, box }, i) => {
              if (px < 10.99) found.push(`${at}${text} in ${px} px`);
              if (box.left < 0 || box.top < 0 || box.right > w || box.bottom > h)
                found.push(`${at}${text} cut`);
              for (const other of words.slice(i + 1)) {
                const wide = Math.min(box.right, other.box.right) - Math.max(box.left, other.box.left);
                const high = Math.min(box.bottom, other.box.bottom) - Math.max(box.top, other.box.top);
                if (wide > 0.5 && high > 0.5) found.push(`${at}${text} over ${other.text}`);
              }
            });
          }
        }
      }
      return found;
    },
    [IDS, SETTINGS, STAGES] as const,
  );
  expect(faults).toEqual([]);
});
