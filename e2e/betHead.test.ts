import { expect, test } from './client'

test.beforeEach(async ({ platform, signIn }) => {
  await platform.setMinute(5)
  await signIn('playerone')
})

test('an issue closes on the cart screen too, and its draw appears in the head', async ({
  page,
  platform,
}) => {
  await page.goto('main.html#/Bet/1')
  const head = page.locator('.k-bethead')
  await expect(head).toContainText(/第 \d+ 期/)
  // Kept before time moves on, since both the notice and the head are compared with this number
  // later.
  const [, open = ''] = /第 (\d+) 期/.exec(await head.innerText()) ?? []

  await page.getByRole('button', { name: '号码篮' }).click()
  const message = page.getByRole('dialog')
  // the page learns of the new time once the hub is connected again
  await platform.setMinute(19, 50)
  await platform.dropHub()
  await expect(message).toContainText(`${open}期已截止`)
  await message.getByRole('button').click()
  await page.getByRole('button', { name: '继续添加注单' }).click()
  await expect(head).not.toContainText(`第 ${open} 期`)

  // Measured before the draw, so that balls appearing in the head must not push the content below
  // it.
  const height = (await head.boundingBox())?.height
  const { SerialNumber } = await platform.draw(1, '3,4,5,7,9')
  await expect(head).toContainText(`第${SerialNumber} 期 · 开奖号码`)
  await expect(head.locator('.ball')).toHaveText(['3', '4', '5', '7', '9'])
  expect((await head.boundingBox())?.height).toBe(height)
})

test('the recent draws follow the hub, with their parameters on demand', async ({ page, platform }) => {
  await page.goto('main.html#/Bet/1')
  await page.getByRole('button', { name: '开奖', exact: true }).click()
  // Looked up anew at each check, so it means the new draw's row once that stands on top.
  const newest = page.locator('tbody tr').first()
  await page.getByRole('button', { name: '参数开启' }).click()
  await platform.draw(1, '3,4,5,7,9')
  await expect(newest.locator('.ball')).toHaveText(['3', '4', '5', '7', '9'])
  // 3+4+5+7+9 = 28, an even sum, hence 双.
  await expect(newest.locator('td').nth(1)).toHaveText('28/大/双')
  await expect(page.locator('thead')).toHaveText('开奖期号总和龙虎前三中三后三')
  await expect(page.locator('tbody tr')).toHaveCount(20)
})

test('a link can open the trends of a game, from which the way back leads to where it stood', async ({
  page,
}) => {
  await page.goto('main.html#/DrawLobby')
  await expect(page.getByRole('link', { name: '立即投注' }).first()).toBeVisible()
  await page.goto('main.html#/Bet/4?tab=drawHistory')
  await expect(page.getByRole('button', { name: '走势', exact: true })).toHaveClass(/is-on/)
  await expect(page.locator('tbody tr').first()).toBeVisible()
  // The tab is gone from the address without a history entry of its own, else going back once
  // would not reach the lobby.
  await expect(page).toHaveURL(/#\/Bet\/4$/)
  await page.goBack()
  await expect(page).toHaveURL(/DrawLobby$/)
})
