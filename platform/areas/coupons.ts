import { CashFlowType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import type { Player } from '../players'
import type { Area, World } from '../world'

interface Coupon {
  /** In yuan, like `bets`, the amount that the player has to bet first. */
  bonus: number
  bets?: number
  isOver?: boolean
}

const codes: Partial<Record<string, Coupon>> = {
  XINGLAN88: { bonus: 88 },
  BET500: { bonus: 58, bets: 500 },
  SPRING2025: { bonus: 18, isOver: true },
}

/** Codes that the operator hands out. Each brings every player one bonus. */
export function coupons({ ledger, wallets }: World): Area {
  const noteOf = (code: string) => `优惠码${code}`

  function redeem(player: Player, code: string) {
    const coupon = codes[code]
    if (!coupon) return { Result: false, ErrorCode: 'NOTFOUND' }
    if (coupon.isOver) return { Result: false, ErrorCode: 'EXPIRED' }
    const isUsed = wallets.cashFlows.some((flow) => flow.player === player && flow.note === noteOf(code))
    if (isUsed) return { Result: false, ErrorCode: 'CONFIRM' }
    const missing = toMilli(coupon.bets ?? 0) - ledger.betAmount(player)
    if (missing > 0) return { Result: false, ErrorCode: 'BETAMOUNTLIMIT', balance: fromMilli(missing) }
    wallets.book(player, CashFlowType.ACTIVITYBONUS, toMilli(coupon.bonus), { note: noteOf(code) })
    return { Result: true }
  }

  return {
    player: {
      'POST /api/Coupon/QueryCouponBonus': ({ query }) => {
        const coupon = codes[query.get('CouponCode') ?? '']
        return { Result: !!coupon, CouponBonus: coupon?.bonus ?? 0 }
      },
      'POST /api/Coupon/WithdrawCouponBonus': ({ player, query }) =>
        redeem(player, query.get('CouponCode') ?? ''),
    },
  }
}
