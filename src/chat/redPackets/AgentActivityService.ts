import {
  type ActivityResult,
  ActivityType,
  AgentActivityRecordType,
  TeamRedPackRainType,
} from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'

const { REDPACK_PLAYER_SEND, REDPACK_PLAYER_RECIVED, REDPACK_SINGLE_RECIVED } = AgentActivityRecordType

/** Stands on every packet that gets no title of its own, and in the sender's place in the activity. */
export const DEFAULT_TITLE = '快来抢红包啦！点击打开红包！'

/** All that an agent's activity can have; a red packet needs little of it. */
const AgentActivityForm = {
  IsEdit: false,
  Type: ActivityType.TeamRedPackRainActivity,
  Title: '',
  Description: DEFAULT_TITLE,
  DetailDescription: DEFAULT_TITLE,
  StartTime: '',
  EndTime: '',
  IconFile: '',
  IconFilePath: '',
  ContentImgFile: '',
  ContentImgFilePath: '',
  Extra: '',
  ActivityQuota: 0,
  ActivityQuotaPerDay: 0,
  PlayerQuota: 0,
  PlayerQuotaPerDay: 0,
  BetRequired: 0,
  Deadline: 0,
  Repeatable: 0,
  AllowGetPrizeByFrontEnd: true,
  CheckIP: false,
  BankAccountName: false,
  BindingBankAccount: false,
  RepeatableItem: [],
  ActivityConditions: [],
  AgentActivity: {},
  DrawPassword: '',
  GoogleAuthPassword: '',
}

interface RedPackSettings {
  /** In yuan. */
  TotalPrize: number
  /** All shares are equal; else chance decides. */
  IsAverage: boolean
  RedPackCount: number
}

interface NewRedPacket extends RedPackSettings {
  title: string
  drawPassword: string
}

interface CreateReply {
  State: ActivityResult
  /** The name of what went wrong. */
  Code?: string | null
  /** Messages by field. */
  ModelStateErrors?: Record<string, string[]> | null
  ActivityID: number | string
}

export interface RedPackDetail {
  State: boolean
  IsAverage: boolean
  CreateLoginID: string
  /** What the player got, in yuan. */
  SelfPrize: number
}

/** What a player got, or sent, in a year. */
interface RedPackReceivedSummary {
  State: boolean
  TotalPrize: number
  RecivedCount: number
  /** How often his share was the best. */
  BestCount: number
  /** `LoginID` is who has sent the packet. */
  ReceiveList: { LoginID: string; Prize: number; CreateTime: string }[]
}

interface RedPackSentSummary {
  State: boolean
  TotalPrize: number
  SendCount: number
  SendList: {
    IsAverage: boolean
    CreateTime: string
    TotalPrize: number
    RecivedCount: number
    Quota: number
  }[]
}

function search<Reply>(query: {
  RecordType: AgentActivityRecordType
  ActivityID?: number | string
  Extra?: string
}) {
  const { ActivityID, ...others } = query
  const body = { ActivityID, Type: ActivityType.TeamRedPackRainActivity, ...others }
  return postJSON<Reply>('/api/AgentActivityRecord/Search', body)
}

const inYear = (SearchYear: number) => JSON.stringify({ SearchYear })

/** Red packets, which the server keeps as activities of who sends them. */
export const AgentActivityService = {
  /** What keeps the player from sending any. */
  init: () => postForm<{ bankCardCount: number; isDrawLimit: boolean }>('/api/AgentActivity/Init'),

  create({ title, drawPassword, TotalPrize, IsAverage, RedPackCount }: NewRedPacket) {
    const now = new Date().toISOString()
    const settings = {
      TotalPrize,
      IsAverage,
      TeamRedPackRainType: TeamRedPackRainType.DIRECT,
      CustomizeTeam: '',
      SuperRedPacks: [],
      RedPackCount,
    }
    const body = {
      ...AgentActivityForm,
      Title: title,
      StartTime: now,
      EndTime: now,
      Extra: JSON.stringify(settings),
      AgentActivity: { DrawPassword: drawPassword },
    }
    return postJSON<CreateReply>('/api/AgentActivity/Edit', body, { mustFinish: true })
  },

  getDetail: (ActivityID: number | string) =>
    search<RedPackDetail>({ ActivityID, RecordType: REDPACK_SINGLE_RECIVED }),
  getReceived: (year: number) =>
    search<RedPackReceivedSummary>({ RecordType: REDPACK_PLAYER_RECIVED, Extra: inYear(year) }),
  getSent: (year: number) =>
    search<RedPackSentSummary>({ RecordType: REDPACK_PLAYER_SEND, Extra: inYear(year) }),
}
