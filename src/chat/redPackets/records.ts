/*
 * Turns the server's yearly records of received and sent packets into one common shape. A tab is
 * picked from `recordKinds` and its `load` called with the year, so the caller need not know which
 * reply lies behind it. Totals and counts that the reply lacks become 0, and missing lists become
 * empty.
 */
import { AgentActivityRecordType } from '@/core/constants'
import { AgentActivityService } from './AgentActivityService'

/** The packets of a year with their total; amounts are in yuan. */
export interface Summary {
  total: number
  /**
   * The value is a bare number for received packets and a text with its unit for sent ones.
   */
  figures: { name: string; value: number | string }[]
  /**
   * `name` is the sender of a received packet but the kind of a sent one. `shares` exists only for
   * sent packets.
   */
  packets: { name: string; time: string; amount: number; shares?: string }[]
}

async function loadReceived(year: number): Promise<Summary> {
  const reply = await AgentActivityService.getReceived(year)
  return {
    total: reply.TotalPrize ?? 0,
    figures: [
      { name: '收到红包', value: reply.RecivedCount ?? 0 },
      { name: '手气最佳', value: reply.BestCount ?? 0 },
    ],
    packets: (reply.ReceiveList ?? []).map(({ LoginID, CreateTime, Prize }) => ({
      name: LoginID,
      time: CreateTime,
      amount: Prize,
    })),
  }
}

/**
 * In an entry of the list, `RecivedCount` counts the shares taken from that packet: 3 of 5 gives
 * "3/5个".
 */
async function loadSent(year: number): Promise<Summary> {
  const reply = await AgentActivityService.getSent(year)
  return {
    total: reply.TotalPrize ?? 0,
    figures: [{ name: '发出红包', value: `${reply.SendCount ?? 0}个` }],
    packets: (reply.SendList ?? []).map(({ IsAverage, CreateTime, TotalPrize, RecivedCount, Quota }) => ({
      name: IsAverage ? '普通红包' : '拼手气红包',
      time: CreateTime,
      amount: TotalPrize,
      shares: `${RecivedCount}/${Quota}个`,
    })),
  }
}

/** The tabs of the records. */
export const recordKinds = [
  {
    value: AgentActivityRecordType.REDPACK_PLAYER_RECIVED,
    text: '收到红包',
    sum: '共收到',
    load: loadReceived,
  },
  { value: AgentActivityRecordType.REDPACK_PLAYER_SEND, text: '发出红包', sum: '共发出', load: loadSent },
] as const
