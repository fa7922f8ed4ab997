// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { servePlatform, signInTo } from './testing'

const SSC = 168
const platform = servePlatform()
let agent: Awaited<ReturnType<typeof signInTo>>
let player: typeof agent

// The clock is set to a fixed instant, so the issues on sale don't depend on when the tests run.
beforeEach(async () => {
  await platform.control.reset()
  await platform.control.setClock(Date.parse('2026-03-01T12:00:10Z'))
  agent = await signInTo(platform, 'agentone')
  player = await signInTo(platform, 'playerone')
})

const plan = {
  LotteryGameID: SSC,
  BetTypeCode: 20386,
  Number: '1,2,3',
  Position: '1,2,3',
  Count: 1,
  NumberOfIssues: 3,
}
const balance = async (send: typeof agent) => send('/api/Wallet/GetWalletAmount', {})

it('following a plan bets on all its plays, and pays the agent a share of the prize', async () => {
  expect(await agent('/api/ZQBetPlan/Submit', plan)).toBe(true)
  // Each play makes one bet from these numbers, so a Count of 2 doesn't match. The refusal comes
  // before the room is changed, which is why the same plan can be published right after it.
  expect(await agent('/api/BetPlan/Create', { ...plan, Count: 2 })).toMatchObject({ Success: false })
  expect(await agent('/api/BetPlan/Create', plan)).toMatchObject({ Success: true })
  const { PlanName, PlanID } = await agent('/api/ZQBetPlan/MyBetPlan', {})
  expect(PlanName).toMatch(/^ZQ\d{7}$/)

  // Three plays at 2 yuan each cost 6, which leaves 994 of 1000.
  const follow = { BetPlanID: PlanID, Multiple: 1, Unit: 2, Guid: 'once' }
  expect(await player('/api/BetPlan/FollowBet', follow)).toMatchObject({
    Success: true,
    WalletAmount: 994,
    Bets: [{ Cost: 2 }, { Cost: 2 }, { Cost: 2 }],
  })
  await platform.control.draw(SSC, '9,1,2,3,9')
  // The agent's 5 percent is 97 yuan, taken out of the player's prize: the player ends with 2837
  // and the agent with 1097.
  const prize = 1940
  expect(await balance(player)).toBe(994 + prize * 0.95)
  expect(await balance(agent)).toBe(1000 + prize * 0.05)

  const { History, PlanID: over } = await player(`/api/ZQBetPlan/Detail/${PlanName}`, {})
  expect(History).toMatchObject([{ IssueCount: 3, State: 'WIN' }])
  expect(over).toBe(0)
  // The new Guid makes this a fresh order, so it is the finished plan that gets it refused and not
  // a repetition.
  expect(await player('/api/BetPlan/FollowBet', { ...follow, Guid: 'late' })).toMatchObject({
    Success: false,
  })
})

it('the ready rooms have a plan at any time', async () => {
  // The first round covers rooms just filled, the second rooms whose last plan lies far in the
  // past.
  for (const days of [0, 40]) {
    await platform.control.moveClock(days * 86_400_000)
    player = await signInTo(platform, 'playerone')
    const rooms = await player('/api/ZQBetPlan/Ranks', {})
    expect(rooms).toHaveLength(3)
    for (const { PlanName } of rooms) {
      const { PlanID, History } = await player(`/api/ZQBetPlan/Detail/${PlanName}`, {})
      expect(PlanID).toBeGreaterThan(0)
      // Thirty past issues at no more than five a plan give at least six finished plans, besides
      // the running one.
      expect(History.length).toBeGreaterThan(5)
      // Plans are kept oldest first, and new ones are added until one is still running, so the
      // open plan is the last.
      expect(History.pop()).toMatchObject({ State: 'BET' })
    }
  }
})

it('the leader of the contest always has open bets to follow', async () => {
  const { Bets } = await player('/api/LionKingContest/Bets')
  expect(Bets).toHaveLength(3)
  const detail = await player(`/api/LionKingContest/Detail/${Bets[0].BetID}`, {})
  expect(detail).toMatchObject({ IssueSerialNumber: Bets[0].IssueSerialNumber, Count: 27 })
})
