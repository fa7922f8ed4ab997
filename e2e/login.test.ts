/*
 * Goes through the ways into the site: password, authenticator code, security question, drawn
 * pattern, WeChat and registration, along with what happens when a step fails. Most tests pass the
 * name, captcha and greeting with the shared steps and differ in what follows. The account name
 * decides which extra step comes, so each name belongs to its scenario. Success mostly means
 * reaching the home page, and some tests go on to check the browser history or a second tab.
 */
import { expect, test } from './client'
import { button, CODE, expectHome, logIn, PASSWORD, passGreeting, typeCaptcha, wholeLogin } from './logIn'
import { patternBoard } from './patternBoard'

test('a player logs in from the line page, after a wrong password', async ({ page, platform }) => {
  await page.goto('')
  await button(page, '进入').first().click()
  await page.getByPlaceholder('请输入用户名').fill('playerone')
  await typeCaptcha(page, platform)
  await button(page, '登录').click()
  await expect(page.getByText('星光灿烂')).toBeVisible()
  await button(page, '相符').click()

  await page.getByPlaceholder('请输入您的密码').fill('wrong')
  await button(page, wholeLogin).click()
  const warning = page.getByRole('dialog', { name: '提示信息' })
  await expect(warning).toContainText('账号或密码错误,请重新输入!')
  // The button counts down, as in '确认( 5 )'. The dialog is not clicked, because it has to close by
  // itself.
  await expect(button(warning, /^确认\( \d \)$/)).toBeVisible()
  await expect(warning).toBeHidden()

  await page.getByPlaceholder('请输入您的密码').fill(PASSWORD)
  // Enter has to submit like the button does.
  await page.getByPlaceholder('请输入您的密码').press('Enter')
  await expectHome(page)

  await button(page.getByRole('dialog', { name: '星澜公告' }), '关闭').click()
  // going back skips the login page, which would log out, and the lines
  await page.goBack()
  await expect(page).toHaveURL('about:blank')
})

test('a step back to the login page does not end the login that began after a question to the service', async ({
  page,
  platform,
}) => {
  await page.goto('main.html#/Login')
  // The detour leaves an additional login page in the history, which the step back at the end
  // could land on.
  await button(page, '在线客服').click()
  await button(page, '返回登录页').click()
  await logIn(page, platform, 'playerone')
  await expectHome(page)
  await button(page.getByRole('dialog', { name: '星澜公告' }), '关闭').click()
  await page.goBack()
  await expectHome(page)
})

test('a tab whose login has lapsed goes on with the one that has begun in another tab', async ({
  page,
  context,
  platform,
}) => {
  await page.goto('main.html#/BetRecord')
  await expect(page).toHaveURL(/Timeout$/)
  // A page of the same context shares its storage with the first one, so the login made here is
  // known there.
  const other = await context.newPage()
  await other.goto('main.html#/Login')
  await logIn(other, platform, 'playerone')
  await expectHome(other)
  // The button is named after the login page, but must lead straight home because a login exists
  // by now.
  await button(page, '返回登录页').click()
  await expectHome(page)
})

test.describe('on the login page', () => {
  test.beforeEach(async ({ page }) => {
    await page.goto('main.html#/Login')
  })

  test('a name is known that a Chinese keyboard of an iPhone has left in syllables', async ({
    page,
    platform,
  }) => {
    // The narrow spaces U+2006 have to be taken out, so that this logs in as 'playerone'.
    await logIn(page, platform, 'play\u2006er\u2006one')
    await expectHome(page)
  })

  test('an authenticator code is asked for', async ({ page, platform }) => {
    await logIn(page, platform, 'googlecode')
    await page.getByPlaceholder('谷歌6位动态密码').fill(CODE)
    await button(page, '校验登录').click()
    await expectHome(page)
  })

  test('the first security question is asked', async ({ page, platform }) => {
    await logIn(page, platform, 'questions')
    await expect(page.getByText('您的小学叫什么名字？')).toBeVisible()
    await page.getByPlaceholder('请输入密保答案').fill('星澜小学')
    await button(page, '校验登录').click()
    await expectHome(page)
  })

  test('an account without a greeting sets its first one', async ({ page, platform }) => {
    await logIn(page, platform, 'nogreeting')
    await button(page, '确认').click()
    await expect(page.getByRole('alert')).toHaveText('请输入新问候语')
    await page.getByPlaceholder('请输入新问候语').fill('好运常在')
    await button(page, '确认').click()
    await expectHome(page)
  })

  test('a player whose greeting can not be set gets in all the same', async ({ page, platform }) => {
    await logIn(page, platform, 'nogreeting')
    // Set after the password step, in time for the only request that should fail. The greeting is
    // optional, so its failure is reported but doesn't keep the player out.
    await platform.disturb('/api/AccountCenter/ChangeGreetings', { status: 500 })
    await page.getByPlaceholder('请输入新问候语').fill('好运常在')
    await button(page, '确认').click()
    await expect(page.getByRole('dialog')).toContainText('提交失败请重新尝试')
    await button(page, /^确认\(/).click()
    await expectHome(page)
  })

  test('a default password is changed before the login', async ({ page, platform }) => {
    await logIn(page, platform, 'defaultpwd', 'a123456')
    await button(page, /^确认/).click()

    // Picked by its text, as other dialogs come before and after it.
    const dialog = page.getByRole('dialog').filter({ hasText: '修改登录密码' })
    // Five characters, below the minimum of ten.
    await dialog.getByPlaceholder('请输入新的登录密码').fill('short')
    await expect(dialog.getByRole('alert')).toContainText('请输入10~30位长度密码')
    await dialog.getByPlaceholder('请输入新的登录密码').fill('Brandnew2025')
    await dialog.getByPlaceholder('确认登录密码').fill('Brandnew2025')
    await button(dialog, '确定').click()
    await expect(page.getByText('您已成功重置密码！')).toBeVisible()
    await button(page, /^确认\(/).click()

    // The player is back at the password step, so name, captcha and greeting are not asked for
    // again.
    await page.getByPlaceholder('请输入您的密码').fill('Brandnew2025')
    await button(page, wholeLogin).click()
    await expectHome(page)
  })

  test('a forgotten password is reset by an authenticator code', async ({ page, platform }) => {
    await passGreeting(page, platform, 'googlecode')
    await button(page, '忘记密码？').click()
    const dialog = page.getByRole('dialog')
    await dialog.getByPlaceholder('请输入用户名').fill('googlecode')
    // The dialog has a captcha of its own, so the search is limited to it.
    await typeCaptcha(dialog, platform)
    await button(dialog, '确定').click()

    await dialog.getByPlaceholder('谷歌6位动态密码').fill(CODE)
    await dialog.getByPlaceholder('重置密码').fill('Brandnew2025')
    await dialog.getByPlaceholder('确认密码').fill('Brandnew2025')
    await button(dialog, '确定').click()
    await expect(dialog).toContainText('您已成功重置密码！')
    await button(dialog, /^确认/).click()

    // After this reset the login starts again from the name. The new password is accepted once the
    // page asks for the authenticator code.
    await logIn(page, platform, 'googlecode', 'Brandnew2025')
    await expect(page.getByPlaceholder('谷歌6位动态密码')).toBeVisible()
  })

  test('a pattern is drawn by mouse and by finger', async ({ page, platform }) => {
    await button(page, '手势密码登录').click()
    await passGreeting(page, platform, 'patternone', '下一步')
    const { board, middleOf } = await patternBoard(page)
    const colourBetween1And2 = () =>
      board.evaluate((canvas: HTMLCanvasElement) => {
        // Reads one pixel on the line between the first two points, 5/14 across and 3/14 down:
        // 100, 60 on a canvas of 280 by 280.
        const pixel = canvas
          .getContext('2d')
          ?.getImageData(canvas.width * (5 / 14), canvas.height * (3 / 14), 1, 1)
        return pixel?.data.join()
      })

    const [first, second] = [middleOf(1), middleOf(2)]
    await page.mouse.move(first.x, first.y)
    await page.mouse.down()
    await page.mouse.move(second.x, second.y)
    // White at 204 / 255 = 0.8 opacity while the line is being drawn. It is read before the button
    // is let go, since that submits the pattern.
    expect(await colourBetween1And2()).toBe('255,255,255,204')
    await page.mouse.up()
    await expect(page.getByRole('dialog')).toContainText('手势登入密码错误')
    // Red marks the refused pattern. The colour is polled because it may be drawn a moment after
    // the dialog appears.
    await expect.poll(colourBetween1And2).toBe('255,0,0,255')
    await button(page, /^确认/).click()
    // Fully transparent again, so the board is cleared for the next try.
    await expect.poll(colourBetween1And2).toBe('0,0,0,0')

    // Playwright's own touchscreen can only tap, so the drag is sent through the DevTools
    // protocol, which needs Chromium.
    const finger = await page.context().newCDPSession(page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints })
    await touch('touchStart', [first])
    // With the start this draws 1, 4, 7, 8, 9: down the left side and along the bottom.
    for (const point of [4, 7, 8, 9]) await touch('touchMove', [middleOf(point)])
    // The protocol wants an empty list of points when the last finger is lifted.
    await touch('touchEnd', [])
    await expectHome(page)
  })
})

test('a visitor registers by the invitation that was opened last', async ({ page, platform }) => {
  await page.goto('main.html#/Register/PHONE')
  await expect(page.getByPlaceholder('请输入手机号码')).toBeVisible()
  // Only the part after the # changes, so the page is not loaded anew and has to replace the form
  // of the first invitation itself.
  await page.goto('main.html#/Register/XINGLAN')
  await expect(page.getByPlaceholder('请输入手机号码')).toBeHidden()
  // Long enough with ten characters, but it begins with a digit.
  await page.getByPlaceholder('请输入用户名').fill('1newplayer')
  await expect(page.getByRole('alert')).toHaveText(
    '开头需英文字母，长度6~16之间只能包含英文(不分大小写)、数字',
  )
  await page.getByPlaceholder('请输入用户名').fill('newplayer1')
  await page.getByPlaceholder('请设定密码').fill(PASSWORD)
  await page.getByPlaceholder('请再次确认密码').fill(PASSWORD)
  await typeCaptcha(page, platform)
  await button(page, '提交注册').click()
  await expect(page.getByText('注册成功!!')).toBeVisible()
  await button(page, /^确认/).click()
  await expect(page.getByText('线路1')).toBeVisible()

  await button(page, '进入').first().click()
  await logIn(page, platform, 'newplayer1')
  // A new account has no greeting yet, so it is asked for one as its first login completes.
  await expect(page.getByPlaceholder('请输入新问候语')).toBeVisible()
})

test('a visitor who opens an invitation for WeChat elsewhere is told so, and can log in', async ({
  page,
}) => {
  await page.goto('main.html#/WeChatRegister/XINGLAN')
  await expect(page.getByRole('dialog')).toContainText('请使用微信装置开启注册!')
  await button(page, /^确认/).click()
  await expect(page.getByText('线路1')).toBeVisible()
})

test('a crafted invitation reaches no other route of the server', async ({ page }) => {
  const sent: string[] = []
  // Listens before the page opens, so that no early request is missed.
  page.on('request', (request) => sent.push(request.url()))
  // Decoded, the code reads '../../Wallet/GetWalletAmount', which would lead to another route if
  // it were put into a path as it is.
  await page.goto('main.html#/Register/..%2F..%2FWallet%2FGetWalletAmount')
  await expect(page.getByText('注册链接已失效')).toBeVisible()
  // The code must be refused before anything is sent, so not even the usual request for an
  // invitation may appear.
  expect(sent.filter((url) => /Register\/Init|Wallet/.test(url))).toEqual([])
})

test('the demo button opens web pages only', async ({ page, platform }) => {
  const answered = () => page.waitForResponse('**/api/LotteryGame/Data')
  // Waiting starts together with the navigation; begun afterwards it could miss the answer.
  await Promise.all([answered(), page.goto('main.html#/Login')])
  await expect(page.getByText('试玩一下')).toHaveAttribute('target', '_blank')

  // Clears what the first visit has stored, so that its link can't stand in for the new answer.
  await page.evaluate(() => localStorage.clear())
  await platform.disturb('/api/Register/GetDemoLink', { status: 200, body: 'javascript:alert(1)' })
  await Promise.all([answered(), page.reload()])
  // Shows that the page has been drawn. Without this the next check would pass on an empty page.
  await expect(page.getByText('在线客服')).toBeVisible()
  await expect(page.getByText('试玩一下')).toBeHidden()
})

test.describe('in WeChat', () => {
  test.use({
    userAgent: 'Mozilla/5.0 (Linux; Android 10) Chrome/120 Mobile Safari/537.36 MicroMessenger/8.0',
  })

  test('a player who has no login gets in by WeChat', async ({ page }) => {
    await page.goto('main.html#/DrawLobby')
    await expectHome(page)
  })

  test('an invitation opens a new account', async ({ page }) => {
    await page.goto('main.html#/WeChatRegister/XINGLAN')
    await page.getByPlaceholder('请输入用户名').fill('newplayer1')
    await page.getByPlaceholder('10~30位，含英文大小写字母及数字').fill(PASSWORD)
    await page.getByPlaceholder('请再次确认密码').fill(PASSWORD)
    await button(page, '确认绑定').click()
    // This address is the one on which the home page welcomes newcomers from WeChat.
    await expect(page).toHaveURL(/#\/\?wechat=defaultPwd$/)
  })
})
