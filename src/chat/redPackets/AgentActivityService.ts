import {
  type ActivityResult,
  ActivityType,
  AgentActivityRecordType,
  TeamRedPackRainType,
} from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'

const { REDPACK_PLAYER_SEND, REDPACK_PLAYER_RECIVED, REDPACK_SINGLE_RECIVED } = AgentActivityRecordType

/** The title of packets without one of their own. The activity also has it in place of the sender's name. */
export const DEFAULT_TITLE = '快来抢红包啦！点击打开红包！'

/** The server expects every field of an activity, though a red packet uses only a few. */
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
  /** Whether all shares are equal, rather than random. */
  IsAverage: boolean
  RedPackCount: number
}

interface NewRedPacket extends RedPackSettings {
  title: string
  drawPassword: string
}

interface CreateReply {
  State: ActivityResult
  /** The name of the error. */
  Code?: string | null
  /** Errors by field. */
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

/** The packets that a player received in a year. */
interface RedPackReceivedSummary {
  State: boolean
  TotalPrize: number
  RecivedCount: number
  /** How often his share was the best. */
  BestCount: number
  /** `LoginID` is the sender of the packet. */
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

/** The server treats red packets as activities of their senders. */
export const AgentActivityService = {
  /** Tells whether the player may send packets. */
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
