import type { Area, World } from '../world'
import { account } from './account'
import { accountCenter } from './accountCenter'
import { activities } from './activities'
import { agentPlayers } from './agentPlayers'
import { agreement } from './agreement'
import { announcements } from './announcements'
import { awards } from './awards'
import { bankCards } from './bankCards'
import { betPlans } from './betPlans'
import { bets } from './bets'
import { chat } from './chat'
import { chatGroups } from './chatGroups'
import { collections } from './collections'
import { contracts } from './contracts'
import { coupons } from './coupons'
import { dailyInterest } from './dailyInterest'
import { dailyPay } from './dailyPay'
import { deposits } from './deposits'
import { dividendRecords } from './dividendRecords'
import { drawHistory } from './drawHistory'
import { games } from './games'
import { hashGames } from './hashGames'
import { lines } from './lines'
import { lionKingContest } from './lionKingContest'
import { login } from './login'
import { moneyRecords } from './moneyRecords'
import { outsideGames } from './outsideGames'
import { password } from './password'
import { proportionalDividend } from './proportionalDividend'
import { protections } from './protections'
import { records } from './records'
import { redPackets } from './redPackets'
import { register } from './register'
import { registerLinks } from './registerLinks'
import { reports } from './reports'
import { roads } from './roads'
import { severalGames } from './severalGames'
import { teamFigures } from './teamFigures'
import { transfers } from './transfers'
import { videos } from './videos'
import { wechat } from './wechat'
import { withdrawals } from './withdrawals'

/** Every area makes its routes and its state for one world. */
export const areas: ((world: World) => Area)[] = [
  lines,
  login,
  password,
  register,
  wechat,
  account,
  accountCenter,
  protections,
  bankCards,
  deposits,
  withdrawals,
  agreement,
  games,
  collections,
  awards,
  records,
  moneyRecords,
  reports,
  teamFigures,
  bets,
  betPlans,
  severalGames,
  agentPlayers,
  registerLinks,
  transfers,
  dailyPay,
  contracts,
  dividendRecords,
  proportionalDividend,
  hashGames,
  outsideGames,
  activities,
  dailyInterest,
  coupons,
  lionKingContest,
  announcements,
  videos,
  drawHistory,
  roads,
  chat,
  chatGroups,
  redPackets,
]
