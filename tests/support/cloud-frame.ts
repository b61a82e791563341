import type { Page } from '@playwright/test';

/** Waits until the cloud draws, and returns the graphics' error code: 0 when all is well. */
export const nextDrawing = (page: Page): Promise<number> =>
  page.evaluate(() => {
    const gl = document.querySelector<HTMLCanvasElement>('#scene')!.getContext('webgl2')!;
    const draw = gl.drawArrays.bind(gl);
    return new Promise<number>(resolve => {
      gl.drawArrays = (...words) => {
        draw(...words);
        resolve(gl.getError());
      };
    });
  });
