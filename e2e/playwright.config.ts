import { defineConfig, devices } from '@playwright/test'
import { ensureChromium } from './chromium'

export default defineConfig({
  testDir: '.',
  projects: [
    { name: 'client', testMatch: '*.test.ts' },
    // prints how fast the client is on a slow phone; to be run alone
    { name: 'speed', testMatch: '*.speed.ts' },
  ],
  outputDir: '../test-results',
  fullyParallel: true,
  workers: 4,
  forbidOnly: !!process.env.CI,
  reporter: 'list',
  // a busy machine is no fault of the client
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    launchOptions: { executablePath: ensureChromium() },
    // the client offers phones other menus than desktops, by their user agent
    ...devices['Pixel 5'],
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
  },
})
