/*
 * Joins a fixed table of tabs with the account functions: the table sets the order and some
 * captions, the functions supply the other names and the flags of the links. `memberMenu` drops
 * the tabs that are not offered, resolves the links of the rest, and picks the tab that contains
 * the given path. Offers are checked anew on each call.
 */
import { isOffered, sections } from '@/account/functions'

/**
 * Flattened so that a link finds its function in whichever section it stands.
 */
const functions = sections.flatMap((section) => section.functions)

/** The tabs of the member menu with their links, whose captions are those of the functions unless given here. */
const groups = [
  {
    classification: 'Banking',
    caption: '充/提/转',
    links: {
      Deposit: '快速充值',
      WithdrawRequest: '申请提现',
      ExternalGameTrans: '资金转换',
      DepositAndWithdrawRecord: '',
    },
  },
  {
    classification: 'MyAccount',
    caption: '个人中心',
    links: {
      MyAccountCenter: '个人中心',
      AccountPassword: '',
      AccountSecurity: '',
      MyDailyPay: '',
      MyDailyRebate: '',
      MyDailyRebateTG: '',
      MyDailyRebateSport: '',
      MyContract: '',
      MyContractExternalGame: '',
      BonusWallet: '',
    },
  },
  {
    classification: 'Report',
    caption: '报表中心',
    links: {
      ProfitReport: '盈亏报表',
      BetRecord: '投注记录',
      ScheduleRecord: '追号记录',
      CashFlowRecord: '',
      ActiveAccount: '',
    },
  },
  {
    classification: 'Team',
    caption: '用户管理',
    flag: 'isAgent',
    links: {
      Player: '',
      CreatePlayer: '',
      RegisterLink: '',
      DailyPayManagement: '',
      DailyRebateManagement: '',
      DailyRebateTGManagement: '',
      DailyRebateSportManagement: '',
      DividendManagement: '',
      DividendExternalGameManagement: '',
    },
  },
  {
    classification: 'Share',
    caption: '占成管理',
    flag: 'haveProportionalDividend',
    links: { ProportionalDividend: '' },
  },
  {
    classification: 'Helper',
    caption: '帮助中心',
    links: { AwardDetail: '', TradeAgreement: '', TradeAgreementCurrency: '数字币存取教程' },
  },
] as const

/** The tabs that the player sees, and the links of the one that the page at `path` belongs to. */
export function memberMenu(path: string) {
  // A group without a flag passes `undefined` to `isOffered`. The links inside `tabs` stay
  // unfiltered and carry their flags along.
  const tabs = groups
    .filter((group) => isOffered('flag' in group ? group.flag : undefined))
    .map(({ classification, caption, links }) => ({
      classification,
      caption,
      links: Object.entries(links).map(([href, own]) => {
        // The keys of `links` must equal the `href` of a function to get its name and flag:
        // `AccountPassword` takes the function's name, while `Deposit` keeps 快速充值.
        const known = functions.find((item) => item.href === href)
        return { caption: own || known?.name || '', to: `/${href}`, flag: known?.flag }
      }),
    }))
  // The match is exact, so `/Player` finds its tab but a longer path would not. It looks through
  // unfiltered links, so a page whose own link is not offered still finds its tab.
  const here = tabs.find(({ links }) => links.some(({ to }) => to === path))
  return { tabs, links: here?.links.filter(({ flag }) => isOffered(flag)) ?? [] }
}
