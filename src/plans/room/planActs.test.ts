/*
 * Checks, on one sample plan in the server's format, what a follower pays for and what a forwarded
 * chat message holds.
 */
import { expect, it } from 'vitest'
import { betPlanFormat } from '@/follow/betPlan'
import { toContent, toFollowedBet } from './planActs'

const run = (Start: string, State: string) => ({ Start, End: '9', IssueCount: 3, Last: '7', State })

/**
 * The history is given oldest first. `toContent` keeps the order it gets, so the newest run comes
 * first thanks to `betPlanFormat`.
 */
const plan = betPlanFormat({
  LotteryGameID: 60,
  LotteryGameName: '时时彩',
  LoginId: 'king',
  PlanID: 4,
  PlanName: 'ZQ1234567',
  TextNumber: '',
  Number: '012,345,678',
  BetTypeCode: 20386,
  BetTypeName: '前中后三',
  Count: 27,
  Order: 0,
  IsExpired: false,
  Position: '1,2,3',
  History: [run('1', 'WIN'), run('4', 'NOPRIZE'), run('7', 'BET')],
})

it('a plan costs as much as all of its plays, and nobody knows what unknown ones cost', () => {
  // Three plays of 27 bets each make 81.
  expect(toFollowedBet(plan, 5)).toMatchObject({ count: 81, facts: { '注数:': 81 } })
  expect(toFollowedBet({ ...plan, betTypeCode: 20999 }, 5)).toBeUndefined()
})

it('its message has the newest run first, and the bets of one play', () => {
  // Comparing text also fixes the order of the keys. `cacheKey` is undefined, so JSON leaves it
  // out.
  expect(JSON.stringify(toContent(plan))).toBe(
    '{"gameName":"时时彩","lotteryGameID":60,"userName":"king","betTypeName":"前中后三","betTypeCode":20386,' +
      '"multiple":1,"count":27,"betNumber":"012,345,678","position":"1,2,3","planID":4,"planName":"ZQ1234567",' +
      '"history":["7-9-3-7-等待","4-9-3-7-挂","1-9-3-7-中"]}',
  )
})
