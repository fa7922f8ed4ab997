/*
 * Checks the draw history and its trends, both on their own page and inside the bet page, while
 * new draws come in. The tests draw known numbers through the platform fixture and then look for
 * them in the rows, where the newest draw stands first. They also cover loading more rows on
 * scrolling, the range settings, a failed load and a wide table. The row locator is evaluated
 * afresh at each use, so a position such as the first row means another draw once a new one has
 * arrived.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'

const SSC = 60
/** The same draws every minute. */
const FFC = 168

test.beforeEach(async ({ platform, signIn }) => {
  // well within an issue of every game
  await platform.setMinute(5, 30)
  await signIn('playerone')
})

const tab = (page: Page, name: string) => page.getByRole('button', { name })
const rows = (page: Page) => page.locator('.k-sheet tbody tr')

test('the draws of a lottery and their trends follow every draw', async ({ page, platform }) => {
  await platform.draw(SSC, '3,4,5,7,9')
  await page.goto(`main.html#/DrawHistory/${SSC}`)
  await expect(rows(page)).toHaveCount(30)
  await tab(page, '7').click()
  // The draw 3,4,5,7,9 holds a single 7, so exactly one ball in its row may be marked.
  await expect(rows(page).first().locator('.is-on')).toHaveText(['7'])

  await tab(page, '走势图').click()
  await expect(page.getByRole('button', { name: '单号走势_万位' })).toBeVisible()
  await expect(rows(page).first().locator('.ball')).toHaveText('3')
  await expect(page.locator('tfoot tr')).toHaveText([/^出现次数/, /^最大连出/, /^最大遗漏/, /^平均遗漏/])

  const scrollTo = (place: number) =>
    page.locator('.k-sheet').evaluate((sheet, y) => sheet.scrollTo(0, y), place)
  // Reaching the bottom makes the table grow from 30 to 120 rows, which leaves enough of them to
  // scroll away from the top later.
  await scrollTo(9999)
  await expect(rows(page)).toHaveCount(120)
  await scrollTo(0)

  // at the top the new draw comes into view; farther down the row being read stays where it is
  await platform.draw(SSC, '8,8,1,2,0')
  await expect(rows(page).first().locator('.ball')).toHaveText('8')
  const read = rows(page).nth(25)
  // The row is remembered by its serial, because the next draw pushes it from place 25 to 26 and
  // the locator with the index would then find its neighbour.
  const serial = await read.locator('td').first().textContent()
  await read.evaluate((row) => row.scrollIntoView({ block: 'center' }))
  const place = await read.boundingBox()
  await platform.draw(SSC, '6,0,0,0,0')
  // Waiting for the 6 makes sure that the new row is in the table before the position is measured.
  await expect(rows(page).first().locator('.ball')).toHaveText('6')
  const moved = rows(page).filter({ hasText: serial ?? '' })
  // With 0 digits the two positions may differ by less than half a pixel. A row that is not kept
  // in place would be off by a whole row height.
  expect((await moved.boundingBox())?.y).toBeCloseTo(place?.y ?? 0, 0)

  await page.getByRole('button', { name: '单号走势_万位' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '前二' }).click()
  // The second row is the draw before the last, 8,8,1,2,0, whose first two positions both hold an
  // 8.
  await expect(rows(page).nth(1)).toContainText('82')
})

test("a player reads today's figures, hot numbers, long runs and formula numbers", async ({
  page,
  platform,
}) => {
  // the first one ends all runs of small and odd numbers
  for (const drawn of ['8,8,8,8,8', '1,1,1,1,1', '3,3,3,3,3', '1,3,1,3,1']) await platform.draw(FFC, drawn)
  await page.goto(`main.html#/DrawHistory/${FFC}?analysis=1`)
  await expect(rows(page).first()).toContainText(/^0/)
  await tab(page, '设置').click()
  const range = page.getByRole('dialog', { name: '遗漏参数设置' })
  await range.getByLabel('最小').fill('1')
  // A smallest value of 1 is refused here. The settings stay open beneath the warning, and 还原
  // brings back values that are accepted.
  await range.getByRole('button', { name: '确定' }).click()
  const warning = page.getByRole('dialog', { name: '提示信息' })
  await expect(warning).toContainText('请输入有效数值范围')
  await warning.getByRole('button').click()
  await range.getByRole('button', { name: '还原' }).click()
  await range.getByRole('button', { name: '确定' }).click()
  await expect(range).toBeHidden()

  await tab(page, '长龙统计').click()
  // The runs 小3 and 单3 are the three draws after the 8s. Without that first draw, earlier history
  // could make them longer.
  await expect(rows(page).filter({ hasText: '定位胆-万' })).toContainText(['小3', '单3'])
  await tab(page, '冷热分析').click()
  await expect(page.locator('.k-bars b')).toHaveCount(10)
  await tab(page, '公式杀号').click()
  await expect(rows(page).filter({ hasText: '?' })).toHaveCount(1)
})

test('the bet page keeps the trends as the player left them', async ({ page, platform }) => {
  await page.goto(`main.html#/Bet/${SSC}`)
  // The exact name is needed, as 走势 is also part of 走势图.
  await page.getByRole('button', { name: '走势', exact: true }).click()
  await tab(page, '走势图').click()
  await page.getByRole('button', { name: '开奖', exact: true }).click()
  // The draw comes while the trends are out of sight. On return they must show the same tab as
  // before, but with the new numbers.
  await platform.draw(SSC, '7,0,0,0,0')
  await page.getByRole('button', { name: '走势', exact: true }).click()
  await expect(tab(page, '走势图')).toHaveAttribute('aria-current', 'true')
  await expect(rows(page).first().locator('.ball')).toHaveText('7')
})

test('draws that did not come can be asked for again', async ({ page, platform }) => {
  // The disturbance is set before the page opens, so that it hits the first load. The load after
  // the tap on 重新加载 goes through.
  await platform.disturb('/api/DrawHistory/Trend', { status: 500 })
  await page.goto(`main.html#/DrawHistory/${SSC}`)
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(rows(page)).toHaveCount(30)
  // The page was opened by its address, with no page of the app before it, so 返回 has to lead to
  // the home page.
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/#\/$/)
})

test('a table too wide for the screen keeps its head in view', async ({ page }) => {
  await page.goto('main.html#/DrawHistory/12')
  await tab(page, '遗漏分析').click()
  // The scrolling is done on the surrounding .k-swipe element and not on the table, and goes far
  // enough to carry an ordinary head out of view.
  await page.locator('.k-board').evaluate((board) => board.closest('.k-swipe')?.scrollTo(0, 2500))
  await expect(page.locator('thead th').first()).toBeInViewport()
})
