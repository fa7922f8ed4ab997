/*
 * Builds the search for bets on a shared report and adds the state filter, the drawing of rows and
 * the detail panel. `useBetSearch` holds all of that, and `useBetRecords` wraps it with tabs and
 * filters for the record pages. The address of a search follows the form, while opening a row
 * follows the search that was sent, since the form may have changed in between.
 */
import { reactive, toRef } from 'vue'
import { BetState, GameType } from '@/core/constants'
import { path } from '@/core/server/address'
import { DateHelper } from '@/core/values/dates'
import { drawnBy, type RecordList } from '@/lists/recordList'
import { type Choice, quickRanges, userNameFilter } from '@/lists/search/filters'
import { useOffers } from '@/lists/search/useOffers'
import { useReportBase } from '@/lists/search/useReportBase'
import { useDetail } from '@/lists/useDetail'
import BetRecordDetailComponent from '../details/BetRecordDetailComponent.vue'
import type { BetRecordDetail } from '../records'
import { betState } from '../states'
import BetLine from './BetLine.vue'
import { recordTabs } from './recordTabs'
import { renewAfterBet } from './renewAfterBet'

interface Form {
  GameType: GameType
  State: BetState | null
  LoginId?: string
}

/** Bets on outside games have another address for searches, and no detail page. */
const isOwnGame = (type: unknown) => type === GameType.LOTTERY || type === GameType.VRLottery

/** Searches lottery bets: the player's own, those of an agent's team, or today's on the bet page. */
export function useBetSearch({ isTeamReport = false, isBetPage = false } = {}) {
  const { detail, open, closeDetail } = useDetail()
  const form = reactive<Form>({ GameType: GameType.LOTTERY, State: null })
  const report = useReportBase<BetRecordDetail, Form>({
    form,
    rowKey: 'ID',
    missInput: isTeamReport ? '请输入用戶名' : undefined,
    // A function, because the game type can change between searches. A team's bets on outside
    // games go to `/api/TeamExternalGameBetRecord/Search`.
    ajaxUrl: () => {
      const games = isOwnGame(form.GameType) ? '' : 'ExternalGame'
      return `/api/${isTeamReport ? 'Team' : ''}${games}BetRecord/Search`
    },
    beforeSearch: closeDetail,
  })
  renewAfterBet(report)

  const stateFilter: Choice = {
    kind: 'chips',
    model: toRef(form, 'State'),
    options: [
      { text: '全部', value: null },
      { text: '未开奖', value: BetState.BET },
      { text: '已中奖', value: BetState.WIN },
      { text: '未中奖', value: BetState.NOPRIZE },
    ],
  }

  // The report is spread first, so the members below win over any of the same name.
  return {
    ...report,
    stateFilter,
    detail,
    closeDetail,
    rowHeight: '70px',
    row: drawnBy(BetLine, (row: BetRecordDetail) => ({
      name: row.LotteryName,
      play: row.BetTypeName,
      note: isBetPage ? row.IssueSerialNumber : DateHelper.formatDateTime(row.CreateTime),
      cost: row.Cost,
      prize: row.Prize,
      state: betState(row.StateStr),
    })),
    // Before the first search there is no body, so nothing can be opened.
    canOpen: () => isOwnGame(report.sent.value?.body.GameType),
    // The inner `open` is the one from `useDetail`, not this method. Bets in a team report are for
    // viewing only: they can be neither cancelled nor placed again.
    open({ ID }: BetRecordDetail) {
      const page = report.sent.value?.body.GameType === GameType.VRLottery ? 'VRDetail' : 'Detail'
      return open(path`/api/BetRecord/${page}/${ID}`, '投注详情取得失败', {
        panel: BetRecordDetailComponent,
        prop_cancelable: !isTeamReport,
        prop_againable: !isTeamReport,
      })
    },
    // Changes only the text, which is what the row draws its state from, so no new search is
    // needed.
    canceled: ({ ID, StateStr }: BetRecordDetail) => report.patch(ID, { StateStr }),
  }
}

export function useBetRecords(isTeamReport = false): RecordList<BetRecordDetail> {
  const { stateFilter, ...list } = useBetSearch({ isTeamReport })

  // no filter uses the replies, but a failure shows early that the records can't be reached
  const { load } = useOffers('/api/BetRecord/Init', '/api/Bet/GetBetConfig')
  // The replies are asked for once the allowed search time is known; if that fails, they are not
  // asked for at all.
  list.range.getAllowSearchTime().then(load)

  return {
    ...list,
    tabs: recordTabs(isTeamReport),
    // Built anew at each call; the field for a member's name is there only for a team.
    filters: () => [stateFilter, quickRanges(list.range), ...(isTeamReport ? [userNameFilter(list)] : [])],
  }
}
