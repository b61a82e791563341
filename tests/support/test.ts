/** The test function of every browser test: the built pages on a server of their own, and no silent faults. */
import { test as base, expect } from '@playwright/test';
import { type CompanionServer, startCompanion } from './companion-server';

interface Faults {
  /** lets a test cause a fault on purpose: the text must match, and must occur */
  expectFault(pattern: RegExp): void;
}

interface Served {
  served: CompanionServer;
}

export const test = base.extend<Faults & { faults: { found: string[]; expected: RegExp[] } }, Served>({
  served: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the needed fixtures from this pattern
    async ({}, use) => {
      const server = await startCompanion();
      await use(server);
      await server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ served }, use) => use(served.origin),

  faults: async ({ context }, use) => {
    const faults = { found: [] as string[], expected: [] as RegExp[] };
    context.on('weberror', error => faults.found.push(`uncaught: ${error.error().message}`));
    context.on('console', message => {
      // policy violations and failed requests arrive here too
      if (message.type() === 'error') faults.found.push(`console: ${message.text()}`);
    });
    await use(faults);
    const unexpected = faults.found.filter(text => !faults.expected.some(pattern => pattern.test(text)));
    expect(unexpected, 'faults that the page reported').toEqual([]);
    for (const pattern of faults.expected) {
      expect(
        faults.found.some(text => pattern.test(text)),
        `expected fault ${pattern}`,
      ).toBe(true);
    }
  },
  expectFault: async ({ faults }, use) => use(pattern => faults.expected.push(pattern)),
  page: async ({ page, faults }, use) => {
    void faults; // watches from the first request on
    await use(page);
  },
});

export { expect };
