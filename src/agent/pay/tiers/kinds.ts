import { DailyPayConfigType, type DailyPayType } from '@/core/constants'
import type { TierColumns } from '../payTiers'

/** A kind of pay with a single rate, chosen from the platform's tiers. */
export interface PayKind {
  type: DailyPayConfigType
  /** The permission that an agent needs. The highest rate to grant has the same name. */
  permission: keyof typeof DailyPayType
  title: string
  /** Where to find the tiers: the request, the JSON text in its reply, and the list in that text. */
  rule: readonly [path: string, text: string, list: string]
  columns: TierColumns
  /** The unit of the rate in words. */
  note: string
  /** The field with the rate in an agreement. */
  field: string
  SetType: 1 | 3
  /** The agent may only grant rates below his own. */
  isBelowCeiling?: boolean
  /** The text of the button. */
  confirm: string
  notChosen: string
  notOffered?: string
}

const systemRule = '/api/DailyPay/GetSystemRule'
const BetAmount = { label: '日投注量', field: 'BetAmount', unit: '元' }
const PayPerTenThousand = { label: '每一万工资', field: 'PayPerTenThousand', unit: '元' }

export const outsidePay: PayKind = {
  type: DailyPayConfigType.EXTERNALGAME,
  permission: 'VIDEO_SLOT',
  title: '外接游戏日工资',
  rule: [systemRule, 'SystemRule', 'ExternalGamePayRule'],
  columns: {
    needs: [BetAmount, { label: '有效人数', field: 'BetMemberCount', unit: '人' }],
    rate: PayPerTenThousand,
  },
  note: '每一万发',
  field: 'ExternalGameDailyPay',
  SetType: 1,
  confirm: '確定',
  notChosen: '未设置娱乐工资!',
}

export const tgPay: PayKind = {
  type: DailyPayConfigType.TG,
  permission: 'TG_PAY',
  title: 'TG棋牌日工资',
  rule: ['/api/DailyPay/GetSystemTGRule', 'systemTGRule', 'TGDailyPayRule'],
  columns: { needs: [{ label: '中奖金额', field: 'NetWin', unit: '元' }], rate: PayPerTenThousand },
  note: '每一万发',
  field: 'TGDailyPay',
  SetType: 1,
  confirm: '确定',
  notChosen: '未设置TG工资!',
}

export const sportPay: PayKind = {
  type: DailyPayConfigType.SPORT,
  permission: 'SPORT',
  title: '体育日工资',
  rule: [systemRule, 'SystemRule', 'SportGameRules'],
  columns: { needs: [BetAmount], rate: { label: '日工资百分比', field: 'Rate', unit: '' } },
  note: '日工资百分比',
  field: 'SportGameDailyPay',
  SetType: 3,
  isBelowCeiling: true,
  confirm: '確定',
  notChosen: '未设置娱乐工资!',
  notOffered: '没有外接游戏工资选项可以设定!',
}
