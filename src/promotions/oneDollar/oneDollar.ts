import { ActivityType, OneDollarActivityGetGifType, type OneDollarPayType } from '@/core/constants'
import { serverUrl } from '@/core/server/line'
import { listOf } from '@/core/server/listOf'
import { parseRecord } from '@/core/server/parseRecord'
import { postJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'
import { sorted } from '@/core/values/lists'
import { type Activity, type ActivityCondition, getReward, type RewardResult } from '../activities'

interface LastWinner {
  Player: string
  /** When the entry won, and when it was bought. */
  ConfirmTime: string
  CreateTime: string
  SerialNumber: string | number
}

/** A prize that one of its entries wins once all of them are sold. */
export interface OneDollarPrize {
  ID: number
  Title: string
  IconFilePath?: string
  Description: string
  DetailDescription: string
  /** The current period; `Value` is its number of entries. */
  period: ActivityCondition
  SerialNumber?: string
  /** How many entries are sold. */
  Current: number
  lastRewardInfo?: LastWinner | null
}

interface ListedPrize {
  Value: { Quota: number; Activity: Activity; Result?: { Extensions?: LastWinner | null } }
}

const serialOf = ({ Extra }: ActivityCondition) => parseRecord<{ SerialNumber: string }>(Extra).SerialNumber

/** The current period comes last. */
export const currentPeriod = (activity?: Partial<Activity>) => activity?.ActivityConditions?.slice(-1)[0]

/** The prizes on sale, and how many lucky shares the player has. */
export async function getPrizes() {
  const path = `/api/Activity/ActivityDetailByTypeList?type=${ActivityType.OneDollarActivity}`
  const list = await listOf(postJSON<ListedPrize[] | null>(path))
  const prizes = list.flatMap(({ Value: { Activity, Result } }): OneDollarPrize[] => {
    const period = currentPeriod(Activity)
    if (!period) return []
    const { ID, Title, IconFilePath, Description, DetailDescription } = Activity
    return [
      {
        ID,
        Title,
        IconFilePath: IconFilePath && serverUrl(IconFilePath),
        Description,
        DetailDescription,
        period,
        SerialNumber: serialOf(period),
        Current: period.Value2,
        lastRewardInfo: Result?.Extensions,
      },
    ]
  })
  return { prizes, Quota: list[list.length - 1]?.Value.Quota ?? 0 }
}

export interface Purchase {
  prize?: OneDollarPrize
  /** How many entries. */
  Total: number
  PayType: OneDollarPayType
}

interface Sale {
  Result: RewardResult
  /** The prize after the sale. */
  Activity?: Partial<Activity>
}

export async function buyEntries(purchase: Purchase) {
  const { prize, Total, PayType } = purchase
  if (!prize) throw new Error('nothing was chosen')
  const sale = await getReward<Sale>(prize.ID, { Total, ConditionID: prize.period.ID, PayType })
  return { ...sale, purchase }
}

interface Ticket {
  ID: number
  Title: string
  /** 0 if it has won nothing. */
  Prize: number
  /** JSON: `ConditionExtra` describes the period, `Extra` the purchase. */
  ConditionExtra: string
  Extra: string
}

interface TicketPeriod {
  SerialNumber: string
  State: 0 | 1
  GetGifState: OneDollarActivityGetGifType
  ConfirmTime: string
}

interface TicketEntries {
  Number: string
  Amount: number
  /** The address for the prize, once the player has sent it. */
  GetRewardRecord: object | null
}

/** One purchase of the player, and whether it has won. */
export interface OneDollarRecordRow {
  ID: number
  Title: string
  Number: string
  Amount?: number
  SerialNumber?: string
  State: '未开奖' | '已兑换' | '中奖' | '未中奖'
  ConfirmTime: string
  GetRewardBtn: boolean
}

function stateOf(isDrawn: boolean, hasPrize: boolean, gift?: OneDollarActivityGetGifType) {
  if (!isDrawn) return '未开奖'
  if (hasPrize && gift === OneDollarActivityGetGifType.PRIZE_RECEIVED) return '已兑换'
  return hasPrize && gift === OneDollarActivityGetGifType.GET ? '中奖' : '未中奖'
}

function toRow({ ID, Title, Prize, ConditionExtra, Extra }: Ticket): OneDollarRecordRow {
  const period = parseRecord<TicketPeriod>(ConditionExtra)
  const { Number: numbers = '', Amount, GetRewardRecord } = parseRecord<TicketEntries>(Extra)
  const State = stateOf(!!period.State, Prize !== 0, period.GetGifState)
  return {
    ID,
    Title,
    Number: numbers.replace(',', '-'),
    Amount,
    SerialNumber: period.SerialNumber,
    State,
    ConfirmTime:
      period.State && period.ConfirmTime ? DateHelper.formatDateTimeNoSeconds(period.ConfirmTime) : '',
    GetRewardBtn: State === '中奖' && !GetRewardRecord,
  }
}

/** The newest first. */
export async function getRecords() {
  const path = '/api/JWOnedollarActivityRecord/SearchRecords'
  const { Result } = await postJSON<{ Result?: Ticket[] | null }>(path)
  return sorted((Result ?? []).map(toRow), (one, other) => other.ID - one.ID)
}
