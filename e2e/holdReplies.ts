import type { Page } from '@playwright/test'

/** Keeps a route from answering until the function is called that this returns. */
export async function holdReplies(page: Page, path: string) {
  let release = () => {}
  const isDue = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(`**${path}`, (route) => isDue.then(() => route.continue()))
  return release
}
