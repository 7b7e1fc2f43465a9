/*
 * Runs the `*.journey.ts` browser tests under `tests` on an emulated Chinese touch phone. Tests of
 * one file run side by side too, so none may rely on another.
 */
import { defineConfig } from '@playwright/test'
import { systemChromium } from './tools/chromium.js'

export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  reporter: 'list',
  timeout: 90_000,
  expect: { timeout: 10_000 },
  use: {
    viewport: { width: 375, height: 667 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    actionTimeout: 15_000,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: systemChromium() },
  },
})
