import { computed, reactive } from 'vue'
import { useRouter } from 'vue-router'
import { ExternalGameTransState, GameType } from '@/core/constants'
import { postForm, postJSON } from '@/core/request'
import { $dialog, plainText } from '@/shell/dialogs'
import { tellStatus } from '@/shell/forms/tellFailure'
import { useMoneyForm } from '@/shell/forms/useMoneyForm'
import {
  bankCardNotice,
  checkAmount,
  refusalOf,
  sendTransfer,
  type Transfer,
  tellTransfer,
} from './transfers'

interface Wallet {
  type: GameType
  name: string
  balance: number | string
}

interface InitReply {
  ExternalGameTypes?: { Text: string; Value: GameType }[] | null
  RedirectToCreateBankCard?: boolean
}

interface RecycleReply {
  /** A refusal or notice in place of the balances. */
  Message?: string | null
  WalletAmount?: number
  ExternalGameBalance?: { GameType: GameType; State: ExternalGameTransState; Balance: number }[] | null
}

const LOADING = '更新中'
const UNKNOWN = '无法取得'

/** Moves money between any two wallets of the player, or all of it back from the platforms. */
export function useFundTransfer() {
  const router = useRouter()
  const wallets = reactive<Wallet[]>([{ type: GameType.LOTTERY, name: '彩票帐户', balance: LOADING }])
  let needsBankCard = false

  async function loadBalance(wallet?: Wallet) {
    if (!wallet) return
    wallet.balance = LOADING
    const path = wallet.type
      ? `/api/ExternalGameTrans/GetExternalGameBalance/${wallet.type}`
      : '/api/Wallet/GetWalletAmount'
    try {
      const balance = await postForm<number>(path, {}, { ownFailure: true })
      wallet.balance = Number.isFinite(Number(balance)) && balance !== null ? balance : UNKNOWN
    } catch (error) {
      console.error(error)
      wallet.balance = UNKNOWN
    }
  }

  const loadBalances = () => Promise.all(wallets.map(loadBalance))
  const walletOf = (type: GameType) => wallets.find((wallet) => wallet.type === type)

  async function load() {
    try {
      const reply = await postForm<InitReply | null>('/api/ExternalGameTrans/Init', {}, { background: true })
      needsBankCard = !!reply?.RedirectToCreateBankCard
      const platforms = (reply?.ExternalGameTypes ?? []).map(
        ({ Text, Value }): Wallet => ({ type: Value, name: Text, balance: LOADING }),
      )
      wallets.push(...platforms)
    } catch (error) {
      tellStatus(error)
    }
    loadBalances()
  }
  load()

  const transfers = useMoneyForm({
    start: (): Transfer => ({
      TransFrom: GameType.LOTTERY,
      TransTo: GameType.LOTTERY,
      Amount: '',
      DrawPassword: '',
    }),
    check: (form) => checkAmount(form),
    async send(form) {
      const reply = await sendTransfer(form)
      for (const type of new Set([form.TransFrom, form.TransTo])) loadBalance(walletOf(type))
      return reply
    },
    refusal: refusalOf,
    done: tellTransfer,
    unknown: loadBalances,
    failText: '发生错误',
  })

  const recycling = useMoneyForm({
    start: () => ({}),
    send: () => postJSON<RecycleReply>('/api/ExternalGameTrans/Recycle', {}, { mustFinish: true }),
    refusal: ({ Message }) => Message ?? undefined,
    done({ WalletAmount, ExternalGameBalance }) {
      const own = walletOf(GameType.LOTTERY)
      if (own && WalletAmount !== undefined) own.balance = WalletAmount
      const left: string[] = []
      for (const { GameType: type, State, Balance } of ExternalGameBalance ?? []) {
        const wallet = walletOf(Number(type) as GameType)
        if (State !== ExternalGameTransState.SUCCESS) left.push(wallet?.name ?? `${type}`)
        else if (wallet) wallet.balance = Balance
      }
      return $dialog.warning(left.length ? plainText(`以下平台未能回收：${left.join('、')}`) : '转换成功')
    },
    unknown: loadBalances,
    failText: '发生错误',
  })

  const isBusy = computed(() => transfers.isLocked.value || recycling.isLocked.value)

  async function transfer() {
    if (isBusy.value) return
    if (!needsBankCard) return transfers.submit()
    await $dialog.warning(bankCardNotice)
    router.push('/CreateBankCard')
  }

  return {
    wallets,
    form: transfers.form,
    formError: transfers.formError,
    isBusy,
    transfer,
    recycle: () => !isBusy.value && recycling.submit(),
  }
}
