/*
 * Holds the catalogue of account functions, grouped into sections, and decides which of them a
 * player sees. `offeredSections` tests a section's flag first, then the place and flag of each
 * function in it, and drops sections left empty. Both levels go through `isOffered`, which reads
 * the user info from the store at each call, so a computed value built on it follows the store.
 * WeChat binding is not read there; the caller has to pass it in.
 */
import { DailyPayType } from '@/core/constants'
import { store } from '@/core/store'
import type { UserInfoState } from '@/core/store/userinfo'

/**
 * `dailyPayPermission` is left out because it is a list of kinds of pay, not a yes or no that
 * `isOffered` could return as it is.
 */
type Privilege = Exclude<keyof UserInfoState['privileges'], 'dailyPayPermission'>

/** A function of the account; most are pages. */
interface AccountFunction {
  /** The path without its leading "/", which also identifies saved shortcuts. */
  href: string
  name: string
  icon: string
  /** What the player must have to see it. */
  flag?: Privilege | 'isAgent' | 'weChatBinding'
  /** Restricts it to the tiles of the account page or to the shortcuts. */
  only?: 'tile' | 'shortcut'
}

/**
 * The section's own flag comes before those of its functions: if it isn't met, none of them is
 * offered, even one whose own flag is met.
 */
export interface Section {
  name: string
  flag?: AccountFunction['flag']
  functions: AccountFunction[]
}

export const CHANGE_SKIN = 'ChangeSkin'
/**
 * The query is part of the identifier. Saved shortcuts are compared with the whole `href`, so
 * changing this text would orphan those already saved.
 */
export const CUSTOMER_SERVICE = 'chat?isCustomerServiceRoom=1'

/** All functions in display order. */
export const sections: Section[] = [
  {
    name: '个人中心',
    functions: [
      { href: 'Deposit', name: '充值', icon: 'deposit', only: 'shortcut' },
      { href: 'WithdrawRequest', name: '提现', icon: 'withdraw', only: 'shortcut' },
      { href: 'ExternalGameTrans', name: '转账', icon: 'transfer', only: 'shortcut' },
      { href: 'BankCard', name: '银行卡管理', icon: 'card' },
      { href: 'AccountPassword', name: '密码管理', icon: 'lock' },
      { href: CHANGE_SKIN, name: '皮肤颜色', icon: 'palette', only: 'tile' },
      { href: 'WeChatBinding', name: '绑定微信', icon: 'chat', flag: 'weChatBinding' },
      { href: 'AccountSecurity', name: '账户安全', icon: 'shield' },
      { href: 'MyDailyPay', name: '我的日工资', icon: 'coin', flag: 'haveDailyPay' },
      { href: 'MyDailyRebate', name: '我的外接游戏日工资', icon: 'coin', flag: 'haveExternalGameDailyPay' },
      { href: 'MyDailyRebateTG', name: '我的TG棋牌日工资', icon: 'coin', flag: 'haveTGDailyPay' },
      {
        href: 'MyDailyRebateSport',
        name: '我的体育日工资',
        icon: 'coin',
        flag: 'haveSportGameDailyPay',
        only: 'tile',
      },
      { href: 'MyContract', name: '我的半月分红', icon: 'calendar', flag: 'haveContract' },
      {
        href: 'MyContractExternalGame',
        name: '我的外接游戏分红',
        icon: 'calendar',
        flag: 'haveExternalGameContract',
      },
      { href: 'BonusWallet', name: '待遇钱包', icon: 'wallet', flag: 'haveBonusWallet' },
      { href: 'Activity', name: '优惠活动', icon: 'gift' },
      { href: 'Logout', name: '登出', icon: 'arrow', only: 'shortcut' },
    ],
  },
  {
    name: '报表中心',
    functions: [
      { href: 'ProfitReport', name: '个人报表', icon: 'chart' },
      { href: 'TeamProfitReport', name: '团队报表', icon: 'chartgroup', flag: 'isAgent' },
      { href: 'CashFlowRecord', name: '帐变记录', icon: 'flow' },
      { href: 'BetRecord', name: '我的投注', icon: 'ticket' },
      { href: 'TeamBetRecord', name: '团队投注', icon: 'tickets', flag: 'isAgent' },
      { href: 'ActiveAccount', name: '有效人数', icon: 'usercheck', flag: 'isAgent' },
      { href: 'DepositAndWithdrawRecord', name: '充提纪录', icon: 'updown', only: 'tile' },
    ],
  },
  {
    name: '帮助中心',
    functions: [
      { href: 'AwardDetail', name: '奖金说明', icon: 'trophy' },
      { href: 'TradeAgreement', name: '交易协定', icon: 'doc' },
      { href: 'TradeAgreementCurrency', name: '数字货币存取教程', icon: 'book' },
      { href: CUSTOMER_SERVICE, name: '在线客服', icon: 'headset' },
    ],
  },
  {
    name: '用户管理',
    flag: 'isAgent',
    functions: [
      { href: 'Player', name: '用户管理', icon: 'users' },
      { href: 'CreatePlayer', name: '新增用户', icon: 'useradd' },
      { href: 'RegisterLink', name: '推广链接', icon: 'link' },
      { href: 'DailyPayManagement', name: '工资管理', icon: 'coin', flag: 'dailyPayCreationAllowed' },
      {
        href: 'DailyRebateManagement',
        name: '外接游戏日工资',
        icon: 'coin',
        flag: 'externalGameDailyPayCreationAllowed',
      },
      {
        href: 'DailyRebateTGManagement',
        name: 'TG棋牌日工资',
        icon: 'coin',
        flag: 'tgDailyPayCreationAllowed',
      },
      {
        href: 'DailyRebateSportManagement',
        name: '体育日工资',
        icon: 'coin',
        flag: 'sportDailyPayCreationAllowed',
        only: 'tile',
      },
      { href: 'DividendManagement', name: '半月分红管理', icon: 'calendar', flag: 'contractCreationAllowed' },
      {
        href: 'DividendExternalGameManagement',
        name: '外接游戏分红管理',
        icon: 'calendar',
        flag: 'externalGameContractCreationAllowed',
      },
    ],
  },
  {
    name: '占成管理',
    functions: [
      {
        href: 'ProportionalDividend',
        name: '周期分红占成',
        icon: 'pie',
        flag: 'haveProportionalDividend',
        only: 'tile',
      },
    ],
  },
]

/** The kinds of pay that give access to each page, unless the server sends the flag itself. */
const payTypes: Partial<Record<Privilege, DailyPayType[]>> = {
  dailyPayCreationAllowed: [DailyPayType.LOTTERY, DailyPayType.BET_PAY],
  externalGameDailyPayCreationAllowed: [DailyPayType.VIDEO_SLOT],
  tgDailyPayCreationAllowed: [DailyPayType.TG_PAY],
  sportDailyPayCreationAllowed: [DailyPayType.SPORT],
}

/** Whether the player meets the condition of a function. */
export function isOffered(flag: AccountFunction['flag'], hasWeChatBinding = false) {
  // Read on every call and not once for the module, because the privileges may arrive or change
  // after it was loaded.
  const { isAgent, privileges } = store.state.userinfo
  if (!flag) return true
  if (flag === 'isAgent') return isAgent
  if (flag === 'weChatBinding') return hasWeChatBinding
  // A flag that is set wins, also when it is `false`; `??` turns to the kinds of pay only for null
  // or undefined. With `dailyPayPermission: [DailyPayType.TG_PAY]` and no flags,
  // `tgDailyPayCreationAllowed` holds and `dailyPayCreationAllowed` doesn't. A flag without an
  // entry in `payTypes`, such as `haveContract`, ends as `false` through `!!undefined`.
  return privileges[flag] ?? !!payTypes[flag]?.some((type) => privileges.dailyPayPermission.includes(type))
}

/** The functions that the player sees in one place, without empty sections. */
export function offeredSections(place: 'tile' | 'shortcut', hasWeChatBinding: boolean) {
  // `only = place` lets a function without a restriction pass in either place. For shortcuts, the
  // last section loses its single function, which is for tiles only, and so disappears as a whole.
  // The mapping builds new section objects, which leaves the shared `sections` untouched, but the
  // function objects in them are the same ones and must not be changed by callers.
  return sections
    .filter(({ flag }) => isOffered(flag, hasWeChatBinding))
    .map(({ name, functions }) => ({
      name,
      functions: functions.filter(
        ({ flag, only = place }) => only === place && isOffered(flag, hasWeChatBinding),
      ),
    }))
    .filter(({ functions }) => functions.length > 0)
}
