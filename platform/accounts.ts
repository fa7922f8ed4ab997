import type { Player } from './players'

const base = {
  password: 'Xinglan2024',
  isAgent: false,
  wallet: 100_000_000,
  greetings: '星光灿烂',
} satisfies Partial<Player>

/** The ready accounts, one for each way through the login. */
export const accounts: Player[] = [
  { ...base, userName: 'playerone', nickName: '星星' },
  { ...base, userName: 'agentone', nickName: '老板', isAgent: true },
  { ...base, userName: 'nogreeting', nickName: '新人', greetings: '' },
  { ...base, userName: 'googlecode', nickName: '谷歌', googleCode: '246810' },
  {
    ...base,
    userName: 'questions',
    nickName: '远方',
    questions: [{ code: 1, text: '您的小学名称是？', answer: '星澜小学' }],
  },
  { ...base, userName: 'defaultpwd', nickName: '默认', password: 'a123456' },
  { ...base, userName: 'patternone', nickName: '手势', pattern: '14789' },
  { ...base, userName: 'emailone', nickName: '邮箱', email: 'emailone@example.com', googleCode: '246810' },
  { ...base, userName: 'disabled1', nickName: '停用', disabledNote: '账号已停用，请联系客服' },
]
