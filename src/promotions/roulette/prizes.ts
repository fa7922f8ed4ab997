import { RoulettePrizeType } from '@/core/constants'
import { parseRecord } from '@/core/server/parseRecord'
import { postJSON } from '@/core/server/request'
import { sorted } from '@/core/values/lists'

const { NONE, TREASURE, ONEDOLLAR, RED, SIGN } = RoulettePrizeType

interface Prize {
  icon: string
  /** On the wheel. */
  caption: string
  /** For the winner's message, after the amount if there is one. */
  won: string
}

export const prizes: Record<RoulettePrizeType, Prize> = {
  [NONE]: { icon: 'smile', caption: '谢谢参与', won: '' },
  [TREASURE]: { icon: 'gift', caption: '实物奖励', won: '实物奖励' },
  [ONEDOLLAR]: { icon: 'ticket', caption: '幸运份额', won: '幸运份额!' },
  [RED]: { icon: 'packet', caption: '红包', won: '元!' },
  [SIGN]: { icon: 'calendar', caption: '签到S级', won: '下周签到等级直达S!' },
}

/** The sectors of the wheel, clockwise from the top. */
export const RoulettePrizeIndex: readonly RoulettePrizeType[] = [
  TREASURE,
  ONEDOLLAR,
  RED,
  NONE,
  SIGN,
  ONEDOLLAR,
  RED,
  NONE,
]

export const SECTOR_DEG = 360 / RoulettePrizeIndex.length

/** The message when the needle has stopped. */
export function resultMessage(type: RoulettePrizeType, amount: number) {
  if (type === NONE) return prizes[NONE].caption
  return `恭喜您中了 <b>${amount > 0 ? amount : ''}${prizes[type].won}</b>`
}

export interface DrawRecord {
  ID: number
  CreateTime: string
  Type: RoulettePrizeType
  Note?: string
  /** Whether the player still has to say where his prize is sent. */
  GetRewardBtn: boolean
}

interface SentRecord extends Pick<DrawRecord, 'ID' | 'CreateTime'> {
  /** A record as JSON. */
  Extra: string
}

type RecordExtra = Pick<DrawRecord, 'Type' | 'Note'> & { UserInfo: object | null }

/** What the player has drawn, the newest first. */
export async function getDrawRecords(): Promise<DrawRecord[]> {
  const { Result } = await postJSON<{ Result?: SentRecord[] | null }>(
    '/api/RouletteActivityRecord/SearchRecords',
  )
  const records = (Result ?? []).flatMap(({ ID, CreateTime, Extra }) => {
    const { Type, Note, UserInfo } = parseRecord<RecordExtra>(Extra)
    if (Type == null) return []
    return [{ ID, CreateTime, Type, Note, GetRewardBtn: Type === TREASURE && !UserInfo }]
  })
  return sorted(records, (one, other) => other.ID - one.ID)
}
