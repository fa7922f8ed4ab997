/*
 * Checks that the second tap of a quick double tap does not hit whatever the first one uncovers.
 * One test closes a message that lies over an open question, the other opens forms whose choices
 * may come up under the finger. In both, the state afterwards proves that one tap was taken and
 * the other had no effect.
 */
import { expect, test } from './client'
import { dialog, foot, section } from './places'
import { doubleTap } from './taps'

test('a double tap on a message does not answer the question below it', async ({
  page,
  platform,
  signIn,
}) => {
  await platform.setMinute(5)
  await signIn('playerone')
  await page.goto('main.html#/Bet/1')
  for (const [name, digit] of Object.entries({ 万: '1', 千: '2', 百: '3', 十: '4', 个: '5' })) {
    await section(page, name).getByRole('button', { name: digit, exact: true }).tap()
  }
  // The name must match exactly, as 加 is also part of longer names such as 添加.
  await page.getByRole('button', { name: '加', exact: true }).tap()
  await page.getByRole('button', { name: '马上投注' }).tap()
  await expect(dialog(page)).toContainText('此注单为单挑')
  // The draw ends the issue while the question is still open, which puts a second dialog on top of
  // it.
  await platform.draw(1)
  const message = dialog(page).filter({ hasText: '期已截止' })
  await doubleTap(message.getByRole('button'))
  await expect(message).toBeHidden()
  await expect(dialog(page)).toContainText('此注单为单挑')
  await dialog(page).getByRole('button', { name: '取消' }).tap()
  await expect(foot(page)).toContainText('共4 元')
  // Nothing may be booked: the question was cancelled, and the stray tap must not have confirmed
  // it.
  expect(await platform.booked('playerone')).toEqual([])
})

test('a double tap that opens a form chooses nothing in it', async ({ page, platform, signIn }) => {
  // Makes member1 to member8. With single digits, member3 is not part of another name made here.
  for (let i = 1; i < 9; i++)
    await platform.openAccount({ userName: `member${i}`, agent: 'agentone', isAgent: true })
  await signIn('agentone')
  await page.goto('main.html#/DailyPayManagement')
  const row = page.getByRole('article').filter({ hasText: 'member3' })
  await doubleTap(row.getByRole('button', { name: '工资设置' }))
  await expect(page.getByRole('heading', { name: '工资设置' })).toBeVisible()
  await expect(page.getByRole('radio', { checked: true })).toHaveText('未设置')
  await page.getByRole('button', { name: '返回' }).tap()

  await page.getByRole('button', { name: '群组签订' }).tap()
  await page.getByLabel('组名').fill('星河')
  await doubleTap(page.getByRole('button', { name: '添加成员' }))
  // The heading has to be there first. A count of zero would also hold before the form has opened,
  // and the check would prove nothing.
  await expect(page.getByRole('heading', { name: '添加成员' })).toBeVisible()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0)
})
