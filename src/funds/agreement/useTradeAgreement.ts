import { shallowRef } from 'vue'
import { refreshTo } from '@/core/device/fullLoad'
import { AppStorage } from '@/core/device/storage'
import { postForm } from '@/core/server/request'
import { useLoad } from '@/ui/forms/useLoad'

const { local, keys } = AppStorage

type Texts = Record<
  | 'Content'
  | 'DepositAndWithdrawalContent'
  | 'AccountBetContent'
  | 'USDTContent'
  | 'BinanceContent'
  | 'HuobiContent'
  | 'OKEXContent',
  string | null
>

/** The texts of the agreement and of the tutorial, which the platform keeps together. */
export function useTradeAgreement() {
  const texts = shallowRef<Partial<Texts>>()
  const { state, load } = useLoad(
    () => postForm<Partial<Texts>>('/api/TradeAgreement/GetTradeAgreement'),
    (reply) => {
      texts.value = reply
    },
  )
  return { texts, state, load }
}

/** The answers to the agreement, which the login on wide screens asks for. */
export const tradeAgreementAnswers = {
  agree(skipsNextTime: boolean) {
    if (skipsNextTime) local.set(keys.SKIP_TRADEAGREEMENT, true)
  },
  disagree: () => refreshTo('/Login'),
}
