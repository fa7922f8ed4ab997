/*
 * Answers two calls of a player: one lists the accounts that money can go to, with their terms and
 * today's totals, the other checks a form and hands it to the cashier. The checks in create run in
 * a fixed order, and the first that fails gives a status name and a message, which the route turns
 * into a code. Today's totals are read back from the cashier's requests, so a request must be
 * stored under the same channel key that Init2 later looks up.
 */
import {
  DepositRequestState,
  EPAYArray,
  WithdrawAndDepositRecordType as Type,
  VCPArray,
  WithdrawRequestType,
  WithdrawRequestValidationStatus,
} from '@/core/constants'
import { cutDown, fromMilli, liftUp, round, toMilli } from '@/core/values/money'
import { banks } from '../banks'
import { businessDay } from '../clock'
import type { Player } from '../players'
import { Refusal } from '../refusal'
import type { Area, World } from '../world'
import { maskNumber } from './bankCards'

interface WithdrawForm {
  /**
   * An empty string becomes 0 in create and is refused as below the minimum.
   */
  Amount: number | ''
  BankCardID: number
  DrawPassword: string
  WithdrawRequestType?: WithdrawRequestType
  /** The chain, for USDT only. */
  CurrencyType?: string
  /** The electronic purse, if the money goes to one. */
  EpayType?: string
  USDTExchangeRate?: number
  GooglePassword?: string
}

/** Stands for bank cards where the other channels have the key of their chain or purse. */
const CARD = 'BANK'

type Status = keyof typeof WithdrawRequestValidationStatus

const RATE = 7.1234
const FEE_PERCENT = 1
/** How long the platform takes to pay. */
const HANDLING = 60_000

const terms = {
  MinDrawPerTime: 100,
  MaxDrawPerTime: 50_000,
  MaxDrawPerDay: 200_000,
  DrawFeeWhenReachBetRequired: FEE_PERCENT,
  DrawFeePercentage: 0,
  DrawFee: 0,
  FreeFeeTime: 0,
  UsedFreeFeeTimes: 0,
}
/**
 * These limits are in USDT, because create compares the amount with them before converting it.
 */
const usdtTerms = { ...terms, MinDrawPerTime: 10, MaxDrawPerTime: 5000, MaxDrawPerDay: 20_000 }

/** Withdrawals to bank cards, USDT addresses and the electronic purse. */
export function withdrawals({ cashier, clock, ledger }: World): Area {
  // Adds up thousandths and converts once at the end. A missing amount counts as 0, since card
  // requests carry no usdt.
  const sum = (amounts: (number | undefined)[]) =>
    fromMilli(amounts.reduce<number>((total, amount = 0) => total + amount, 0))

  /** What a player has withdrawn through a channel since the business day began. */
  function today(player: Player, channel: string) {
    // Any state but CANCEL counts, so a request adds to the totals as soon as it is made.
    const paid = cashier.requests.filter(
      (request) =>
        request.player === player &&
        request.channel === channel &&
        request.state !== DepositRequestState.CANCEL &&
        request.time >= businessDay(clock.now()),
    )
    return {
      WithdrawToday: sum(paid.map(({ amount }) => amount)),
      WithdrawUsdtAmountToday: sum(paid.map(({ usdt }) => usdt)),
      WithdrawCount: paid.length,
    }
  }

  const betAmount = (player: Player) => fromMilli(ledger.betAmount(player))

  function create(player: Player, form: WithdrawForm): [Status, string] {
    const { DrawPassword, WithdrawRequestType: type, GooglePassword } = form
    const amount = Number(form.Amount)
    const isUsdt = type === WithdrawRequestType.USDT
    const { MinDrawPerTime, MaxDrawPerTime } = isUsdt ? usdtTerms : terms
    if (type === undefined) return ['NO_CHOICE_BANKCARD', '请选择出款帐户']
    // A player without a drawLimit passes, as no bet amount is below 0.
    if (betAmount(player) < (player.drawLimit ?? 0)) return ['BET_REQUIRED_NOT_ENOUGH', '']
    // The negated comparison also refuses NaN, which a plain "less than" would let through to the
    // cashier.
    if (!(amount >= MinDrawPerTime)) return ['UNDER_MIN_DRAW_PERTIME', `提现金额最低${MinDrawPerTime}`]
    if (amount > MaxDrawPerTime) return ['OVER_MAX_DRAW_PERTIME', `提现金额最高${MaxDrawPerTime}`]
    if (DrawPassword !== player.fundPassword) return ['WRONG_PASSWORD', '资金密码错误']
    if (player.googleCode && GooglePassword !== player.googleCode)
      return ['GOOGLE_VALID_FAIL', '谷歌验证码错误']
    // The form has to send back exactly the ExchangeRate that Init2 gave, as a number; a string
    // with the same digits is refused.
    if (isUsdt && form.USDTExchangeRate !== RATE) return ['EXCHANGERATE_CHANGES', '汇率已变动，请重新确认']

    // Everything from here on is in yuan: 100 USDT make 712.34, with a fee of 7.1234 before
    // rounding.
    const value = isUsdt ? liftUp(amount * RATE) : amount
    const fee = (value * FEE_PERCENT) / 100
    // For USDT the amount includes the fee, and usdt keeps the sum that was typed in. For the
    // other channels the amount is without the fee, which goes along in its own field.
    const request = isUsdt
      ? {
          type: Type.USDT_WITHDRAW,
          amount: toMilli(cutDown(value + liftUp(fee))),
          fee: toMilli(liftUp(fee)),
          usdt: toMilli(amount),
        }
      : { type: Type.WITHDRAW, amount: toMilli(value), fee: toMilli(cutDown(round(fee, 1), 0)) }
    try {
      // The chain comes before the purse if a form names both.
      const channel = form.CurrencyType ?? form.EpayType ?? CARD
      cashier.ask(player, { ...request, channel, due: clock.now() + HANDLING })
      return ['SUCCESS', '']
    } catch (error) {
      // Only a Refusal becomes an answer to the player; other errors are passed on, so that a
      // failure in the program isn't reported as a lack of money.
      if (!(error instanceof Refusal)) throw error
      return ['NOT_ENOUGH_MONEY', error.message]
    }
  }

  return {
    player: {
      'POST /api/WithdrawRequest/Init2': ({ player }) => ({
        isFundsFreeze: false,
        isDepositWithBankCard: true,
        isGoogleAuthEnabled: !!player.googleCode,
        wallet: {
          DrawLimit: player.drawLimit ?? 0,
          AccBetAmount: betAmount(player),
          Amount: fromMilli(player.wallet),
        },
        tpp: { ...terms, MaxDrawTimesPerDay: 10, ...today(player, CARD) },
        bankCardList: player.bankCards.map(({ bank, number }, index) => ({
          BankCardID: index + 1,
          BankName: banks[bank]?.name,
          AccountNumber: maskNumber(number),
        })),
        vcp: VCPArray.map(({ ID, KEY }) => ({
          Key: KEY,
          Value: {
            ...usdtTerms,
            ExchangeRate: RATE,
            Address: player.usdtAddresses[ID],
            ...today(player, KEY),
          },
        })),
        epay: EPAYArray.map(({ KEY }) => ({
          Key: KEY,
          Value: { ...terms, Address: player.purse, ...today(player, KEY) },
        })),
      }),

      'POST /api/WithdrawRequest/Create2': ({ player, json }) => {
        const [status, Msg] = create(player, json())
        return { Code: WithdrawRequestValidationStatus[status], Msg }
      },
    },
  }
}
