/*
 * Measures how long big lists hold up the page, and reports the longest frame for loading,
 * scrolling, jumping and sorting. The rows are made here by number and answered through routes, so
 * the figures don't depend on a server building them. Each test opens its page first and slows the
 * browser down afterwards, so the sign-in and the first load don't suffer. The tests themselves
 * expect no particular speed.
 */
import type { Page } from '@playwright/test'
import { test } from './client'
import { longestFrame, report, slowDown } from './speed'

/** The players of a big agent. */
const MEMBERS = 504
const RECORDS = 2000

const nameOf = (index: number) => `member${index}`

/** Answers in place of the platform, with rows made by their number. */
async function answer(page: Page, path: string, row: (index: number) => object) {
  await page.route(`**${path}`, (route) => {
    const { Start, Length } = route.request().postDataJSON()
    // The last page is cut to what is left: from 1990 with a length of 20 come 10 rows, and from
    // 2000 on none.
    const data = Array.from({ length: Math.min(Length, RECORDS - Start) }, (_, i) => row(Start + i))
    return route.fulfill({ json: { data, recordsTotal: RECORDS, shishicaiFloorOdds: 1800 } })
  })
}

/**
 * Every third bet wins: 0, 3 and 6 get 19.5, the others nothing.
 */
const bet = (ID: number) => ({
  ID,
  LotteryName: '重庆时时彩',
  CreateTime: '2024-06-10T14:22:31',
  Cost: 2,
  Prize: ID % 3 ? 0 : 19.5,
  StateStr: ID % 3 ? '未中奖' : '中奖',
})

const member = (index: number) => ({
  LoginID: nameOf(index),
  AgentLoginID: 'agentone',
  ShiShiCai: 7.5,
  AmountStr: '12.345',
  TeamAmountStr: '1234.567',
  DescendantCount: index % 5,
  CreateTime: '2024-06-10T14:22:31',
})

const scrollBy = (page: Page, height: number) => page.evaluate((top) => window.scrollBy(0, top), height)

/** Goes down until all rows have come. */
async function scrollDown(page: Page) {
  const rows = page.locator('.k-rec')
  // Ends only above 2000, so the page must have one '.k-rec' besides the data rows and keep the
  // rows in the document. Otherwise this runs until the test times out.
  while ((await rows.count()) <= RECORDS) {
    await page.evaluate(() => window.scrollTo(0, document.documentElement.scrollHeight))
    await page.waitForTimeout(100)
  }
}

for (const [title, route, path, row] of [
  ['bets', '/BetRecord', '/api/BetRecord/Search', bet],
  ['players', '/Player', '/api/Player/Search', member],
] as const) {
  test(title, async ({ page, signIn }) => {
    test.setTimeout(180_000)
    // The route has to be in place before the search asks for rows.
    await answer(page, path, row)
    await signIn('agentone')
    await page.goto(`main.html#${route}`)
    await slowDown(page)
    await page.waitForTimeout(1000)
    const search = page.getByRole('button', { name: '查询' }).first()
    report('the first rows hold the page for at most', await longestFrame(page, () => search.click()))
    report('the next ones', await longestFrame(page, () => scrollBy(page, 4000)))
    await scrollDown(page)
    const swipes = async () => {
      for (let i = 0; i < 20; i++) {
        // Ten steps up by 1500 and ten down by 900: 15000 up and 9000 back, over rows that have
        // already been shown.
        await scrollBy(page, i < 10 ? -1500 : 900)
        await page.waitForTimeout(100)
      }
    }
    report(`scrolling ${RECORDS} of them`, await longestFrame(page, swipes, 500))
    const jump = () => page.evaluate(() => window.scrollTo(0, 30_000))
    report('a jump', await longestFrame(page, jump, 1000))
  })
}

test('team report', async ({ page, signIn }) => {
  const figures = {
    Deposit: 0,
    Withdraw: 0,
    Bet: 0,
    Prize: 0,
    ReturnPoint: 0,
    Activity: 0,
    Other: 0,
    Bonus: 0,
  }
  // Number 0 is the agent, the others are directly below. Team earnings jump about, 98 for number
  // 14 but 5 for number 15, so sorting by them has work to do.
  const account = (index: number) => ({
    PlayerInfo: {
      LoginId: index ? nameOf(index) : 'agentone',
      AgentLoginId: index ? 'agentone' : '',
      TeamMemberCount: index % 5,
    },
    PersonalStatistics: { ...figures, Earn: index },
    TeamStatistics: { ...figures, Earn: (index * 7) % 100 },
  })
  // Unlike the lists above, all 504 members come in one answer, whatever the request asks for.
  await page.route('**/api/ZQTeamProfitReport/Search', (route) =>
    route.fulfill({
      json: { CurrentLoginId: 'agentone', Data: Array.from({ length: MEMBERS }, (_, i) => account(i)) },
    }),
  )
  await signIn('agentone')
  await page.goto('main.html#/TeamProfitReport')
  const search = page.getByRole('button', { name: '查询' })
  await search.waitFor()
  await page.waitForTimeout(1000)
  await slowDown(page)
  report('the members hold the page for at most', await longestFrame(page, () => search.click()))
  const order = page.getByRole('button', { name: 'TOP' })
  report('another order', await longestFrame(page, () => order.click()))
  report('the next ones', await longestFrame(page, () => scrollBy(page, 3000)))
})
