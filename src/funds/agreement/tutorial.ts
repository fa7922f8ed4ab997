/**
 * Holds the texts of the USDT tutorial and joins them into its steps. Registration and binding are
 * the same for all exchanges, while paying in and selling come from the chosen exchange's entry.
 */
const registration = [
  '手机号码和邮箱必须是您本人的；密码的第一个字须为大写字母；推荐人可以不填。',
  '注册后请完成实名认证和身份认证，并绑定谷歌验证，登录和交易时都会用到。',
  '点选人像图标可以查看绑定的资料：邮箱、手机和谷歌验证的作用，相当于银行卡、支付密码和资金密码。',
]

const binding = [
  '在交易所的资产里选择USDT充币，选择链名称（TRC20或ERC20），复制您的充币地址。',
  '到平台的银行卡管理，点选同一条链的“绑定出款USDT”，贴上地址并确认添加。',
  '以上步骤绑定的，是您从平台提款时使用的地址。',
]

/**
 * Shared by the exchanges. Those that add a note spread it into a new array, so the others don't
 * get the note.
 */
const payingIn = [
  '在平台的充值页面选择虚拟币，选择链后点选“申请汇款”，复制钱包地址。',
  '在交易所选择USDT提币，选择同一条链，贴上钱包地址并输入数量。',
  '转出成功后，交易所的提币记录会显示完成，并以短信和邮件通知您，款项立即到账。',
]
const verified = '提币时需要输入谷歌验证码或短信验证码。'

const paidOut = '卖出后，款项会直接汇入您绑定的银行卡或支付宝。'

/** How to buy, move and sell USDT at each exchange. The platform supplies the text of the first step. */
export const exchanges = {
  Binance: {
    name: '币安',
    content: 'BinanceContent',
    payingIn,
    selling: ['将USDT由现货账户划转到法币账户。', paidOut],
  },
  Huobi: {
    name: '火币',
    content: 'HuobiContent',
    payingIn: [...payingIn, verified],
    selling: [
      '在资产里将USDT由币币账户划转到法币账户，再到法币交易变现。',
      '请选择认证商家，以绑定的银行卡或支付宝收款；不要转到私聊或微信，只接受与绑定资料相符的付款。',
    ],
  },
  OKEX: {
    name: 'OKEX',
    content: 'OKEXContent',
    payingIn: [...payingIn, verified],
    selling: ['将USDT由交易账户划转到资金账户。', paidOut],
  },
} as const

/**
 * Derived from the object, so a new exchange is accepted by stepsAt without a change here.
 */
type Exchange = (typeof exchanges)[keyof typeof exchanges]

/** The steps after the first one. */
export const stepsAt = (exchange: Exchange) => [
  { title: '第二步：注册细节', notes: registration },
  { title: '第三步：在星澜平台绑定提款虚拟币地址', notes: binding },
  { title: '第四步：平台充值解析', notes: exchange.payingIn },
  { title: '第五步：怎么把虚拟币变现', notes: exchange.selling },
]
