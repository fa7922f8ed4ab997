/*
 * Checks how a player reaches games run by outside platforms: from the game hall, from a
 * platform's list or from the lottery switcher. Money goes to a platform by a transfer, the game
 * runs in an iframe with a balance of its own, and a recall brings that balance back. The first
 * test carries its sums from step to step, so its parts depend on their order.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { dialog } from './places'

/**
 * Dialogs can lie on top of each other; the last in the document is taken as the upper one.
 */
const top = (page: Page) => dialog(page).last()

test('a player moves money to a platform, plays there and takes it back', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/ExternalGameIndex')
  await page.getByRole('button', { name: /真人游戏/ }).click()
  await page.getByRole('button', { name: '博盈 游戏大厅' }).click()
  await expect(top(page)).toContainText('转帐与进入游戏')
  const send = page.getByRole('button', { name: '确定转入' })
  await page.getByLabel('金额').fill('12.5')
  await page.getByLabel('资金密码').fill('Zijinmima2024')
  await send.click()
  await expect(top(page)).toContainText('金额需为整数')
  await page.getByLabel('金额').fill('100')
  await send.click()
  await expect(top(page)).toContainText('转帐成功')
  await top(page).getByRole('button').click()
  await expect(top(page)).toContainText('彩票余额：900')
  await expect(top(page)).toContainText('博盈余额：100')

  await page.getByRole('button', { name: '进入游戏' }).click()
  const game = page.frameLocator('iframe')
  await game.getByRole('button', { name: '投注10元' }).click()
  await expect(game.getByText('余额 110')).toBeVisible()
  // a game has pages of its own, which are steps in the history
  await game.locator('body').evaluate(() => window.location.assign('?table=2'))
  // Index 0 is the main frame, so 1 is the frame of the game.
  await expect.poll(() => page.frames()[1]?.url()).toContain('table=2')
  await page.getByRole('button', { name: '返回' }).tap()
  await top(page).getByRole('button', { name: '确认' }).click()
  await expect(page.getByRole('heading', { name: '娱乐大厅' })).toBeVisible()
  // A single step back leaves the client, so neither the game nor its inner page may remain in the
  // history.
  await page.goBack()
  await expect(page).toHaveURL(/files\.json$/)

  await page.goto('main.html#/ExternalGameTrans')
  await expect(page.getByText('110', { exact: true })).toBeVisible()
  await page.getByRole('button', { name: '一键回收' }).click()
  await expect(top(page)).toContainText('转换成功')
  // The 900 left in the lottery wallet and 110 from the platform, which is the 100 sent plus the
  // 10 gained in the game.
  await expect(page.getByText('1010', { exact: true })).toBeVisible()
})

test('the games of a platform are listed, unless it is under maintenance', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/ExternalGameIndex')
  await page.getByRole('button', { name: /棋牌游戏/ }).click()
  await expect(page.getByRole('button', { name: '幸运七' })).toBeVisible()
  await page.getByRole('link', { name: /瓦力棋牌/ }).click()
  await expect(page.getByText('维护中! 敬请期待!')).toBeVisible()
  await page.getByRole('link', { name: /梦工厂/ }).click()
  await page.getByRole('button', { name: '星夜' }).click()
  await page.getByRole('button', { name: '进入游戏' }).click()
  // Entry is refused here, and closing the message brings the player back to the hall.
  await expect(top(page)).toContainText('平台繁忙，请稍后再试')
  await top(page).getByRole('button').click()
  await expect(page).toHaveURL(/ExternalGameIndex/)
})

test('a VR lottery opens from the lottery switcher', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/Bet/60')
  await page.getByRole('heading', { level: 1 }).getByRole('button').click()
  await page.getByRole('button', { name: 'VR赛车' }).click()
  await page.getByRole('button', { name: '进入游戏' }).click()
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'VR' })).toBeVisible()
})
