/*
 * Turns a team's account data and its daily figures into one list of labelled values. The account
 * part comes from the member passed in, or else from a request of its own; the daily figures come
 * from a second request, which `search` repeats. Both end up in shallow refs, and `figures` is
 * computed from them, so the labels exist from the start and the values fill in as replies arrive.
 * While `isOutdated` holds, the sums are left out and only the account part remains.
 */
import { computed, shallowRef } from 'vue'
import { postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { DateHelper } from '@/core/values/dates'
import { fixFloatingNumber, fromMilli, toMilli } from '@/core/values/money'
import type { useChartReportBase } from '@/lists/chart/useChartReportBase'
import type { Figure } from '@/lists/figures/figures'
import { useChoice } from '@/lists/search/useChoice'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'
import type { Member } from '../members/useMembers'

/** The names of the sums, and of the daily figures that they add up. */
const sums = {
  DepositCount: 'TeamDepositCount',
  BetAmount: 'TeamBetAmount',
  NewDescendants: 'NewMemberCount',
  ReturnPoint: 'TeamReturnPoint',
  Deposit: 'TeamDeposit',
  Prize: 'TeamPrize',
  ActiveBetCount: 'ActiveBetCount',
  Activity: 'TeamActivity',
  Withdraw: 'TeamWithdraw',
  Earn: 'TeamEarn',
} as const

type Sum = keyof typeof sums
/**
 * A day may lack a figure or carry null for it; `sumOf` counts both as 0.
 */
type Day = Partial<Record<(typeof sums)[Sum], number | null>>

interface Account {
  TeamWalletAmount: number
  /** Doesn't count the account itself. */
  DescendantCount: number
  OnlineCount: number
}

/** Counts everybody, whatever they have bet. */
const ANY_BET = -1

const tell = (failure: unknown) => tellFailure(failure, '资料取得错误，请稍后重试!')

/**
 * Adds in the units of `toMilli` and converts back once at the end, so that fractions such as 0.1
 * + 0.2 don't pile up binary noise. An empty list gives 0.
 */
function sumOf(days: readonly Day[], sum: Sum) {
  return fromMilli(days.reduce((total, day) => total + toMilli(day[sums[sum]] ?? 0), 0))
}

/**
 * Without the check, a missing time would reach the formatter as the text "undefined".
 */
const timeOf = (time: unknown) => (time ? DateHelper.formatDateTime(String(time)) : '')

/** The figures of a member's team, or of the agent's own, over some days. */
export function useTeamOverview(range: ReturnType<typeof useChartReportBase>, member?: Member) {
  // Replaced as a whole, since a shallow ref doesn't notice a change to one of its fields. It
  // stays empty until the figures are known, which leaves those values undefined rather than 0.
  const account = shallowRef<Partial<Account>>({})
  // Undefined means that nothing is loaded, and the sums are undefined too. An empty array means
  // that there are no days, and the sums are 0.
  const days = shallowRef<Day[]>()
  const LoginID = member?.LoginID ?? store.state.userinfo.userName

  // The member already carries these figures, so no request is needed.
  if (member) {
    const { TeamAmount, DescendantCount, DescendantOnlineCount } = member
    account.value = { TeamWalletAmount: TeamAmount, DescendantCount, OnlineCount: DescendantOnlineCount }
  } else {
    useLoad(
      () =>
        postForm<{ teamWalletAmount: number; descendantCount: number; onlineCount: number }>(
          '/api/TrendChart/Init',
          { ActiveBetAmount: ANY_BET },
        ),
      (reply) => {
        // Without a count the account stays empty. Going on with 0 would show a team of -1.
        if (!reply.descendantCount) return
        const { teamWalletAmount, descendantCount, onlineCount } = reply
        // The count in the reply includes the account itself, so 12 becomes 11 here.
        account.value = {
          TeamWalletAmount: fixFloatingNumber(teamWalletAmount),
          DescendantCount: descendantCount - 1,
          OnlineCount: onlineCount,
        }
      },
      tell,
    )
  }

  const { state, load } = useLoad(
    async () => {
      // they may be of other days
      days.value = undefined
      // The query must be built after this, or it would carry the range from before the renewal.
      // The wait also lets the setup below finish before `keepChoice` is used, which is declared
      // only after this load because it depends on its state.
      await range.renew()
      keepChoice()
      const query = { ...range.ajaxData, BetAmountTH: 1, ActiveBetAmount: ANY_BET, LoginID }
      return postJSON<{ LotteryData?: Day[] | null }>('/api/TrendChart/Search', query)
    },
    (reply) => {
      // A reply without a list shows sums of 0 together with a message; an empty list shows the
      // same sums without one.
      days.value = reply.LotteryData ?? []
      if (!reply.LotteryData) tell(new Error('the server has no figures'))
    },
    (failure) => {
      // figures of other days would be taken for these
      days.value = undefined
      tell(failure)
    },
  )

  const isLoading = computed(() => state.value === 'loading')
  const { isOutdated, keepChoice } = useChoice(() => range.ajaxData, isLoading)

  const figures = computed((): Figure[] => {
    const { TeamWalletAmount, DescendantCount, OnlineCount } = account.value
    // The user's own base data may be absent. The empty object then makes both times empty texts.
    const { CreateTime, LastLoginDate } = member ?? store.state.userinfo.playerBaseData ?? {}
    const sum = (name: Sum) => days.value && sumOf(days.value, name)
    const who = [
      { label: '帐号：', value: LoginID, isWide: true },
      { label: '注册时间：', value: timeOf(CreateTime), isWide: true },
      { label: '最后登录时间：', value: timeOf(LastLoginDate), isWide: true },
      { label: '团队余额：', value: TeamWalletAmount },
      { label: '团队总人数：', value: DescendantCount },
      { label: '在线人数：', value: OnlineCount },
    ]
    // The sums belong to the choice that was loaded, so they mustn't stand beside another one.
    if (isOutdated.value) return who
    return [
      ...who,
      { label: '充值人数：', value: sum('DepositCount') },
      { label: '团队投注额：', value: sum('BetAmount') },
      { label: '团队注册：', value: sum('NewDescendants') },
      { label: '团队返点：', value: sum('ReturnPoint') },
      { label: '团队充值：', value: sum('Deposit') },
      { label: '团队中奖：', value: sum('Prize') },
      { label: '有效投注人数：', value: sum('ActiveBetCount') },
      { label: '团队活动：', value: sum('Activity') },
      { label: '团队提现：', value: sum('Withdraw') },
      { label: '团队盈亏：', value: sum('Earn') },
    ]
  })

  return { figures, isLoading, isOutdated, search: load }
}
