/** Prints how fast the parts that should be fast are, each beside the same work done the plain way. */
import { chromium, type Page } from '@playwright/test';
import { formulaFigures, redrawFigure, restFigure } from '../src/canvas/speed';
import { firstFrameFigure, relaxationFigure, selectionFigure, stillFrameFigure } from '../src/cloud/speed';
import { searchFigure } from '../tests/speed/search';
import { crowdOpensMainPage, longAnswerStreams } from '../tests/speed/server-load';
import { browserPath } from '../tests/support/browser';
import { startCompanion } from '../tests/support/companion-server';

const heading = (text: string) => console.log(`\n${text}`);
const row = (what: string, figure: string) => console.log(`  ${what.padEnd(58)} ${figure}`);
const ms = (time: number) => `${time.toFixed(time < 10 ? 2 : 0)} ms`;

async function serverFigures(): Promise<void> {
  heading('Companion server');
  const crowd = await crowdOpensMainPage();
  row(
    '200 phones open the main page at once',
    `${crowd.files} files in ${crowd.seconds.toFixed(1)} s, ${crowd.damaged} damaged`,
  );
  const { megabytes, growth } = await longAnswerStreams();
  row(`an AI answer of ${megabytes} MB streams through`, `memory grows by ${growth.toFixed(1)} MB`);
}

async function canvasFigures(page: Page): Promise<void> {
  heading('Drawing canvas');
  for (const { formula, compiled, native } of await formulaFigures()) {
    row(`a value of ${formula}`, `${compiled.toFixed(1)} ns; written by hand ${native.toFixed(1)} ns`);
  }
  const redraw = await redrawFigure(page);
  row(
    `a picture of ${redraw.objects} objects, all moving`,
    `${ms(redraw.engine)}; drawn by hand ${ms(redraw.byHand)}`,
  );
  const rest = await restFigure(page);
  row('an equation’s curve', `traced ${ms(rest.traced)}, drawn again ${ms(rest.drawnAgain)}`);
  row('frames asked for in a second at rest', String(rest.framesAtRest));
}

async function cloudFigures(page: Page): Promise<void> {
  heading('Knowledge cloud');
  const search = await searchFigure(page);
  row(`a search over ${search.points} points, list and picture included`, ms(search.page));
  row('the same words looked up in texts read anew', ms(search.plain));
  const relaxed = await relaxationFigure();
  row(`placing ${relaxed.points} points`, `${ms(relaxed.quick)}; with all pairs tested ${ms(relaxed.plain)}`);
  const still = await stillFrameFigure(page);
  row(
    `a frame of ${still.points} points at rest`,
    `${ms(still.layers)} in ${still.drawCalls} draw calls; as sprites ${ms(still.sprites)}`,
  );
  const selection = await selectionFigure(page);
  row('a point selected, to the first frame', ms(selection.firstFrame));
  row(
    'finding its neighbours’ new places',
    `${ms(selection.places)}; without neighbour lists ${ms(selection.plainPlaces)}`,
  );
  row('the first frame after the mathematics base has loaded', ms(await firstFrameFigure(page)));
}

async function main(): Promise<void> {
  await serverFigures();
  const server = await startCompanion();
  const browser = await chromium.launch({ executablePath: browserPath() });
  const page = await browser.newPage({ serviceWorkers: 'block' });
  await page.goto(`${server.origin}/xiwang.html`);
  await canvasFigures(page);
  await cloudFigures(page);
  await browser.close();
  await server.stop();
}

main().catch((fault: Error) => {
  console.error(fault);
  process.exitCode = 1;
});
