import { computed, markRaw, ref, watchSyncEffect } from 'vue'
import { GameType, type LottoCategory } from '@/core/constants'
import { sorted } from '@/core/values/lists'
import type { Figure } from '@/lists/figures/figures'
import { drawnBy } from '@/lists/recordList'
import { $dialog } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'
import { type ProfitKind, profitKinds } from './kinds'
import { amountOf, fill, type ReportRow, reportRows, type Statistics, totalOf } from './reportRows'
import TeamMemberRow from './TeamMemberRow.vue'
import { type LotteryCategory, useCategoryChoice } from './useCategoryChoice'
import { useProfitSearch } from './useProfitSearch'

interface ProfitStatistics {
  PlayerInfo: { LoginId: string; AgentLoginId?: string | null; TeamMemberCount: number }
  PersonalStatistics: Statistics
  TeamStatistics: Statistics
}

interface Reply {
  CurrentLoginId?: string | null
  Data?: ProfitStatistics[] | null
}

const fields = {
  IncludeEmptyPlayer: false,
  IsDuelLottery: false,
  /** Null for all categories. */
  LotteryCategorySelected: null as readonly LottoCategory[] | null,
  LoginId: '',
}

const USER_NAME = '用户名'
const PROFIT = '盈亏'

type Place = 'summary' | 'self' | 'member'

/** The rows of a report. For outside games the summary has another label for prizes than the accounts below it. */
function rowsOf(kind: ProfitKind, place: Place): readonly ReportRow[] {
  const { rows } = profitKinds[kind]
  if (rows !== reportRows.outsideGames) return rows
  return rows
    .filter(({ column }) => kind !== 'TG' || place !== 'member' || column !== '活动')
    .map((row) => ({
      ...row,
      label: `${row.column === '中奖' && place !== 'summary' ? '奖金' : row.label}：`,
    }))
}

/** The profit report of an agent's team, which is read level by level. */
export function useTeamProfit() {
  /** The loaded levels, by the account above their members. */
  const records = ref(new Map<string, ProfitStatistics[]>())
  /** The accounts from the searched one down to the one that is shown. */
  const breadcrumbs = ref<string[]>([])
  const report = useProfitSearch<typeof fields, { Categories: LotteryCategory[] }>(() => {
    records.value = new Map()
    breadcrumbs.value = []
  }, fields)
  const { kind, form, offers } = report
  const choice = useCategoryChoice(computed(() => offers.value.Categories ?? []))
  watchSyncEffect(() => {
    const { checkedAll, selectedID } = choice
    // other games are searched whatever is ticked
    const isWhole = checkedAll.value || (kind.value !== 'LOTTERY' && !selectedID.value.length)
    form.LotteryCategorySelected = isWhole ? null : selectedID.value
  })

  let formBackup = { ...form }
  const isPartial = ref(false)

  async function sendSearch(body: typeof formBackup) {
    formBackup = body
    const reply = await report.send<Reply>('/api/ZQTeamProfitReport/Search', body)
    if (!reply) return
    const CurrentLoginId = reply.CurrentLoginId ?? body.LoginId
    // rows without an account belong to no level
    const level = (reply.Data ?? []).filter(({ PlayerInfo }) => PlayerInfo)
    isPartial.value = !!body.LotteryCategorySelected
    records.value.set(CurrentLoginId, markRaw(level))
    breadcrumbs.value.push(CurrentLoginId)
  }

  async function search() {
    if (form.LotteryCategorySelected?.length === 0) return void $dialog.warning('最少要选择一个类别')
    if (!(await report.begin())) return
    await sendSearch({ ...form })
  }

  /** Opens the level of a member with the filters of the last search, not with those of the form. */
  async function nestSearch(LoginId: string) {
    report.moveOn()
    if (records.value.has(LoginId)) breadcrumbs.value.push(LoginId)
    else await withLoading(sendSearch({ ...formBackup, LoginId }))
  }

  function returnUpperLevel(loginId = breadcrumbs.value[breadcrumbs.value.length - 2]) {
    report.moveOn()
    if (loginId) breadcrumbs.value.length = breadcrumbs.value.lastIndexOf(loginId) + 1
  }

  const OrderColumn = ref(PROFIT)
  const IsAscendingOrder = ref(false)
  const columns = computed(() => [USER_NAME, ...profitKinds[kind.value].rows.map(({ column }) => column)])

  function selectType(chosen: ProfitKind) {
    report.selectType(chosen)
    // only for teams does the server need this to tell the hash game from lotteries
    if (chosen === 'BLOCKCHAIN') form.gameType = GameType.BlockChainLottery
    OrderColumn.value = PROFIT
  }

  function changeOrder() {
    IsAscendingOrder.value = !IsAscendingOrder.value
  }

  function orderValue({ PlayerInfo, TeamStatistics }: ProfitStatistics) {
    const row = profitKinds[kind.value].rows.find(({ column }) => column === OrderColumn.value)
    return row ? Number(amountOf(totalOf(TeamStatistics) ?? {}, row.value)) || 0 : PlayerInfo.LoginId
  }

  const currentLoginId = computed(() => breadcrumbs.value[breadcrumbs.value.length - 1] ?? '')

  const level = computed(() => records.value.get(currentLoginId.value) ?? [])
  const members = computed(() => {
    const sign = IsAscendingOrder.value ? 1 : -1
    const below = level.value.filter(({ PlayerInfo }) => PlayerInfo.AgentLoginId === currentLoginId.value)
    const valued = below.map((member) => ({ member, value: orderValue(member) }))
    return sorted(valued, ({ value: a }, { value: b }) => (a === b ? 0 : a > b ? sign : -sign)).map(
      ({ member }) => member,
    )
  })

  function figuresOf(
    { PersonalStatistics, TeamStatistics }: ProfitStatistics,
    place: Place,
    rows = rowsOf(kind.value, place),
  ) {
    const statistics = totalOf(place === 'self' ? PersonalStatistics : TeamStatistics) ?? {}
    return fill(rows, statistics, { isTG: kind.value === 'TG', isPartial: isPartial.value })
  }

  /** The figures of the whole team, and of the account above it. */
  const totals = computed(() => {
    const agent = level.value.find(({ PlayerInfo }) => PlayerInfo.LoginId === currentLoginId.value)
    if (!agent) return []
    const { LoginId, TeamMemberCount } = agent.PlayerInfo
    const who: Figure[] = [
      { label: '用户名：', value: LoginId },
      { label: '团队人数：', value: TeamMemberCount },
    ]
    return [
      { title: `${LoginId}总汇结果`, figures: [...who, ...figuresOf(agent, 'summary')] },
      { title: LoginId, figures: [...who, ...figuresOf(agent, 'self')] },
    ]
  })

  const memberList = {
    records: members,
    row: drawnBy(TeamMemberRow, (member: ProfitStatistics) => {
      const { LoginId, TeamMemberCount } = member.PlayerInfo
      const figureOf = (name: string): Figure | undefined =>
        figuresOf(
          member,
          'member',
          rowsOf(kind.value, 'member').filter(({ column }) => column === name),
        )[0]
      const order = figureOf(OrderColumn.value)
      return {
        name: LoginId,
        count: TeamMemberCount,
        profit: figureOf(PROFIT),
        // the column by which members are sorted, unless the profit is shown anyway
        note: order && order.kind !== 'earn' ? order : figureOf('投注'),
        figures: () => figuresOf(member, 'member'),
        openTeam: () => nestSearch(LoginId),
      }
    }),
  }

  return {
    ...report,
    choice,
    search,
    selectType,
    breadcrumbs,
    nestSearch,
    returnUpperLevel,
    columns,
    OrderColumn,
    IsAscendingOrder,
    changeOrder,
    totals,
    memberList,
  }
}
