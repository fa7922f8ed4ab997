/*
 * Keeps a row with a balance for each wallet and offers two ways to move money: a transfer between
 * two wallets and a recycling from all platforms. The lottery row is there from the start; the
 * platforms follow with the Init reply and load their balances independently. Balances also come
 * from the store and from the recycling reply, and they all pass through `showBalance`, where the
 * newest one for a wallet wins. The two forms share `isBusy`, so neither starts while the other is
 * locked.
 */
import { computed, reactive, shallowReactive, watch } from 'vue'
import { ExternalGameTransState, GameType } from '@/core/constants'
import { latest, postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { plainText } from '@/ui/dialogs'
import { tellStatus } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'
import { bankCardNotice, movedBetween, transferForm } from './transfers'

interface Wallet {
  type: GameType
  name: string
  /**
   * A number, or the text shown in its place while loading or after a failure.
   */
  balance: number | string
  /**
   * One per wallet, so that an answer for one never outdates a request for another.
   */
  newest: ReturnType<typeof latest>
}

interface InitReply {
  ExternalGameTypes?: { Text?: string | null; Value: GameType }[] | null
  RedirectToCreateBankCard?: boolean
}

interface RecycleReply {
  /** A refusal or notice, which comes without balances. */
  Message?: string | null
  WalletAmount?: number
  ExternalGameBalance?: { GameType: GameType; State: ExternalGameTransState; Balance: number }[] | null
}

const LOADING = '更新中'
const UNKNOWN = '无法取得'

/** The server sends a bare number. */
function readBalance(reply: unknown) {
  // A missing reply becomes NaN and then `UNKNOWN`, so it can't pass for a balance of 0.
  const balance = Number.parseFloat(String(reply))
  return Number.isNaN(balance) ? UNKNOWN : balance
}

/** Moves money between any two wallets of the player, or all of it back from the platforms. */
export function useFundTransfer() {
  const tellAndGo = useTellAndGo()
  // Each row is made reactive here because the shallow `wallets` tracks only the list itself.
  const newWallet = (type: GameType, name: string): Wallet =>
    reactive({ type, name, balance: LOADING, newest: latest() })
  const own = newWallet(GameType.LOTTERY, '彩票帐户')
  const wallets = shallowReactive([own])
  let needsBankCard = false

  /** Drops an older answer, which may not know of the latest transfer. */
  async function showBalance(wallet: Wallet, answer: Promise<number | string>) {
    const balance = await wallet.newest(answer)
    // Compared with undefined, as a balance of 0 must be shown too.
    if (balance !== undefined) wallet.balance = balance
  }

  function loadBalance(wallet: Wallet) {
    wallet.balance = LOADING
    const path = wallet.type
      ? `/api/ExternalGameTrans/GetExternalGameBalance/${wallet.type}`
      : '/api/Wallet/GetWalletAmount'
    // A failure turns into a text, so callers that don't wait need no catch of their own.
    const request = postForm(path, {}, { ownFailure: true }).then(readBalance, (error) => {
      console.error(error)
      return UNKNOWN
    })
    return showBalance(wallet, request)
  }

  /** Only waits for the lottery wallet, as a platform may be closed for long. False if its balance didn't come. */
  async function loadBalances() {
    // Starts the requests of all wallets but keeps only the first, which is `own` because
    // platforms are added after it.
    const [ownRow] = wallets.map(loadBalance)
    await ownRow
    return own.balance !== UNKNOWN
  }

  const { state, load } = useLoad(
    () => postForm<InitReply>('/api/ExternalGameTrans/Init'),
    (reply) => {
      needsBankCard = !!reply.RedirectToCreateBankCard
      const platforms = (reply.ExternalGameTypes ?? []).map(({ Text, Value }) => newWallet(Value, Text ?? ''))
      wallets.push(...platforms)
      platforms.forEach(loadBalance)
    },
    tellStatus,
  )
  loadBalance(own)
  // follows prizes and payments
  watch(
    () => store.state.userinfo.walletAmount,
    (amount) => showBalance(own, Promise.resolve(amount)),
  )
  // Every transfer sets a new array, so this also runs when the same two wallets are used again.
  watch(movedBetween, (types) => {
    for (const wallet of wallets) if (types.includes(wallet.type)) loadBalance(wallet)
  })

  // The empty array vanishes in `flatMap`: from the lottery to AG gives `AG`, from AG to TG gives
  // `AG→TG`.
  const platformName = (type: GameType) =>
    (type !== GameType.LOTTERY && wallets.find((wallet) => wallet.type === type)?.name) || []

  const transfers = useMoneyForm({
    ...transferForm,
    reload: loadBalances,
    about: ({ TransFrom, TransTo }) => [TransFrom, TransTo].flatMap(platformName).join('→'),
  })

  const recycling = useMoneyForm({
    name: 'recycling',
    start: () => ({}),
    send: () => postJSON<RecycleReply>('/api/ExternalGameTrans/Recycle', {}, { mustFinish: true }),
    refusal: ({ Message }) => Message ?? undefined,
    done({ WalletAmount, ExternalGameBalance }, tell) {
      // Going through `showBalance` also outdates balance requests that are still under way.
      showBalance(own, Promise.resolve(readBalance(WalletAmount)))
      const left: string[] = []
      for (const { GameType: type, State, Balance } of ExternalGameBalance ?? []) {
        const wallet = wallets.find((wallet) => wallet.type === Number(type))
        // A platform without a row is named by its number.
        if (State !== ExternalGameTransState.SUCCESS) left.push(wallet?.name ?? `${type}`)
        else if (wallet) showBalance(wallet, Promise.resolve(Balance))
      }
      return tell(left.length ? plainText(`以下平台尚未回收：${left.join('、')}`) : '转换成功')
    },
    reload: loadBalances,
    gives: true,
    about: () => '一键回收',
    failText: '发生错误',
  })

  const isBusy = computed(() => transfers.isLocked.value || recycling.isLocked.value)

  function transfer() {
    if (isBusy.value) return
    // Checked before submitting, so that nothing is sent without a bank card.
    if (needsBankCard) tellAndGo(bankCardNotice, '/CreateBankCard')
    else transfers.submit()
  }

  return {
    wallets,
    /** The state of the list of platforms. */
    state,
    load,
    form: transfers.form,
    formError: transfers.formError,
    isBusy,
    transfer,
    recycle: () => !isBusy.value && recycling.submit(),
  }
}
