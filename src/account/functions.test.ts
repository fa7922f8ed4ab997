/*
 * Checks which daily pay pages an agent is offered for given privileges. Each case is committed to
 * the shared store, then the paths from `offeredSections` that contain "Daily" are compared in
 * display order.
 */
import { expect, test } from 'vitest'
import { store } from '@/core/store'
import type { UserInfoState } from '@/core/store/userinfo'
import { openUserInfo } from '@/testing/userInfo'
import { offeredSections } from './functions'

// The management pages sit in a section for agents, so without `isAgent` the cases below would
// miss them.
openUserInfo({ isAgent: true })

// In the fifth case an explicit `false` shuts its page, whatever `dailyPayPermission` holds.
test.each<[UserInfoState['privileges'], string[]]>([
  [{ dailyPayPermission: [] }, []],
  [{ dailyPayPermission: [0] }, ['DailyPayManagement']],
  [{ dailyPayPermission: [3] }, ['DailyPayManagement']],
  // these kinds of pay don't open the page for lotteries, which would redirect
  [
    { dailyPayPermission: [1, 8, 9] },
    ['DailyRebateManagement', 'DailyRebateTGManagement', 'DailyRebateSportManagement'],
  ],
  [
    { dailyPayPermission: [1], tgDailyPayCreationAllowed: true, externalGameDailyPayCreationAllowed: false },
    ['DailyRebateTGManagement'],
  ],
  [{ dailyPayPermission: [], haveSportGameDailyPay: true }, ['MyDailyRebateSport']],
])('%j opens the pages for pay %j', (privileges, pages) => {
  store.commit('USER_INFO_PRIVILEGES_BONUS', privileges)
  const offered = offeredSections('tile', false).flatMap(({ functions }) => functions.map(({ href }) => href))
  expect(offered.filter((href) => /Daily/.test(href))).toEqual(pages)
})
