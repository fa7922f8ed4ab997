/*
 * Renders the award list against a stubbed `fetch` and checks which plays it shows, at which
 * prices, and that an outdated answer changes nothing. Replies wait in one map by path, so a test
 * files its answers before it mounts the list. The rows are then read back as plain text.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { h, shallowRef } from 'vue'
import { LottoCategory } from '@/core/constants'
import { mount } from '@/testing/mount'
import type { BetTypeInfos } from '../model/types'
import { betTypeDataHappy8 } from '../tables/happy8'
import { betTypeDataLucky28 } from '../tables/lucky28'
import { betTypeDataQiXingCai } from '../tables/qiXingCai'
import { everythingOpen } from '../testing'
import AwardList from './AwardList.vue'

/**
 * The map isn't emptied between tests, so every test must set the paths that it relies on.
 */
const replies = new Map<string, Promise<Response>>()

// A path without a reply gives undefined here and not a promise.
beforeEach(() => vi.stubGlobal('fetch', (url: string) => replies.get(url)))
afterEach(() => vi.unstubAllGlobals())

const game = (ID: number, Name = '') => ({ ID, Name, MaxPrizePerIssue: 400000, MaxPrizePerDanTiao: 30000 })

function answer(category: LottoCategory, Infos: BetTypeInfos) {
  const body = { CategoryId: category, FloorOdds: 1800, UserReturnPoint: 8, Infos }
  return new Response(JSON.stringify(body))
}

/**
 * Runs of white space shrink to one blank, so the layout of the template doesn't matter to the
 * expected texts.
 */
const lines = (element: Element) =>
  Array.from(element.querySelectorAll('tbody tr'), (row) => row.textContent?.replace(/\s+/g, ' ').trim())

async function show(category: LottoCategory, infos: BetTypeInfos) {
  // A new Response for every call, as the body of a Response can be read only once.
  replies.set('/api/LotteryGame/AwardInfoDetail/1', Promise.resolve(answer(category, infos)))
  const { element, unmount } = mount(AwardList, { game: game(1, 'A') })
  // loads the tables of plays, which takes a while on a busy machine
  await vi.waitFor(() => expect(lines(element)).not.toEqual([]), 10_000)
  const shown = lines(element)
  unmount()
  return shown
}

it('lists the open plays with the awards that the server names', async () => {
  const infos: BetTypeInfos = {
    6100: {
      Name: '上下盘',
      State: true,
      Awards: { 6100: { Name: '上盘' }, 6102: { Name: '和', FixedPrize: 1 } },
    },
    6090: { Name: '任选1', State: true, Awards: {} },
    6091: { Name: '任选2', State: false, Awards: { 6091: { Name: '任选2' } } },
  }
  // The closed play 6091 is missing, 6090 has a row though it has no awards, and the award with a
  // fixed prize of 1 shows that the stake is returned.
  expect(await show(LottoCategory.Happy8, infos)).toEqual(['A上盘上下盘4.924', '和返回投注金额', 'A任选1'])
})

it.each([
  [LottoCategory.Lucky28, betTypeDataLucky28, 'LUCKY28NumberMatch0', '980'],
  [LottoCategory.QiXingCai, betTypeDataQiXingCai, 'NumberPositionMatchForR4Star', '19600'],
])('prices PC28 games at 1 yuan and all others at 2', async (category, table, award, prize) => {
  const [first] = await show(category, everythingOpen(table))
  // The `\D` before the prize keeps 4980 from passing for 980, and the one after the award keeps a
  // longer number from passing for its last digit.
  expect(first).toMatch(new RegExp(`^A${award}\\D.*\\D${prize}$`))
})

it('drops the answer for a game that the player has left', async () => {
  // Replaced at once, because a promise runs its executor immediately. The empty function only
  // satisfies the compiler until then.
  let answerLate = (_late: Response) => {}
  const late = new Promise<Response>((resolve) => {
    answerLate = resolve
  })
  replies.set('/api/LotteryGame/AwardInfoDetail/1', late)
  const happy8 = answer(LottoCategory.Happy8, everythingOpen(betTypeDataHappy8))
  replies.set('/api/LotteryGame/AwardInfoDetail/2', Promise.resolve(happy8))

  const chosen = shallowRef(game(1))
  const page = mount({ render: () => h(AwardList, { game: chosen.value }) })
  // The first game's reply is still pending here, so the second game's rows come first.
  chosen.value = game(2)
  await vi.waitFor(() => expect(lines(page.element)).not.toEqual([]))
  const shown = lines(page.element)
  answerLate(answer(LottoCategory.QiXingCai, everythingOpen(betTypeDataQiXingCai)))
  // Nothing signals that an answer was dropped. Without this pause the comparison would run before
  // the late answer could do any harm, and would prove nothing.
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(lines(page.element)).toEqual(shown)
  page.unmount()
})
