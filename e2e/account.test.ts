/*
 * Drives the account, security, password, bank card and WeChat pages in a browser and checks what
 * the user sees there. A test signs in as a named account, opens a page by the part of the address
 * after the #, and works through its forms, often with wrong input first to see that the form
 * survives it. `platform.changeAccount` alters an account behind the page's back, so the page
 * shows the change only after it asks again. `platform.disturb` spoils the answer to a request and
 * therefore has to come before the step that sends it.
 */
import type { Page } from '@playwright/test'
import { GoogleAuthenticatorItem } from '../src/core/constants'
import { expect, test } from './client'
import { button, CODE, expectHome, logIn, PASSWORD, passGreeting, wholeLogin } from './logIn'
import { patternBoard } from './patternBoard'
import { runInPhoneShell } from './phoneShell'
import { dialog, section } from './places'
import { doubleTap } from './taps'

const FUND_PASSWORD = 'Zijinmima2024'

/** Closes the message with this text. */
async function read(page: Page, text: string) {
  // A message can open above a form that stays open, as with the new picture below, so the last
  // dialog is the one to read.
  await expect(dialog(page).last()).toContainText(text)
  // The parenthesis in the pattern keeps this from pressing a plain 确认 in a form under the
  // message.
  await button(page, /^确认\(/).click()
}

test.describe('the account page', () => {
  test('leads an agent to his players, and has his new name and picture', async ({ page, signIn }) => {
    await signIn('agentone')
    await page.goto('main.html#/MyAccountCenter')
    await expect(section(page, '报表中心').getByText('团队报表')).toBeVisible()
    // A list of texts must match in number and order, so a link too many fails here as well as a
    // missing one.
    await expect(section(page, '用户管理').getByRole('link')).toHaveText([
      '用户管理',
      '新增用户',
      '推广链接',
      '工资管理',
      '外接游戏日工资',
      'TG棋牌日工资',
      '体育日工资',
      '半月分红管理',
      '外接游戏分红管理',
    ])

    await button(page, '修改昵称').click()
    await page.getByPlaceholder('我的昵称').fill('')
    await button(page, '确认').click()
    await expect(page.getByRole('alert')).toHaveText('昵称栏位必须输入')
    // The tag has to come out as plain text. If the page took it for markup, the heading would
    // read 星河 alone and the check below would fail.
    await page.getByPlaceholder('我的昵称').fill('<b>星河')
    await button(page, '确认').click()
    await read(page, '昵称:<b>星河 修改成功!')
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('<b>星河')

    await button(page, '更换头像').click()
    await button(page, '头像6').click()
    await button(page, '确认').click()
    await read(page, '头像修改成功!')
    await button(page, '取消').click()
    // Reloading drops all that the page held in memory, so the name and the picture must come from
    // what was saved.
    await page.reload()
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('<b>星河')
    await button(page, '更换头像').click()
    await expect(button(page, '头像6')).toHaveAttribute('aria-pressed', 'true')
  })

  test('is of use even when nothing is known of the account', async ({ page, signIn, platform }) => {
    await signIn('playerone')
    await platform.disturb('/api/AccountCenter/GetSecurityCenterData', { status: 500 })
    await page.goto('main.html#/MyAccountCenter')
    await read(page, '页面载入失败，请稍后重试!')
    // The balance is awaited first because `toBeHidden` also passes for what has not been drawn
    // yet. The two checks after it would prove nothing on an empty page.
    await expect(page.getByText('¥1000')).toBeVisible()
    await expect(page.getByText('团队报表')).toBeHidden()
    await expect(page.getByText('用户管理')).toBeHidden()
    await page.getByText('银行卡管理').click()
    await expect(page).toHaveURL(/#\/BankCard$/)
    await page.goBack()
    await button(page, '退出登陆').click()
    await button(page, '确认').click()
    await expect(page).toHaveURL(/#\/Login$/)
  })
})

test("the phone's back button closes a dialog before it leaves the page", async ({ page, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html')
  await page.getByRole('link', { name: '我的星澜' }).tap()
  await button(page, '修改昵称').tap()
  await expect(dialog(page)).toBeVisible()
  // right after it opens, the button is not meant for it
  await page.waitForTimeout(700)
  await page.goBack()
  await expect(dialog(page)).toBeHidden()
  await expect(page).toHaveURL(/#\/MyAccountCenter$/)
  // The first step back left the address alone and closed only the dialog. This one reaches the
  // home page, where the link was tapped.
  await page.goBack()
  await expect(page).toHaveURL(/#\/$/)
})

test.describe('the security page', () => {
  test.beforeEach(async ({ page, signIn }) => {
    await signIn('playerone')
    await page.goto('main.html#/AccountSecurity')
  })

  // The score is 20 for this account at first, 40 with an authenticator, and 60 once it has both a
  // question and a bet password, even if the latter is switched off.
  const score = (page: Page) => page.locator('.k-hero')

  test('binds an authenticator, which the next login asks for', async ({ page, platform }) => {
    await expect(score(page)).toHaveText('20')
    await button(page, /谷歌身分验证/).click()
    await expect(page.getByText('K7QX2MNB4RTD9WPC')).toBeVisible()
    await page.getByPlaceholder('资金密码').fill(FUND_PASSWORD)
    await page.getByPlaceholder('谷歌6位动态密码').fill('111111')
    await button(page, '申请').click()
    await expect(page.getByRole('alert')).toHaveText('谷歌验证码错误')
    // authenticators show the code in two groups
    await page.getByPlaceholder('谷歌6位动态密码').fill('246 810')
    // Only the code is typed again after the error: the form has to keep the fund password, and it
    // has to accept the code with a space in it.
    await button(page, '申请').click()
    await read(page, '设置谷歌验证成功')
    await expect(page.getByText('每次登录都需要验证谷歌身份 [开启]')).toBeVisible()
    await expect(page.getByText('每次转点都需要验证谷歌身份')).toBeHidden()
    await button(page, '返回').click()

    await page.goto('main.html#/Login')
    await logIn(page, platform, 'playerone')
    await page.getByPlaceholder('谷歌6位动态密码').fill(CODE)
    await button(page, '校验登录').click()
    await expectHome(page)
  })

  test('lets go of an authenticator for its code', async ({ page, platform }) => {
    await expect(score(page)).toHaveText('20')
    await platform.changeAccount('playerone', { googleCode: CODE })
    // Only the part after the # changes, so the app is not loaded afresh. The score rises from 20
    // to 40 only if the security page asks for it again when it is reopened.
    await page.goto('main.html#/MyAccountCenter')
    await page.getByText('账户安全').click()
    await expect(score(page)).toHaveText('40')
    await button(page, /谷歌身分验证/).click()
    await button(page, '解除谷歌验证').click()
    await page.getByPlaceholder('输入谷歌验证码').fill('111111')
    // The button that opened the form and the one that submits it have the same name.
    await button(page, '解除谷歌验证').click()
    await read(page, '谷歌验证码错误')
    const code = page.getByPlaceholder('输入谷歌验证码')
    // Going back closes the form but not the page. Opened again, the form must have forgotten the
    // wrong code.
    await page.goBack()
    await expect(code).toBeHidden()
    await button(page, '解除谷歌验证').click()
    await expect(code).toHaveValue('')
    await code.fill(CODE)
    await button(page, '解除谷歌验证').click()
    await read(page, '移除谷歌验证成功')
    await expect(score(page)).toHaveText('20')
  })

  test('binds an e-mail address by the code that was sent there', async ({ page }) => {
    await button(page, /邮箱身份验证/).click()
    const address = page.getByLabel('请输入要绑定的邮箱位置')
    await address.fill('stra@example.com')
    await button(page, '申请').click()
    await read(page, '请先取得验证码')
    await button(page, '发送邮箱验证码').click()
    await read(page, '请至邮箱收取验证码')
    // he notices that he has mistyped it
    await button(page, '修改').click()
    await address.fill('star@example.com')
    // A code was sent, but to the mistyped address. Changing the address must void it, so the form
    // demands a new one.
    await button(page, '申请').click()
    await read(page, '请先取得验证码')
    await button(page, '发送邮箱验证码').click()
    await read(page, '请至邮箱收取验证码')
    await button(page, '返回').click()
    // After leaving and coming back, the code can be entered without another being sent. The
    // address isn't typed again either, yet the message below must name the corrected one.
    await button(page, /邮箱身份验证/).click()
    await page.getByPlaceholder('邮箱验证码').fill('1')
    await button(page, '申请').click()
    await expect(page.getByRole('alert')).toHaveText('验证码错误')
    await page.getByPlaceholder('邮箱验证码').fill(CODE)
    await button(page, '申请').click()
    await read(page, '信箱:star@example.com 设定成功')
    await button(page, '解除邮箱绑定').click()
    // Unbinding requires an authenticator, which this account lacks, so the test ends with the
    // address still bound.
    await read(page, '您未绑定谷歌验证')
  })

  test('sets a question, and a bet password that can be switched off', async ({ page, platform }) => {
    await button(page, /异地登录验证/).click()
    await button(page, '确定绑定').click()
    await expect(page.getByRole('alert')).toHaveText(['请选择保密问题', '请输入保密答案'])
    await page.getByLabel('新保密问题').selectOption('您最喜欢的颜色是？')
    await page.getByLabel('新保密答案').fill('蓝色')
    await button(page, '确定绑定').click()
    await read(page, '安全问题设置成功')
    // After a 500 nobody can tell whether the change took place, so the page has to say just that
    // and then show the actual state, which is still on.
    await platform.disturb('/api/AccountCenter/ChangeCheckIP', { status: 500 })
    await button(page, '已关闭').click()
    await expect(dialog(page).last()).toContainText('结果未知，请先查看目前状态')
    await button(page, '确认').click()
    await expect(button(page, '已开启')).toHaveAttribute('aria-pressed', 'true')
    await button(page, '返回').click()

    await button(page, /设置投注密码/).click()
    await page.getByLabel('资金密码').fill(FUND_PASSWORD)
    // Without `exact` this label would also match 确认新投注密码, which contains it, and Playwright
    // refuses to fill two fields at once.
    await page.getByLabel('新投注密码', { exact: true }).fill('bet12345')
    await page.getByLabel('确认新投注密码').fill('bet12345')
    await button(page, '确定').click()
    await read(page, '投注密码设置成功')
    await expect(page.getByRole('heading', { name: '修改投注密码' })).toBeVisible()
    await page.getByLabel('投注密码', { exact: true }).fill('wrong')
    await button(page, '已关闭').click()
    await expect(page.getByRole('alert')).toHaveText('投注密码错误')
    await page.getByLabel('投注密码', { exact: true }).fill('bet12345')
    // Unlike the 500 above, a 400 is a clear refusal, and the page asks to try again. Nothing
    // lifts the disturbance before the next click, so the test counts on it being spent after one
    // request.
    await platform.disturb('/api/AccountCenter/ChangeBetPwdEnable', { status: 400, body: { '': ['暂停'] } })
    await button(page, '已关闭').click()
    await read(page, '提交失败请重新尝试')
    await button(page, '已关闭').click()
    await expect(page.getByText('目前状态 已关闭')).toBeVisible()
    await button(page, '返回').click()
    await expect(button(page, /设置投注密码/)).toContainText('已关闭')
    await expect(score(page)).toHaveText('60')

    await page.goto('main.html#/Login')
    await logIn(page, platform, 'playerone')
    // The login asks the question because its check stayed on when switching it off failed above.
    await expect(page.getByText('您最喜欢的颜色是？')).toBeVisible()
  })
})

test('what needs a card or a fund password leads to it', async ({ page, signIn }) => {
  await signIn('nofundpwd')
  await page.goto('main.html#/AccountSecurity')
  await button(page, /谷歌身分验证/).click()
  await read(page, '请先绑定银行卡')
  await expect(page).toHaveURL(/#\/BankCard$/)
  // The message led to the card page as a new step in the history, so going back returns to the
  // security page for the second case.
  await page.goBack()
  await button(page, /设置投注密码/).click()
  await read(page, '请先绑定资金密码')
  await expect(page).toHaveURL(/#\/AccountPassword$/)
})

test.describe('the password page', () => {
  test('changes the login password, which ends the login before any request can fail', async ({
    page,
    platform,
    signIn,
  }) => {
    await runInPhoneShell(page)
    await signIn('playerone')
    const kept = JSON.stringify({ loginId: 'playerone', password: PASSWORD })
    // `localStorage` belongs to the app's origin, so this needs a page of the app open already,
    // which `signIn` has to provide. The value is passed as an argument because the function runs
    // in the browser and can't see the variables of the test.
    await page.evaluate((kept) => localStorage.setItem('protected login', kept), kept)
    await page.goto('main.html#/AccountPassword')
    await button(page, '修改登录密码').click()
    await page.getByLabel('原登陆密码').fill('wrong')
    await page.getByLabel('新登陆密码').fill('Brandnew2025')
    await page.getByLabel('确认新密码').fill('Brandnew2025')
    await button(page, '确定修改').click()
    await expect(page.getByRole('alert')).toHaveText('原密码错误')
    await page.getByLabel('原登陆密码').fill(PASSWORD)
    await button(page, '确定修改').click()
    await expect(dialog(page)).toContainText('已成功更变密码，自动注销所有连线，请重新使用新密码登录！')
    // Checked while the message is still open: the token must be gone before the user confirms
    // anything.
    expect(await page.evaluate(() => localStorage.getItem('ACCESS_TOKEN'))).toBeNull()
    await button(page, /^确认\(/).click()
    await expect(page).toHaveURL(/#\/Login$/)
    await passGreeting(page, platform, 'playerone')
    // typed after whatever the field holds
    await page.getByPlaceholder('请输入您的密码').pressSequentially('Brandnew2025')
    // If the old login kept in the storage still filled the field, the new password would be
    // appended to the old one and this login would fail.
    await button(page, wholeLogin).click()
    await expectHome(page)
  })

  test('sets a pattern that opens the login', async ({ page, platform, signIn }) => {
    await signIn('playerone')
    await page.goto('main.html#/AccountPassword')
    await button(page, '设置手势密码').click()
    await button(page, '设置手势密码').click()
    // These characters have a meaning in a URL, yet the answer must be the usual one for a wrong
    // password.
    await page.getByLabel('登陆密码').fill('%2F?#/')
    await button(page, '下一步').click()
    await expect(page.getByRole('alert')).toHaveText('密码错误')
    await page.getByLabel('登陆密码').fill(PASSWORD)
    await button(page, '下一步').click()

    const { draw } = await patternBoard(page)
    // Five points are one short of the minimum. The six drawn next are accepted as the first
    // drawing.
    await draw(1, 4, 7, 8, 9)
    await expect(page.getByText('请连接至少6个点')).toBeVisible()
    await draw(1, 4, 7, 8, 9, 6)
    await expect(page.getByText('请再次绘制图案进行确认')).toBeVisible()
    // The same six points in reverse don't count as the same pattern. The first drawing is still
    // remembered afterwards, as repeating it just once completes the setting.
    await draw(6, 9, 8, 7, 4, 1)
    await expect(page.getByText('与第一次绘制图案不同，请重新绘制')).toBeVisible()
    await draw(1, 4, 7, 8, 9, 6)
    await read(page, '您已成功设置手势密码！')
    await button(page, '已开启').click()
    await expect(button(page, '已开启')).toHaveAttribute('aria-pressed', 'true')

    // now that a pattern exists, changing it requires the authenticator
    await button(page, '设置手势密码').click()
    await read(page, '您已成功设置手势密码！')
    await button(page, '修改手势密码').click()
    await read(page, '未绑定资金密码及谷哥验证，无法重置手势密码。')
    await button(page, '返回').click()

    await page.goto('main.html#/Login')
    await button(page, '手势密码登录').click()
    await passGreeting(page, platform, 'playerone', '下一步')
    // The login page has a board of its own, so the helper must look it up again instead of using
    // the earlier `draw`.
    const lock = await patternBoard(page)
    await lock.draw(1, 4, 7, 8, 9, 6)
    await expectHome(page)
  })

  test('asks for the authenticator where that guards the fund password', async ({
    page,
    platform,
    signIn,
  }) => {
    await signIn('googlecode')
    // Set before the page opens, so that the form asks for the authenticator's code. The old fund
    // password is never typed in this test.
    await platform.changeAccount('googlecode', { googleItems: GoogleAuthenticatorItem.ChangeDrawPassword })
    await page.goto('main.html#/AccountPassword')
    await button(page, '修改资金密码').click()
    await page.getByLabel('谷歌验证码').fill('111111')
    await page.getByLabel('新资金密码', { exact: true }).fill('Newmoney2025')
    await page.getByLabel('确认新密码').fill('Newmoney2025')
    await button(page, '确定修改').click()
    await expect(page.getByRole('alert')).toHaveText('谷歌验证码错误')
    await page.getByLabel('谷歌验证码').fill(CODE)
    await button(page, '确定修改').click()
    await read(page, '资金密码修改成功！')
    await expect(page.getByLabel('谷歌验证码')).toHaveValue('')
  })
})

test('a double tap on a link opens nothing on the page behind it', async ({ page, signIn }) => {
  await signIn('playerone')
  // Visiting the card page beforehand loads its code, so that it can appear quickly enough for the
  // second tap to land on it.
  await page.goto('main.html#/BankCard')
  await expect(page.getByText('继续绑定银行卡')).toBeVisible()
  await page.goto('main.html#/MyAccountCenter')
  await doubleTap(page.getByRole('link', { name: '银行卡管理' }))
  // The address is right as soon as the first tap works. The wait gives the second tap time to
  // lead elsewhere, which the check would otherwise miss.
  await page.waitForTimeout(700)
  await expect(page).toHaveURL(/\/BankCard$/)
})

test('WeChat is bound by who knows the account, and unbound again', async ({ page, platform, signIn }) => {
  await signIn('playerone')
  await page.goto('main.html#/WeChatBinding')
  await page.getByLabel('银行卡姓名').fill('陈星')
  await page.getByLabel('资金密码').fill(FUND_PASSWORD)
  await button(page, '确定').click()
  await expect(page.getByRole('alert')).toHaveText('错误银行卡姓名')
  await page.getByLabel('银行卡姓名').fill('陈星河')
  await button(page, '确定').click()
  await expect(page.getByText('未绑定')).toBeVisible()
  await expect(page.getByRole('img', { name: '二维码' })).toBeVisible()
  // Stands in for the scan of the QR code. The page learns of it only when the code is refreshed.
  await platform.changeAccount('playerone', { hasWeChat: true })
  await button(page, '点击刷新二维码').click()
  await expect(page.getByText('已绑定')).toBeVisible()

  await button(page, '解除微信绑定').click()
  await page.getByPlaceholder('请输入资金密码').fill('wrong')
  await button(page, '取消').click()
  await button(page, '解除微信绑定').click()
  // Cancelling must discard the typed password and not offer it again when the form is reopened.
  await expect(page.getByPlaceholder('请输入资金密码')).toHaveValue('')
  await page.getByPlaceholder('请输入资金密码').fill(FUND_PASSWORD)
  await button(page, '确认').click()
  await read(page, '微信绑定解除!!')
  await expect(page.getByText('未绑定')).toBeVisible()
})
