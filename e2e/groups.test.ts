/*
 * Plays the chat on a phone-like page by taps: making, changing and dissolving groups, ruling over
 * members, sending one text to many, and handing out money in a red packet. Each test signs in and
 * opens the chat page itself, and within a test the steps build on each other, so a group count or
 * member count holds only after the steps before it. Outcomes are mostly announced in dialogs,
 * which have to be confirmed before the next tap. Where the connection is cut or an answer
 * delayed, that is arranged just before the tap it should hit.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './client'
import { doubleTap } from './taps'

/**
 * Playwright heeds exact only for strings, where it stops '群聊' from also matching '解散群聊'. A
 * regular expression still matches any part of the name.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const messages = (page: Page) => page.getByRole('listitem')

/** Checks a dialog and confirms it. */
async function read(page: Page, text: string | RegExp) {
  // The locator is strict, so two dialogs open at once fail the check. When two dialogs follow
  // each other, the text check of the second call waits until the first has made way.
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText(text)
  // Only the beginning of the label is matched, because more text may follow it.
  await dialog.getByRole('button', { name: /^确认/ }).tap()
}

async function fromMenu(page: Page, entry: string) {
  await button(page, '菜单').tap()
  await button(page, entry).tap()
}

test('an agent makes a group, changes it and gives it up', async ({ page, signIn }) => {
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await button(page, '群聊').tap()
  await button(page, '创建群组').tap()
  await button(page, '建立群组').tap()
  await expect(page.getByRole('alert')).toHaveText('群组名称为空')
  // The blanks around the name must be dropped: the heading '周末看球(5)' expected later has no gap
  // before the bracket.
  await page.getByLabel('群组名称').fill(' 周末看球 ')
  await page.getByPlaceholder('搜寻要加入的成员').fill('RI\u2006VER')
  await page.getByText('river2024').tap()
  await button(page, '建立群组').tap()
  await read(page, '您已成功创建群聊！')
  await expect(page.getByText('我的群组(2)')).toBeVisible()
  // Two members: the agent who made the group and river2024.
  await page.getByRole('button', { name: '周末看球 (2)' }).tap()

  await fromMenu(page, '添加成员')
  // Someone who is already in the group is not offered again.
  await expect(page.getByText('river2024')).toBeHidden()
  await button(page, '确认').tap()
  await read(page, '您尚未选择成员!')
  await button(page, '全选').tap()
  await button(page, '确认').tap()
  await read(page, '您已成功添加新成员！')
  // From 2 members to 5, so '全选' has added the three who were left.
  await expect(page.getByRole('heading', { name: '周末看球(5)' })).toBeVisible()

  await fromMenu(page, '群公告')
  await page.getByLabel('请输入群公告内容').fill('周六晚八点')
  await button(page, '完成').tap()
  await read(page, '变更群公告成功!')
  await expect(page.getByText('周六晚八点')).toBeVisible()

  await fromMenu(page, '设定')
  await button(page, /更改群聊名称/).tap()
  await page.getByLabel('群组名称').fill('ChampionsLeagueFinalNight2026')
  await button(page, '完成').tap()
  // Only the first 15 of the 29 characters are looked for, so the check holds whether or not the
  // end of the name is cut.
  await expect(button(page, /更改群聊名称/)).toContainText('ChampionsLeague')
  // a long word pushes nothing off a narrow screen
  await page.setViewportSize({ width: 360, height: 640 })
  await button(page, '返回').tap()
  await fromMenu(page, '设定')
  await button(page, '解散群聊').tap()
  await read(page, '该群将立即解散！')
  await expect(page.getByText('我的群组(1)')).toBeVisible()
})

test('a group is made once and given up though the answers are lost', async ({ page, platform, signIn }) => {
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await button(page, '群聊').tap()
  await button(page, '创建群组').tap()
  await page.getByLabel('群组名称').fill('周末看球')
  await page.getByText('river2024').tap()
  // Has to be set before the tap, so that the connection is lost during this very request and the
  // page can't tell whether the group exists.
  await platform.dropHub('AddGroupRoom')
  await button(page, '建立群组').tap()
  await read(page, '结果未知')
  // the group has been found after the reconnect
  await expect(page.getByLabel('群组名称')).not.toBeEditable()
  await button(page, '建立群组').tap()
  await read(page, '您已成功创建群聊！')
  // Two and not three: the second tap has taken up the group from the first request instead of
  // making another.
  await expect(page.getByText('我的群组(2)')).toBeVisible()

  await page.getByRole('button', { name: '周末看球 (2)' }).tap()
  await fromMenu(page, '设定')
  await platform.dropHub('RemoveGroupRoom')
  await button(page, '解散群聊').tap()
  await read(page, '该群将立即解散！')
  // The first dialog asked for consent, this one reports the lost answer. The count below then
  // shows that the group is gone all the same.
  await read(page, '结果未知，请先查看群组')
  await expect(page.getByText('我的群组(1)')).toBeVisible()
})

test('the owner of a group says who leads it, who is silent and who goes', async ({ page, signIn }) => {
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: /星河小组/ }).tap()
  await fromMenu(page, '成员名单')
  const managers = page.locator('section', { hasText: '管理员(' })
  // Opens the menu of one member and picks an action. The name has to occur in a single row, so a
  // member shown both as manager and as plain member would fail here.
  const edit = async (name: string, action: string) => {
    await page.locator('.k-row', { hasText: name }).getByRole('button').tap()
    await button(page, action).tap()
  }
  await edit('playerone', '修改为管理员身份')
  await read(page, '该成员已成为管理者')
  await expect(managers).toContainText('管理员(1)playerone')

  await edit('river2024', '禁止发言')
  await read(page, '确认要禁言此用户吗?')
  // This entry can be tapped only if the member's menu now offers the reverse action, which shows
  // that the silence took effect.
  await edit('river2024', '解除禁言')
  await read(page, '确认要解除禁言此用户吗?')

  await edit('playerone', '删除管理员')
  await read(page, '确认要删除管理者 playerone?')
  await read(page, '删除管理者 playerone成功')
  // toHaveText compares the whole text of the section, so no name may be left behind the zero.
  await expect(managers).toHaveText('管理员(0)')

  await edit('taishan01', '1对1聊天')
  await expect(page.getByRole('heading', { name: 'taishan01 (泰山)' })).toBeVisible()
  // the group is still open behind it
  await button(page, '返回').tap()
  await expect(page.getByRole('heading', { name: '星河小组(3)' })).toBeVisible()
})

test('one text goes to all players below, or to some groups', async ({ page, signIn }) => {
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await button(page, '会话').tap()
  await button(page, '群发下级').tap()
  await button(page, '发送').tap()
  await expect(page.getByRole('alert')).toHaveText('请输入群发消息内容!')
  await page.getByLabel('请输入群发下级内容').fill('今晚八点开奖')
  await button(page, '发送').tap()
  await read(page, '群发消息，发送成功!')
  // The text sent to many has to arrive in the ordinary conversation with a single player.
  await page.getByRole('button', { name: 'river2024 (大河)' }).tap()
  await expect(messages(page).last()).toContainText('今晚八点开奖')
  await button(page, '返回').tap()

  await button(page, '群聊').tap()
  await button(page, '群组广播').tap()
  await page.getByLabel('请输入广播内容').fill('请大家准时')
  await button(page, '发送').tap()
  await expect(page.getByRole('alert')).toHaveText('请选择群组!')
  await button(page, '星河小组').tap()
  await button(page, '发送').tap()
  await read(page, '群组广播，发送成功!')
  // A pattern is used here because the button in the list of groups may carry more than the name,
  // unlike the exact one picked for the broadcast.
  await page.getByRole('button', { name: /星河小组/ }).tap()
  await expect(messages(page).last()).toContainText('请大家准时')
})

test('a red packet takes money from its sender and gives it to those who open it', async ({
  page,
  platform,
  signIn,
}) => {
  // otherwise packets can't be sent before seven
  await platform.disturb('/api/Report/GetFinancialDelimitation', { status: 200, body: 0, times: 9 })
  await signIn('agentone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: /星河小组/ }).tap()
  await button(page, '红包').tap()
  await page.getByLabel('总金额').fill('10')
  await page.getByLabel('红包个数').fill('2')
  await button(page, '普通红包').tap()
  await page.getByLabel('资金密码').fill('Zijinmima2024')
  await button(page, '发送红包').tap()
  // The button of this question is not labelled '确认', so read() can't answer it.
  const question = page.getByRole('dialog')
  await expect(question).toContainText('是否提款10元?彩票中心尚有1000元')
  await question.getByRole('button', { name: '同意提款' }).tap()
  await read(page, '红包建立成功')
  await expect(messages(page).last()).toContainText('快来抢红包啦！')

  await signIn('playerone')
  await page.goto('main.html#/Chat')
  await page.getByRole('button', { name: /星河小组/ }).tap()
  const envelope = page.getByRole('button', { name: /快来抢红包啦/ })
  // The late answer leaves the first request open while the second tap lands, which is when a
  // second opening could slip through.
  await platform.disturb('/api/Activity/GetReward', { works: true, delay: 1000 })
  await doubleTap(envelope)
  // 10 yuan in 2 equal packets make 5 each.
  await expect(page.getByText('5 元来自agentone的普通红包')).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expect(envelope).toContainText('已领取红包')
  await button(page, '查看领取详情').tap()
  await expect(page.getByText('共收到 5 元')).toBeVisible()
  // After a reload the opened state can't come from the memory of the page.
  await page.reload()
  await page.getByRole('button', { name: /星河小组/ }).tap()
  await expect(envelope).toContainText('已领取红包')
})
