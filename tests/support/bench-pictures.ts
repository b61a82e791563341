/** Watches what a laboratory bench writes on its stage, on stages of all sizes and under every choice. */
import type { Page } from '@playwright/test';

interface Word {
  text: string;
  left: number;
  right: number;
  top: number;
  bottom: number;
  size: number;
}

/** The bench must be mounted in an element with the id `host`. Answers texts that are cut off, too small, or on top of another. */
export function pictureFaults(
  page: Page,
  laboratory: 'YC_CLAB' | 'YC_PSLAB',
  entries: readonly string[],
): Promise<string[]> {
  return page.evaluate(
    ([laboratory, ids]) => {
      const bench = window[laboratory]!;
      const observe = () => ('react' in bench ? bench.react() : bench.measure());
      const host = document.getElementById('host')!;
      let words: Word[] = [];
      const canvas = host.querySelector<HTMLCanvasElement>('#clCanvas, #plCanvas')!;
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
        [390, 299], // a phone's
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
            .params!.flatMap(param =>
              'options' in param ? param.options.map(o => [param.key, o.value]) : [],
            );
          for (const [key, value] of [[], ...choices]) {
            if (key) bench.setParam(String(key), value);
            for (const observed of [0, 1]) {
              if (observed) observe();
              else bench.clear();
              words = [];
              bench.resize(); // draws once
              const about = `${id} ${w}×${h} ${key}=${value}:`;
              if (words.length < 3) found.push(`${about} only ${words.length} texts`);
              words.forEach((one, i) => {
                const isIndex = /^([a-z]{1,3}|\d\.\d+)$/.test(one.text);
                if (one.size < (isIndex ? 7.5 : 10.9)) found.push(`${about} ${one.text} is small`);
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
    },
    [laboratory, entries] as const,
  );
}
