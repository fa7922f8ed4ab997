import { expect, test } from './client'
import { dialog, section } from './places'

test('a player turns the wheel, wins money and a thing, and says where to send it', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.clock.install()
  await page.goto('main.html#/RouletteActivity')
  const draw = page.getByRole('button', { name: '点击抽奖' })
  const records = section(page, '我的抽奖记录')
  const turn = async () => {
    await draw.click()
    // the chance is gone before the needle rests
    await expect(page.getByText('剩馀机会')).toHaveText(/[01]次/)
    await expect(dialog(page)).toBeHidden()
    await page.clock.runFor(8000)
  }
  await expect(page.getByText('剩馀机会')).toHaveText('剩馀机会：2次')
  await turn()
  await expect(dialog(page)).toContainText('恭喜您中了 8.8元!')
  await dialog(page).getByRole('button').click()
  await expect(records).toContainText('红包8.8元')

  await turn()
  await dialog(page).getByRole('button').click()
  await expect(draw).toBeHidden()
  await records.getByRole('button', { name: '兑换' }).click()
  await page.getByLabel('姓名').fill('林晓舟')
  await page.getByLabel('电话').fill('1380013800')
  await page.getByLabel('地址').fill('厦门市思明区湖滨南路88号')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog(page)).toContainText('电话格式错误')
  await page.getByLabel('电话').fill('13800138000')
  await page.getByRole('button', { name: '提交' }).click()
  await expect(dialog(page)).toContainText('恭喜您兑换成功!')
  await dialog(page).getByRole('button').click()
  await expect(records.getByText('已兑换')).toHaveCount(2)

  await page.goto('main.html#/')
  await expect(page.getByText('1008.8', { exact: true })).toBeVisible()
})

test('a draw that is refused or gets no answer stops the wheel, and is never called a failure to be tried again', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/RouletteActivity')
  const draw = page.getByRole('button', { name: '点击抽奖' })
  await platform.disturb('/api/Activity/GetReward', {
    status: 200,
    body: { Result: { State: 'ACTIVITY_LOCK', ConditionID: 0 } },
  })
  await draw.click()
  await expect(dialog(page)).toContainText('系统结算中请稍后尝试。')
  await dialog(page).getByRole('button').click()

  await platform.disturb('/api/Activity/GetReward', { status: 502 })
  await draw.click()
  await expect(dialog(page)).toContainText('结果未知')
  await dialog(page).getByRole('button').click()
  await expect(draw).toBeEnabled()
  await expect(page.getByText('剩馀机会')).toHaveText('剩馀机会：2次')
})
