/*
 * Answers the request for the payment agreement with one constant object, the same for every
 * player. The texts hold HTML line breaks, so they are written to be shown as markup.
 */
import type { Area } from '../world'

const texts = {
  Content: '欢迎来到星澜。<br>请在投注前阅读各游戏的规则。',
  DepositAndWithdrawalContent: '提款前须达到所需的投注量。<br>提款只会汇入您本人的账户。',
  AccountBetContent: '每位会员只能拥有一个帐号。<br>注单以平台的记录为准。',
  USDTContent: 'USDT是与美元等值的虚拟币。<br>介绍请见 https://tether.example/about 网站。',
  BinanceContent: '请至 https://binance.example/download 下载并注册。',
  HuobiContent: '请至 https://huobi.example/download 下载并注册。',
  OKEXContent: '请至 https://okex.example/download 下载并注册。',
  Enabled: true,
}

/** The terms for payments, and the guide to digital currency. */
export const agreement = (): Area => ({
  player: { 'POST /api/TradeAgreement/GetTradeAgreement': () => texts },
})
