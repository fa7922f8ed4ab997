import { expect, test } from './client'
import { dialog } from './places'

test('the lobby leads to the promotions that are on, and says which are not', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('playerone')
  // the list may come late or not at all
  await platform.disturb('/api/Activity/ActivityList', { status: 500 })
  await page.goto('main.html#/Activity')
  await expect(page.getByRole('main').getByRole('button')).toHaveCount(11)
  await page.getByRole('button', { name: '趣味大亨' }).click()
  await expect(dialog(page)).toContainText('敬请期待')
  await dialog(page).getByRole('button').click()

  await page.getByRole('button', { name: '首充优惠' }).click()
  await expect(page).toHaveURL(/FirstDepositByCategoryActivity$/)
  await page.goBack()
  await platform.disturb('/api/RedPacketSolitaire/Entryable', { status: 200, body: false })
  await page.getByRole('button', { name: '红包接龙' }).click()
  await expect(dialog(page)).toContainText('尚未开放')
})
