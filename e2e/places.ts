import type { Page } from '@playwright/test'

// where the tests of the betting pages look

export const foot = (page: Page) => page.locator('footer')
export const dialog = (page: Page) => page.getByRole('dialog')

/** The part of a page under a heading. */
export const section = (page: Page, name: string) =>
  page.locator('section').filter({ has: page.getByRole('heading', { name, exact: true }) })
