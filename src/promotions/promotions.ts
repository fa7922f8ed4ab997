import { ActivityType } from '@/core/constants'
import type { Drawing } from './PromotionArt.vue'

/** A promotion in the lobby. It is open unless `type` or `entry` says otherwise. */
export interface Promotion {
  caption: string
  art: Drawing
  isNew?: boolean
  /** Open while an activity of this type is on. The page's address may contain its ID. */
  type?: ActivityType
  /** The server says at every tap whether this player may enter. */
  entry?: 'LionKingContest' | 'RedPacketSolitaire'
  /** Missing while there is no page yet. */
  page?: string
  /** Replaces "尚未开放" when the promotion is closed. */
  closed?: string
}

export const promotions: readonly Promotion[] = [
  {
    caption: '新手任务',
    art: 'quest',
    type: ActivityType.NewbieQuestActivity,
    page: '/NewbieQuestActivity',
    closed: '敬请期待',
  },
  { caption: '幸运玩家争霸', art: 'king', entry: 'LionKingContest', page: '/LionKingContest' },
  { caption: '红包接龙', art: 'chain', entry: 'RedPacketSolitaire', page: '/RedPacketSolitaire' },
  { caption: '趣味大亨', art: 'fun', closed: '敬请期待' },
  {
    caption: 'KENO充投送',
    art: 'keno',
    type: ActivityType.DepositConsumeKENO2Activity,
    page: '/DepositConsumeKENO2Activity/:id',
  },
  {
    caption: '每日签到红包',
    art: 'sign',
    type: ActivityType.DailySigninRedPackActivity,
    page: '/DailySigninRedPackActivity',
  },
  {
    caption: '首充优惠',
    art: 'first',
    type: ActivityType.FirstDepositByCategoryActivity,
    page: '/FirstDepositByCategoryActivity',
  },
  { caption: '幸运转盘', art: 'wheel', type: ActivityType.RouletteActivity, page: '/RouletteActivity' },
  { caption: '一元夺宝', art: 'one', type: ActivityType.OneDollarActivity, page: '/OneDollarActivity' },
  { caption: '余额宝', art: 'interest', isNew: true, page: '/DailyInterestActivity' },
  { caption: '兑换优惠码', art: 'code', isNew: true, page: '/Coupon' },
]
