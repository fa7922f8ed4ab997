/*
 * Follows one player through the address for his prizes: the game shows no payment code until an
 * address is bound, then shows the address masked, and lets him replace it with his fund password.
 * The steps depend on each other, since the change needs the address bound before. A game under
 * maintenance answers with a dialog at the end.
 */
import { expect, test } from './client'
import { dialog } from './places'

const ADDRESS = 'TLw3hV7nQe2RxB9cMd5kSy8uGj4pWz6fA1'

test('a player binds the address for his prizes, pays into the game and changes the address', async ({
  page,
  signIn,
}) => {
  await signIn('playerone')
  await page.goto('main.html#/BlockChainHash')
  await expect(dialog(page)).toContainText('请先绑定充值地址再进行游戏！')
  await expect(page.getByRole('img', { name: '收款地址二维码' })).toHaveCount(0)
  await page.getByPlaceholder('请输入TRC20地址').fill(ADDRESS)
  await page.getByRole('button', { name: '绑定提交' }).click()
  // The success message opens over the binding dialog, so the last one is meant.
  await expect(dialog(page).last()).toContainText('绑定成功!')
  await dialog(page).last().getByRole('button').click()

  await expect(page.getByRole('img', { name: '收款地址二维码' })).toBeVisible()
  await expect(page.getByText('返回奖励 1950 USDT')).toHaveCount(2)
  // Of the 34 characters the first and last four stay readable, which leaves 34 - 8 = 26 stars.
  await expect(page.getByText(`TLw3${'*'.repeat(26)}6fA1`)).toBeVisible()

  await page.getByRole('button', { name: '修改' }).click()
  const confirm = dialog(page).getByRole('button', { name: '确认' })
  await confirm.click()
  // One character short, 33 instead of 34, so the form has to complain and keep its button
  // disabled.
  await page.getByPlaceholder('新的钱包地址').fill(ADDRESS.slice(0, 33))
  await page.getByPlaceholder('资金密码').fill('Zijinmima2024')
  await expect(page.getByText('此地址非TRC20规则')).toBeVisible()
  await expect(confirm).toBeDisabled()
  // 34 characters again, but ending in 9, so that the new mask '6fA9' can be told from the old
  // '6fA1'.
  await page.getByPlaceholder('新的钱包地址').fill(`${ADDRESS.slice(0, 33)}9`)
  await confirm.click()
  await expect(page.getByText(`TLw3${'*'.repeat(26)}6fA9`)).toBeVisible()

  await page.getByRole('button', { name: '哈希双龙' }).click()
  await expect(dialog(page)).toContainText('哈希双龙维护中')
})
