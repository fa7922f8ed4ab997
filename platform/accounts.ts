import { CurrencyType, GoogleAuthenticatorItem } from '@/core/constants'
import { DEFAULT_PASSWORD, VERIFICATION_CODE } from './passwords'
import type { Player } from './players'

/** What an account starts with. */
export const newAccount = {
  password: 'Xinglan2024',
  fundPassword: 'Zijinmima2024',
  isAgent: false,
  wallet: 1_000_000,
  greetings: '星光灿烂',
  headPicture: '0',
  googleItems: GoogleAuthenticatorItem.Login,
  asksQuestions: true,
  patternLogin: false,
  hasWeChat: false,
  luckyShares: 0,
  bankCards: [{ bank: 'ICBC', holder: '陈星河', number: '6222021001116245702' }],
  usdtAddresses: {},
} satisfies Partial<Player>

/** The ready accounts: a team of three levels below `agentone`, and one for each way through the login. */
export const accounts: Player[] = [
  {
    ...newAccount,
    userName: 'playerone',
    nickName: '小星',
    agent: 'agentone',
    bankCards: [...newAccount.bankCards, { bank: 'HZURCB', holder: '陈星河', number: '6228583311100450316' }],
    usdtAddresses: { [CurrencyType.USDT_TRC20.key]: 'TQx7mB4cLr9dKw2nVhE8sYp5JzGt3RfUoa' },
    luckyShares: 10,
  },
  { ...newAccount, userName: 'agentone', nickName: '阿澜', isAgent: true },
  { ...newAccount, userName: 'taishan01', nickName: '泰山', agent: 'agentone', isAgent: true },
  { ...newAccount, userName: 'moonlin88', nickName: '小月', agent: 'agentone', isAgent: true },
  { ...newAccount, userName: 'river2024', nickName: '大河', agent: 'agentone' },
  { ...newAccount, userName: 'haishan', nickName: '海山', agent: 'taishan01', isAgent: true },
  { ...newAccount, userName: 'qingfeng66', nickName: '清风', agent: 'taishan01' },
  { ...newAccount, userName: 'anning88', nickName: '安宁', agent: 'haishan' },
  { ...newAccount, userName: 'nogreeting', nickName: '新人', greetings: '' },
  {
    ...newAccount,
    userName: 'googlecode',
    nickName: '小谷',
    googleCode: VERIFICATION_CODE,
    email: 'googlecode@example.com',
  },
  { ...newAccount, userName: 'emailone', nickName: '小邮', email: 'emailone@example.com' },
  {
    ...newAccount,
    userName: 'questions',
    nickName: '远方',
    questions: [
      { code: 1, text: '您的小学叫什么名字？', answer: '星澜小学' },
      { code: 2, text: '您最喜欢的颜色是？', answer: '蓝色' },
    ],
  },
  { ...newAccount, userName: 'defaultpwd', nickName: '小默', password: DEFAULT_PASSWORD },
  { ...newAccount, userName: 'simplepwd', nickName: '小简', password: 'abc123' },
  { ...newAccount, userName: 'patternone', nickName: '小画', pattern: '14789', patternLogin: true },
  { ...newAccount, userName: 'littlemoney', nickName: '小钱', wallet: 100_000, drawLimit: 200 },
  { ...newAccount, userName: 'nofundpwd', nickName: '小空', fundPassword: '', bankCards: [] },
  { ...newAccount, userName: 'betpassword', nickName: '小锁', betPassword: 'bet12345' },
  { ...newAccount, userName: 'wechatone', nickName: '小微', hasWeChat: true },
  { ...newAccount, userName: 'disabled1', nickName: '小停', disabledNote: '账号已停用，请联系客服' },
]
