/*
 * Checks the home page of a signed-in player and what it leads to: notices, chosen lotteries,
 * games and the floating entry to a contest. Each test signs in first and then opens the page,
 * with failures or made-up answers arranged before the load that should meet them. Several tests
 * reload or go back on purpose, to tell what the browser keeps from what lives only as long as the
 * page.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { holdReplies } from './holdReplies'
import { dialog, section } from './places'

const notice = (page: Page, title: string) => page.getByRole('button', { name: title })

test('a player who has logged in reads the news once, and again on their own page', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  // Without this mark the announcement opens on the next load. It is removed after signing in, as
  // the page must be on the site to reach its storage.
  await page.evaluate(() => localStorage.removeItem('LOGIN_POPUP'))
  await page.goto('main.html')
  await expect(dialog(page)).toContainText('尊敬的会员')
  await page.getByRole('dialog', { name: '星澜公告' }).getByRole('button', { name: '关闭' }).click()
  await page.reload()
  await expect(page.getByRole('heading', { name: '小星' })).toBeVisible()
  await expect(page.getByText('1000', { exact: true })).toBeVisible()

  await page.getByRole('link', { name: /银行卡充值渠道升级/ }).click()
  // An open notice counts as being read. It turns to '已读' once another is opened or it is folded
  // up.
  await expect(notice(page, '银行卡充值渠道升级')).toContainText('阅读中')
  await notice(page, '幸运转盘本周加开').click()
  await expect(notice(page, '银行卡充值渠道升级')).toContainText('已读')
  await expect(page.getByRole('cell', { name: '500元' })).toBeVisible()
  await page.getByRole('button', { name: '收起' }).click()
  await expect(notice(page, '幸运转盘本周加开')).toContainText('已读')
  await page.getByRole('button', { name: '返回' }).click()
  await expect(section(page, '我的彩票')).toBeVisible()
  // Neither the reload nor the way back may bring up the announcement that was closed.
  await expect(dialog(page)).toBeHidden()
})

test('amounts in a wide table stay whole, and the table is swiped by itself', async ({
  page,
  platform,
  signIn,
}) => {
  const row = '<tr><td>100,000.00</td><td>10,000,000.00</td><td>58,888.00</td><td>1,000,000.00</td></tr>'
  // Hides the helper of the same name within this test.
  const notice = { ID: 1, Title: '彩金', Message: `<table>${row}</table>`, CreateTime: '2026-03-18T10:00:00' }
  await platform.disturb('/api/Annoucement/GetListWithReadMark/true', { status: 200, body: [notice] })
  await signIn('playerone')
  await page.goto('main.html#/Annoncement')
  const cell = page.getByRole('cell', { name: '10,000,000.00' })
  await expect(cell).toBeVisible()
  // A cell below 40 pixels holds one line; an amount broken in two would make it taller.
  expect((await cell.boundingBox())?.height).toBeLessThan(40)
  // The document stays as wide as the screen, so the overflow of the table has to scroll within
  // its own box.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390)
  const last = page.getByRole('cell', { name: '1,000,000.00', exact: true })
  await last.scrollIntoViewIfNeeded()
  await expect(last).toBeInViewport({ ratio: 0.99 })
})

test('the lotteries of the last visit show before the server answers, and lead to their bet pages', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html')
  const lottery = section(page, '我的彩票').getByRole('button', { name: '北京PK10' })
  await expect(lottery).toBeVisible()
  // An array demands exactly these links in this order.
  await expect(section(page, 'APP下载').getByRole('link')).toHaveText(['iOS', 'Android', 'Android'])

  // The first visit above has to come before this, since it leaves behind the lotteries that are
  // shown while the answer is held back.
  const answer = await holdReplies(page, '/api/LotteryGame/Data')
  await platform.disturb('/api/AFK/GetAFKConfig', { status: 500 })
  await page.reload()
  // The answer is still held here, so the button can only come from what was stored.
  await expect(lottery).toBeVisible()
  answer()
  await expect(section(page, 'APP下载')).toBeVisible()
  await lottery.click()
  await expect(page).toHaveURL(/#\/Bet\/\d+$/)
})

test('lotteries that did not come can be loaded again; everything else on the page works', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  // The failure has to be used up by the first load, because the retry below is expected to
  // succeed.
  await platform.disturb('/api/Collection/Get', { status: 500 })
  await page.goto('main.html')
  await section(page, '我的彩票').getByRole('button', { name: '重新加载' }).click()
  await expect(section(page, '我的彩票').getByRole('button', { name: '北京PK10' })).toBeVisible()

  await page.getByRole('button', { name: '影音' }).click()
  await expect(dialog(page)).toContainText('您还差100投注量才可观看，请再努力一下继续游戏唷!')
  await dialog(page).getByRole('button').click()
  await page.getByRole('button', { name: 'AG' }).click()
  await expect(dialog(page)).toContainText('转帐与进入游戏')
  await dialog(page).getByRole('button', { name: '关闭' }).click()
  await page.getByRole('button', { name: '竞猜' }).click()
  await expect(page).toHaveURL(/BlockChainHash$/)
})

test('a player chooses the lotteries of the home page, also from another platform', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html')
  const choose = page.getByRole('link', { name: '自定义' })
  await choose.click()
  await expect(page).toHaveURL(/Collection$/)
  // Going back and choosing again checks that the picker opens a second time as well.
  await page.goBack()
  await choose.click()
  await page.getByRole('button', { name: /VR.*打开/ }).click()
  await page.getByRole('button', { name: 'VR赛车' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  // The new choice replaces the old list: a single button may be left.
  await expect(section(page, '我的彩票').getByRole('button')).toHaveText(['VR赛车'])
  await page.getByRole('button', { name: 'VR赛车' }).click()
  await expect(dialog(page)).toContainText('转帐与进入游戏')
})

test('the entry to the contest covers nothing, and can be dragged away, tapped and closed', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 375, height: 667 })
  await signIn('playerone')
  await page.goto('main.html')
  const entry = page.getByRole('button', { name: '幸运玩家争霸' })
  await expect(entry).toBeVisible()
  const start = await entry.boundingBox()
  if (!start) throw new Error('no entry')
  // Runs in the browser and returns the texts of the controls that the floating entry overlaps, so
  // a failure names them.
  const covered = await page.evaluate(() => {
    const float = document.querySelector('aside')?.getBoundingClientRect() ?? new DOMRect()
    return [...document.querySelectorAll('main a, main button')]
      .filter((control) => {
        // One pixel of overlap is forgiven, for rounding: with the float starting at x = 300, a
        // control ending at 301 is still beside it, one ending at 302 is not.
        const { left, right, top, bottom } = control.getBoundingClientRect()
        const isBeside = right <= float.left + 1 || left >= float.right - 1
        return !isBeside && bottom > float.top + 1 && top < float.bottom - 1
      })
      .map(({ textContent }) => textContent)
  })
  expect(covered).toEqual([])
  const touch = (type: string, x: number, y: number) =>
    entry.dispatchEvent(type, { touches: [{ identifier: 0, clientX: x, clientY: y }] })
  // The finger starts on the corner of the entry, so the corner should follow it without an
  // offset. Moving to 0, 0 then asks for the top left of the screen.
  await touch('touchstart', start.x, start.y)
  await touch('touchmove', 0, 0)
  const moved = await entry.boundingBox()
  // The height on the screen is left out here, as the entry may not go all the way up.
  expect(moved).toMatchObject({ x: 0, width: start.width, height: start.height })
  // it stops below the top bar
  expect(moved?.y).toBeGreaterThan(150)

  await page.locator('aside').getByRole('button', { name: '关闭' }).tap()
  await expect(entry).toBeHidden()
  // Closing lasts only until the next load, so the entry is back and can be tapped.
  await page.reload()
  await entry.tap()
  await expect(page).toHaveURL(/LionKingContest$/)
})

test('players who come through WeChat for the first time are welcomed once', async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/?wechat=defaultPwd')
  const close = dialog(page).getByRole('button')
  // The button is locked at first and frees itself after a while. The order of these two checks
  // matters, since the locked state passes.
  await expect(close).toBeDisabled()
  await expect(close).toBeEnabled()
  await close.click()
  // The mark has gone from the address, so loading it again would not repeat the welcome.
  await expect(page).toHaveURL(/#\/$/)
  await expect(dialog(page)).toBeHidden()
})
