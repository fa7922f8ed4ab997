/** The drawn screens of a wallet app: title, content and button. */
export const screens = {
  search: ['', 'apps', ''],
  app: ['应用详情', 'app', '获取'],
  iosSite: ['官方下载页', 'app', 'iOS版'],
  androidSite: ['官方下载页', 'app', 'Android版'],
  terms: ['用户协议', 'lines', '同意'],
  create: ['创建钱包', 'fields', '下一步'],
  password: ['设置密码', 'fields', '确定'],
  words: ['助记词', 'words', '已记下'],
  check: ['验证助记词', 'words', '确认'],
  coins: ['添加币种', 'coins', '完成'],
  home: ['资产', 'coins', ''],
  network: ['选择网络', 'coins', 'TRON'],
  receive: ['收款地址', 'lines', '复制'],
  send: ['转账', 'fields', '下一步'],
  confirm: ['确认转账', 'lines', '确认'],
  record: ['交易记录', 'coins', ''],
  detail: ['交易详情', 'lines', '查看区块'],
  block: ['区块信息', 'lines', '复制哈希值'],
} as const

/**
 * Taken from the keys of `screens`, so a step that names a screen without an entry there does not
 * compile. Renaming a screen means changing the steps that use it, and the compiler points to each
 * of them.
 */
export type Screen = keyof typeof screens

/** One step of a lesson, with the screens that it shows. */
export type Step = readonly [text: string, ...screens: Screen[]]

/**
 * The data of one wallet is written once, for iOS, and `lessonsOf` derives the Android lesson from
 * it. That works only as long as the phones differ in nothing but the first step.
 */
interface Wallet {
  name: string
  /**
   * The name as its maker writes it, with capitals and spaces, whereas `name` is a plain
   * lower-case word: `Trust Wallet` beside `trustwallet`.
   */
  title: string
  /** Replaces the first step on Android phones if more than the app market differs. */
  androidStart?: Step
  /**
   * The first step must be the installation, because it is the one that gets reworded or replaced
   * for Android; the rest is shared by both lessons. A step may come without any screen, as one of
   * TronLink's does.
   */
  steps: readonly Step[]
}

/** How to set up each wallet and pay USDT-TRC20 with it. Any other currency that is sent is lost. */
export const wallets: readonly Wallet[] = [
  {
    name: 'imtoken',
    title: 'imToken',
    steps: [
      ['在App Store搜索imToken并下载安装。', 'search', 'app'],
      ['打开应用，选择创建身份，填写名称与密码。', 'create', 'password'],
      ['选择需要的币种。', 'coins', 'home'],
      ['按顺序抄下12个助记词，再从打乱的词中依次点选。', 'words', 'check'],
      ['在首页点加号，可以继续添加币种。', 'home', 'coins'],
      ['在首页切换到TRON（TRX）网络。', 'home', 'network'],
      ['打开TRX钱包中的USDT，点转账。', 'home', 'send'],
      ['输入收款地址与金额。', 'send', 'confirm'],
      ['核对地址与金额，输入钱包密码确认。', 'confirm', 'password'],
      ['打开这笔转账的详情，查看区块哈希值。', 'record', 'detail'],
      ['打开所在区块，查看区块信息。', 'detail', 'block'],
    ],
  },
  {
    name: 'ownbit',
    title: 'Ownbit',
    steps: [
      ['在App Store搜索Ownbit并下载安装。', 'search', 'app', 'terms'],
      ['打开应用，创建个人钱包。', 'create', 'password'],
      ['选择助记词的数量与币种，币种要有USDT-TRC20。', 'words', 'coins', 'home'],
      ['按顺序抄下助记词，再验证一次。', 'words', 'check', 'home'],
      ['首页列出各币种的资产。', 'home'],
      ['打开USDT-TRC20，输入对方的TRC20地址与金额后发送。', 'send', 'confirm'],
      ['打开转账凭证，在区块浏览器中查看这笔交易。', 'record', 'detail'],
      ['查看区块信息。', 'detail', 'block'],
    ],
  },
  {
    name: 'tronlink',
    title: 'TronLink',
    steps: [
      ['在App Store搜索TronLink并下载安装。', 'search', 'app'],
      ['打开应用，将用户协议滑到底部后同意。', 'terms'],
      ['选择创建钱包，设置钱包名称与含大小写字母的密码。', 'create', 'password'],
      ['按顺序抄下12个助记词，再依提示选出其中3个。', 'words', 'check', 'home'],
      ['打开USDT（TRC20），点转账，输入收款地址与金额。', 'home', 'send'],
      ['依应用的提示完成转账，再打开交易记录。'],
      ['查看区块信息。', 'detail', 'block'],
    ],
  },
  {
    name: 'bitpie',
    title: 'Bitpie',
    androidStart: ['用手机浏览器打开Bitpie的官方下载页，下载Android版。', 'androidSite'],
    steps: [
      ['用手机浏览器打开Bitpie的官方下载页，下载iOS版。', 'iosSite'],
      ['打开应用，创建钱包。', 'create'],
      ['按顺序抄下12个助记词，再依序输入一次。', 'words', 'check'],
      ['输入两次六位数密码。', 'password'],
      ['选择要关注的币种，要有USDT-TRC20。', 'coins'],
      ['在首页切换币种，打开收款，选择USDT-TRC20，即是您的收款地址。', 'receive'],
      ['转账时选择USDT-TRC20，输入收款地址与金额。', 'send'],
      ['打开这笔交易的详情。', 'record', 'detail'],
      ['打开所在区块，可以复制区块哈希值。', 'detail', 'block'],
    ],
  },
  {
    name: 'trustwallet',
    title: 'Trust Wallet',
    steps: [
      ['在App Store搜索Trust Wallet并下载安装。', 'search', 'app'],
      ['打开应用，创建新钱包。', 'terms', 'create', 'password'],
      ['按顺序备份助记词。', 'words'],
      ['添加币种，搜索并打开USDT-TRC20。', 'coins', 'home'],
      ['在首页打开TRON网络的USDT。', 'home'],
      ['点发送，输入收款地址与金额。', 'send', 'confirm'],
      ['打开这笔交易的详情。', 'detail'],
      ['查看区块信息。', 'detail', 'block'],
    ],
  },
  {
    name: 'tokenpocket',
    title: 'TokenPocket',
    steps: [
      ['在App Store搜索TokenPocket并下载安装。', 'app'],
      ['打开应用，进入钱包管理。', 'home', 'create'],
      ['选择TRON网络。', 'network', 'create'],
      ['创建钱包，填写名称与密码，勾选用户协议。', 'create', 'password', 'terms'],
      ['按顺序抄下助记词，再验证一次。', 'words', 'check'],
      ['钱包建立完成，可以收付USDT-TRC20。', 'receive'],
    ],
  },
]

/** How a player checks a result by himself. */
export const verification: readonly Step[] = [
  ['打开钱包的交易记录，点开这笔转账。', 'record', 'detail'],
  ['打开所在区块，找到区块哈希值。', 'detail', 'block'],
  ['对照区块哈希值的最后两位：一位数字、一位字母即中奖。'],
]

/** The lesson for each kind of phone: only the installation of the app differs. */
export function lessonsOf({ steps, androidStart }: Wallet) {
  // Splits the first step into its text and its screens, and keeps the remaining steps apart. The
  // default stands in for an empty list, so `text` is then an empty string and not undefined, and
  // the replacement below does not throw.
  const [[text, ...first] = [''], ...rest] = steps
  // A wallet's own Android step wins. Otherwise only the name of the market changes and the
  // screens stay: `在App Store搜索imToken并下载安装。` becomes `在手机应用市场搜索imToken并下载安装。`. A text that does
  // not mention the App Store would pass unchanged, which is why Bitpie, whose first step names
  // the iOS download and shows `iosSite`, brings its own.
  const start: Step = androidStart ?? [text.replace('App Store', '手机应用市场'), ...first]
  // The iOS lesson hands out the wallet's own array, while the Android one is a new array around
  // the same later steps. Neither may be changed by the caller, or the shared data would change
  // with it.
  return [
    { title: 'IOS注册教学', steps },
    { title: 'Android注册教学', steps: [start, ...rest] },
  ]
}
