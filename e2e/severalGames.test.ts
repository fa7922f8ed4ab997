/*
 * Bets on several lotteries at once, from the list of runs and from the page by country. Both
 * tests collect picks in the footer and send them in one request, which the platform answers for
 * each game. They check that accepted bets are charged and cleared while refused ones keep their
 * picks, and that a new draw drops picks made for the closed issue.
 */
import { expect, test } from './client'
import { dialog, foot } from './places'
import { tapWhenIdle } from './taps'

const XJSSC = 1
const CAKENO = 32
const KRSSC = 165

test('a run can be bet on and against until its issue closes', async ({ page, platform, signIn }) => {
  // The third place reads 1, 7, 8, 5: one small number and then three big ones, which gives the
  // run of 3 expected below.
  for (const drawn of ['1,9,1,2,3', '8,2,7,1,6', '1,7,8,9,4', '9,3,5,0,7']) await platform.draw(XJSSC, drawn)
  await platform.moveClock(60_000)
  await signIn('playerone')
  await page.goto('main.html#/ComboBet')
  const run = page.locator('.k-run').filter({ hasText: '新疆时时彩' }).filter({ hasText: '百位 - 大' })
  await expect(run).toContainText('3期')
  for (const side of ['大', '小']) await run.getByRole('button', { name: side }).tap()
  await page.getByLabel('每注金额').fill('5')
  await expect(foot(page)).toContainText('已选2 注，共10 元')

  // The errors are keyed by the game's number, and the dialog must turn that into its name.
  const refusal = { Success: false, ErrorMessage: { [XJSSC]: '玩法维护中' } }
  await platform.disturb('/api/Bet/MultiConfirm', { status: 200, body: refusal })
  await page.getByRole('button', { name: '马上投注' }).tap()
  await expect(dialog(page)).toContainText('新疆时时彩:')
  await dialog(page).getByRole('button').tap()
  // A refusal costs the player nothing, not even his picks, so the same bet can be sent again.
  await expect(foot(page)).toContainText('已选2 注，共10 元')

  const sent = page.waitForRequest('**/api/Bet/MultiConfirm')
  await tapWhenIdle(page.getByRole('button', { name: '马上投注' }))
  expect((await sent).postDataJSON()).toMatchObject([
    {
      LotteryGameID: XJSSC,
      Bets: [
        { BetTypeCode: 267, Number: ',,大,,', Unit: 1, Multiple: 5 },
        { BetTypeCode: 267, Number: ',,小,,', Unit: 1, Multiple: 5 },
      ],
    },
  ])
  await expect(dialog(page)).toContainText('投注成功')
  // Two bets of 5 are taken from 1000, once, although the button was tapped twice.
  await expect(foot(page)).toContainText('¥990')
  await dialog(page).getByRole('button').tap()

  await run.getByRole('button', { name: '小' }).tap()
  // The draw closes the issue the new pick was meant for, so the page has to drop it and say so.
  await platform.draw(XJSSC, '1,1,9,1,1')
  await expect(dialog(page)).toContainText('所选号码已取消')
  await expect(foot(page)).toContainText('已选0 注')
})

test('one bet goes out on several lotteries, and one that is refused keeps its picks', async ({
  page,
  platform,
  signIn,
}) => {
  await platform.setMinute(0, 5)
  await signIn('playerone')
  await page.goto('main.html#/MultiBet/Country')
  await page.getByRole('button', { name: '选择国家' }).tap()
  await page.getByRole('button', { name: '韩国1.5分彩' }).tap()
  await page.getByRole('button', { name: '选择国家' }).tap()

  const game = (name: string) => page.getByRole('article').filter({ hasText: name })
  for (const name of ['加拿大时时彩', '韩国1.5分彩']) {
    await game(name)
      .getByRole('button', { name: `${name}投注` })
      .tap()
    await game(name).getByRole('button', { name: '总和玩法' }).tap()
    await game(name).getByRole('button', { name: '双 1.94' }).tap()
  }
  await page.getByLabel('每注金额').fill('10')
  await expect(foot(page)).toContainText('已选2 注，共20 元')

  // The play is switched off only after it was picked, so the page still sends both bets and the
  // refusal comes from the platform for one game.
  await platform.switchPlay(KRSSC, 146, false)
  const sent = page.waitForRequest('**/api/Bet/MultiConfirm')
  await page.getByRole('button', { name: '马上投注' }).tap()
  expect((await sent).postDataJSON()).toMatchObject([
    { LotteryGameID: CAKENO, Bets: [{ BetTypeCode: 146, Number: '总和双', Unit: 1, Multiple: 10 }] },
    { LotteryGameID: KRSSC, Bets: [{ Number: '总和双' }] },
  ])
  await expect(dialog(page)).toContainText('加拿大时时彩:投注成功')
  await expect(dialog(page)).toContainText('韩国1.5分彩:')
  await dialog(page).getByRole('button').tap()
  // The accepted bet leaves the slip and the refused one stays, so only 10 of the 20 are charged.
  await expect(foot(page)).toContainText('已选1 注，共10 元')
  await expect(foot(page)).toContainText('¥990')

  await page.getByRole('button', { name: '记录' }).tap()
  await expect(page.getByRole('heading', { name: '韩国1.5分彩' })).toBeHidden()
  await expect(page.locator('main')).toContainText('加拿大时时彩')
  await page.goBack()
  // Returning from the records must restore the opened play as well as the pick.
  await expect(game('韩国1.5分彩').getByRole('button', { name: '双 1.94' })).toBeVisible()
  await expect(foot(page)).toContainText('已选1 注，共10 元')
})
