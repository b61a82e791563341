import type { DrawingCanvas } from '../src/canvas/contract';
import { expect, test } from './support/test';

/** The tutor's canvas on a laptop, a tablet and a phone, and two sizes of its own window. */
const STAGES = [
  { width: 1020, height: 805 },
  { width: 820, height: 435 },
  { width: 390, height: 280 },
  { width: 900, height: 600 },
  { width: 390, height: 500 },
];

for (const stage of STAGES) {
  test(`on ${stage.width} × ${stage.height} px no template hides a word or a point, from start to end`, async ({
    page,
  }) => {
    await page.goto('/xiwang.html');
    const faults = await page.evaluate(({ width, height }) => {
      const element = document.createElement('canvas');
      element.style.cssText = `position:fixed;left:0;top:0;width:${width}px;height:${height}px`;
      document.body.append(element);
      const canvas = window.XW!(element) as DrawingCanvas;

      // what a picture consists of, as it is drawn: words, and the discs of its dots
      const pen = element.getContext('2d')!;
      let words: { text: string; font: string; left: number; top: number; right: number; bottom: number }[] =
        [];
      let discs: { x: number; y: number }[] = [];
      const { fillText, arc } = pen;
      pen.fillText = (text, x, y) => {
        const size = pen.measureText(text);
        words.push({
          text,
          font: pen.font,
          left: x - size.actualBoundingBoxLeft,
          right: x + size.actualBoundingBoxRight,
          top: y - size.actualBoundingBoxAscent,
          bottom: y + size.actualBoundingBoxDescent,
        });
        fillText.call(pen, text, x, y);
      };
      pen.arc = (x, y, ...rest) => {
        discs.push({ x, y });
        arc.call(pen, x, y, ...rest);
      };

      const found: string[] = [];
      const { manifest, build } = window.YC_TEMPLATES!;
      for (const { id } of manifest) {
        const scene = build[id]({});
        canvas.clear();
        canvas.update(scene);
        let firstCaption = '';
        for (let step = 0; step <= (scene.anim?.mode === 'once' ? 0 : 12); step++) {
          [words, discs] = [[], []];
          if (step === 0) canvas.redraw();
          else canvas.step(4);
          const report = (fault: string) => found.push(`${id} at ${step}/12: ${fault}`);

          // nothing else is written so large
          const largest = Math.max(...words.map(({ font }) => Number.parseFloat(font)));
          const caption = words.filter(({ font }) => Number.parseFloat(font) === largest);
          const captionTop = Math.min(...caption.map(line => line.top));
          const captionNow = JSON.stringify(caption);
          firstCaption ||= captionNow;
          if (captionNow !== firstCaption) report('the caption moves');
          if (caption.length === 0 || captionTop < 0.7 * height) report('no caption at the lower edge');
          for (const { x, y } of discs)
            if (x < 0 || x > width || y < 0 || y > captionTop) report(`no dot can be seen at ${x}, ${y}`);

          words.forEach((one, i) => {
            if (one.left < 0 || one.right > width || one.top < 0 || one.bottom > height)
              report(`${one.text} is cut off`);
            for (const other of words.slice(i + 1)) {
              const across = Math.min(one.right, other.right) - Math.max(one.left, other.left);
              const down = Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top);
              if (across > 0 && down > 0) report(`${one.text} lies over ${other.text}`);
            }
            for (const { x, y } of discs)
              if (x > one.left - 2 && x < one.right + 2 && y > one.top - 2 && y < one.bottom + 2)
                report(`${one.text} lies over a dot`);
          });
        }
      }
      element.remove();
      return found;
    }, stage);
    expect(faults).toEqual([]);
  });
}

test('values that lie on a chart’s axis leave its numbers room', async ({ page }) => {
  await page.goto('/xiwang.html');
  const words = await page.evaluate(() => {
    const element = document.createElement('canvas');
    element.style.cssText = 'position:fixed;left:0;top:0;width:390px;height:360px';
    document.body.append(element);
    const pen = element.getContext('2d')!;
    const { fillText } = pen;
    const written: string[] = [];
    pen.fillText = (text, x, y) => {
      written.push(text);
      fillText.call(pen, text, x, y);
    };
    (window.XW!(element) as DrawingCanvas).update(window.YC_TEMPLATES!.build['prob-binomial']({ n: 20 }));
    return written;
  });
  expect(words).toEqual(expect.arrayContaining(['5', '10', '15', '20']));
});
