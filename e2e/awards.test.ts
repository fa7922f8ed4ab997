/*
 * Checks what the award page lists for playerone, and that a failed load can be repeated. The hook
 * opens the page first, so a disturbance set in a test meets the prizes loaded when a game is
 * chosen.
 */
import { expect, test } from './client'

test.beforeEach(async ({ signIn, page }) => {
  await signIn('playerone')
  await page.goto('main.html#/AwardDetail')
})

test('the award page tells the limits and what each play of a game pays', async ({ page }) => {
  await expect(page.getByRole('row', { name: '时时彩类型' })).toContainText('400000')
  await expect(page.getByText('高频彩200000、低频彩20000、时时彩龙虎和的「和」50000')).toBeVisible()

  await page.getByLabel('彩种类型').selectOption('时时彩')
  await expect(page.getByRole('row', { name: '五星直选复式' }).first()).toContainText('194000')
  await expect(page.getByText('详细说明')).toBeHidden()

  // these games are priced at 1 yuan
  await page.getByLabel('彩种类型').selectOption('PC蛋蛋')
  // `:visible` passes over tables that are in the document but not shown.
  await expect(page.locator('tbody:visible tr').first()).toContainText('970')

  await page.getByLabel('彩种类型').selectOption('彩种限红')
  await expect(page.getByText('详细说明')).toBeVisible()
  await expect(page.getByLabel('游戏种类')).toBeHidden()
})

test('prizes that could not be loaded can be asked for again', async ({ page, platform }) => {
  // Hits one load, so the button for loading again succeeds without anything being reset.
  await platform.disturb('/api/LotteryGame/AwardInfoDetail/60', { status: 404 })
  await page.getByLabel('彩种类型').selectOption('时时彩')
  await expect(page.getByText('加载失败')).toBeVisible()
  await page.getByRole('button', { name: '重新加载' }).tap()
  await expect(page.getByRole('row', { name: '五星直选复式' }).first()).toContainText('194000')
})
