import { defineConfig } from '@playwright/test';
import { browserPath } from './tests/support/browser';

export default defineConfig({
  testMatch: ['src/**/*.test.ts', 'tests/**/*.spec.ts'],
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: 6,
  // pictures are drawn without a graphics card where the tests run
  timeout: 120000,
  expect: { timeout: 15000 },
  reporter: [['list'], ['./tests/support/closing-line.ts']],
  use: {
    launchOptions: { executablePath: browserPath() },
    viewport: { width: 1440, height: 900 },
    locale: 'zh-CN',
  },
});
