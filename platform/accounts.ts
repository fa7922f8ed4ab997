import { DEFAULT_PASSWORD, VERIFICATION_CODE } from './passwords'
import type { Player } from './players'

/** What an account starts with. */
export const newAccount = {
  password: 'Xinglan2024',
  isAgent: false,
  wallet: 1_000_000,
  greetings: '星光灿烂',
} satisfies Partial<Player>

/** The ready accounts, one for each way through the login. */
export const accounts: Player[] = [
  { ...newAccount, userName: 'playerone', nickName: '小星' },
  { ...newAccount, userName: 'agentone', nickName: '阿澜', isAgent: true },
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
  { ...newAccount, userName: 'patternone', nickName: '小画', pattern: '14789' },
  { ...newAccount, userName: 'littlemoney', nickName: '小钱', wallet: 100_000 },
  { ...newAccount, userName: 'betpassword', nickName: '小锁', betPassword: 'bet12345' },
  { ...newAccount, userName: 'wechatone', nickName: '小微' },
  { ...newAccount, userName: 'disabled1', nickName: '小停', disabledNote: '账号已停用，请联系客服' },
]
