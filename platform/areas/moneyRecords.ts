import { WithdrawAndDepositRecordType } from '@/core/constants'
import { businessDay, DAY } from '../clock'
import { page, type Search } from '../records/search'
import type { Area, World } from '../world'

const { DEPOSIT, WITHDRAW, USDT_DEPOSIT, USDT_WITHDRAW } = WithdrawAndDepositRecordType

/** Made-up requests of every player, the newest first, one a day. */
const requests: Partial<Record<WithdrawAndDepositRecordType, object[]>> = {
  [DEPOSIT]: [
    {
      DepositTypeStr: '在线支付',
      Amount: 500,
      Fee: 0,
      StateStr: '处理中',
      TPPUrl: 'https://pay.example/order/1',
    },
    { DepositTypeStr: '银行转帐', Amount: 1000, Fee: 0, StateStr: '成功', Note: '首次充值' },
    { DepositTypeStr: '人工存款', Amount: 88, Fee: 0, StateStr: '成功', Note: '活动补发' },
  ],
  [WITHDRAW]: [
    { Amount: 300, ActualAmount: 297, StateStr: '已出款' },
    { Amount: 20_000, ActualAmount: 0, StateStr: '已取消', Note: '银行维护中' },
  ],
  [USDT_DEPOSIT]: [{ DepositTypeStr: 'USDT_TRC20', Amount: 712.34, VCAmount: 100, Fee: 1, StateStr: '成功' }],
  [USDT_WITHDRAW]: [{ Amount: 719.464, VCAmount: 100, ActualAmount: 712.34, StateStr: '成功' }],
}

const bonuses = [
  { State: 'NONE', Bonus: 18.6, WalletCheckAmount: 500 },
  { State: 'NOTPAID', Bonus: 66.8, WalletCheckAmount: 500 },
  { State: 'NOT_ENOUGH', Bonus: 88, WalletCheckAmount: 5000 },
  { State: 'PAID', Bonus: 120.5, WalletCheckAmount: 800 },
  { State: 'CANCEL', Bonus: 5, WalletCheckAmount: 100 },
]

const dateOf = (time: number) => `${new Date(time).toISOString().slice(0, 10)}T00:00:00`

/** Deposits, withdrawals and benefits, all made up. */
export function moneyRecords({ clock }: World): Area {
  const reviewed = new Set<string>()

  /** A week for each benefit; the first one still runs. */
  const weeks = () =>
    bonuses.map((bonus, index) => {
      const time = businessDay(clock.now()) - 7 * index * DAY
      const [StartDate, EndDate] = [dateOf(time - 5 * DAY), dateOf(time + DAY)]
      const key = `${index + 1}`
      return {
        ...bonus,
        State: reviewed.has(key) ? 'REVIEWING' : bonus.State,
        time,
        StartDate,
        EndDate,
        Note: '彩票周薪',
        SettlementDate: dateOf(time + 2 * DAY),
        BonusWalletSummaryID: index + 1,
        BonusDetail: [
          { Date: StartDate, Type: '彩票周薪', Bonus: bonus.Bonus - 2 },
          { Date: EndDate, Type: '彩票周薪', Bonus: 2 },
        ],
      }
    })

  return {
    player: {
      'POST /api/DepositAndWithdrawRecord/Search': ({ json }) => {
        const search = json<Search & { RecordType: WithdrawAndDepositRecordType }>()
        const rows = (requests[search.RecordType] ?? []).map((row, index) => {
          const time = clock.now() - index * DAY - 1000
          return { ...row, time, CreateTime: new Date(time).toISOString() }
        })
        return page(rows, search, (row) => row)
      },

      'GET /api/BonusWallet/GetDateTimeSelection': () =>
        weeks().map(({ StartDate, EndDate }) => ({ StartDate, EndDate })),
      'POST /api/BonusWallet/Search': ({ json }) => page(weeks(), json(), (row) => row),
      'POST /api/BonusWallet/Review/:id': ({ path }) => {
        const id = path.id ?? ''
        if (reviewed.has(id)) return { result: 'REPEAT' }
        reviewed.add(id)
        return { result: 'SUCCESS' }
      },
    },
  }
}
