/*
 * Plays the part of outside game platforms: it lists their games, opens them by ticket and moves
 * money between a player's wallet and the platforms' wallets. CreateOrLogin stores a session under
 * a fresh ticket and returns an address holding it; the page at that address then calls balance
 * and play with the same ticket. These open routes learn the player and the platform from the
 * session alone, so a login has to come first. Balances live in outsideWallets in thousandths of a
 * yuan and are converted on the way out.
 */
import { randomUUID } from 'node:crypto'
import { ExternalGameTransState, GameType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { halls, type Vendor } from '@/outsideGames/platforms'
import { reply } from '../http'
import type { Player } from '../players'
import { reasonOf } from '../refusal'
import type { Area, World } from '../world'

const vendors: Vendor[] = Object.values(halls).flatMap((hall) => [...hall.vendors])
/**
 * Built from pairs, so a platform number that occurs under several vendors keeps the last name.
 * VRGame is set afterwards and therefore reads 'VR' whatever the halls say.
 */
const names = new Map<number, string>(vendors.map(({ platform, name }) => [platform, name]))
names.set(GameType.VRGame, 'VR')

/** One platform is under maintenance, one refuses logins, and one opens in its own window. */
const MAINTAINED: GameType = GameType.WALI
const REFUSING: GameType = GameType.DREAMWORK
const OWN_WINDOW: GameType = GameType.BTI_SW

const titles = ['幸运七', '星夜', '金币雨', '宝石矿', '海底寻宝', '红运当头', '月光宝盒', '丛林之王']

/**
 * The parameter GameType hides the imported enum inside this function; it is named so to fill the
 * field by shorthand.
 */
const item = (GameType: number, ID: number, GameName: string, GameCode: string) => ({
  ID,
  GameType,
  GameCode,
  GameName,
  IconFilePath: '',
  IsDisplay: true,
})

/**
 * The ids of the ordinary games are the platform number times 100 plus the index, so platform 12
 * gets 1200 to 1207, and the codes run from '1' to '8'. More than 100 titles would make the ids of
 * neighbouring platforms overlap.
 */
const itemsOf = (platform: number) =>
  platform === GameType.VRGame
    ? [
        item(platform, 1, 'VR时时彩', 'VR_SSC'),
        item(platform, 2, 'VR赛车', 'VR_RACING'),
        item(platform, 3, 'VR百家乐', 'VR_BACCARAT'),
      ]
    : titles.map((title, index) => item(platform, platform * 100 + index, title, `${index + 1}`))

/** The page of every game. A round costs 10 yuan, and every other one pays 20. */
const gamePage = (name: string, ticket: string) => `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${name}</title>
<body style="margin:0;display:grid;place-content:center;gap:16px;height:100vh;background:#0b2722;color:#fff;text-align:center;font:18px sans-serif">
<h1>${name}</h1><output>余额读取中</output><button style="min-height:48px;font-size:18px">投注10元</button>
<script>const show = async (path) => { const r = await fetch('/outside/${ticket}/' + path, { method: 'POST' }); document.querySelector('output').textContent = await r.text() }
document.querySelector('button').onclick = () => show('play'); show('balance')</script>`

/** The platforms of outside games. Each keeps a wallet for every player. */
export function outsideGames({ outsideWallets }: World): Area {
  /** The players in their games, by the game's address. */
  const sessions = new Map<string, { player: Player; platform: GameType; rounds: number }>()

  const balanceOf = (player: Player, platform: GameType) =>
    fromMilli(outsideWallets.of(player).get(platform) ?? 0)

  // Throws the 404 reply for an unknown ticket, so callers can use the result without a check.
  function sessionOf(ticket = '') {
    const session = sessions.get(ticket)
    if (!session) throw reply(404)
    return session
  }

  // Stakes 10,000 thousandths, which is 10 yuan, and pays 20,000 on odd rounds. The route raises
  // the count before calling, so the first round is number 1 and wins, the second is number 2 and
  // gets nothing.
  function play({ player, platform, ...session }: { player: Player; platform: GameType; rounds: number }) {
    try {
      outsideWallets.play(player, platform, 10_000, session.rounds % 2 ? 20_000 : 0)
      return `余额 ${balanceOf(player, platform)}`
    } catch (error) {
      // The page prints whatever text comes back, so a refusal is returned as text in place of the
      // balance.
      return reasonOf(error)
    }
  }

  return {
    open: {
      'GET /outside/:ticket': ({ path }) => {
        const { platform } = sessionOf(path.ticket)
        return reply(
          200,
          gamePage(names.get(platform) ?? '游戏', path.ticket ?? ''),
          'text/html; charset=utf-8',
        )
      },
      'POST /outside/:ticket/balance': ({ path }) => {
        const { player, platform } = sessionOf(path.ticket)
        return `余额 ${balanceOf(player, platform)}`
      },
      'POST /outside/:ticket/play': ({ path }) => {
        const session = sessionOf(path.ticket)
        // Changes the stored session itself, which is how the count lasts from one request to the
        // next. A round that is then refused has been counted too, and the turn to win moves on
        // with it.
        session.rounds++
        return play(session)
      },
    },

    player: {
      'GET /api/ExternalGame/GameItems/:type': ({ path }) => itemsOf(Number(path.type)),
      'GET /api/ExternalGame/GameItems/:type/:classification': ({ path }) => itemsOf(Number(path.type)),
      'GET /api/ExternalGame/IsPlatformMaintaining/:type': ({ path }) => Number(path.type) === MAINTAINED,
      'POST /api/ExternalGame/GetGameConfig/:type': ({ path }) => ({
        IsMaintain: Number(path.type) === MAINTAINED,
        IFrame: Number(path.type) !== OWN_WINDOW,
      }),
      'POST /api/ExternalGame/CreateOrLogin': ({ player, host, json }) => {
        const platform = Number(json<{ gameType: number }>().gameType) as GameType
        // Refused before a ticket is made, so no session is left behind.
        if (platform === REFUSING) return { Success: false, ErrMsg: '平台繁忙，请稍后再试' }
        const ticket = randomUUID()
        sessions.set(ticket, { player, platform, rounds: 0 })
        return { Success: true, LoginUrl: `http://${host}/outside/${ticket}` }
      },

      'POST /api/ExternalGame/UserWalletInfo/:type': ({ player, path }) => {
        const platform = Number(path.type) as GameType
        // Without a bank card the answer holds no balances, only the sign to create a card first.
        if (!player.bankCards.length) return { Success: false, RedirectToCreateBankCard: true }
        return {
          Success: true,
          WalletAmount: fromMilli(player.wallet),
          ExternalGameBalance: balanceOf(player, platform),
          ExternalGameName: names.get(platform) ?? '',
        }
      },
      'POST /api/ExternalGameTrans/Init': ({ player }) => ({
        ExternalGameTypes: [...names].map(([Value, Text]) => ({ Text, Value })),
        FastBtnAmountList: [100, 500, 1000],
        RedirectToCreateBankCard: !player.bankCards.length,
      }),
      'POST /api/ExternalGameTrans/GetExternalGameBalance/:type': ({ player, path }) =>
        balanceOf(player, Number(path.type) as GameType),
      'POST /api/ExternalGameTrans/Trans': ({ player, json }) => {
        const { TransFrom, TransTo, Amount, DrawPassword } = json<{
          TransFrom: GameType
          TransTo: GameType
          Amount: string
          DrawPassword: string
        }>()
        const refuse = (Message: string) => ({ Success: false, Message })
        // A player who has set no fund password is refused here as well, even if the request
        // leaves the field out.
        if (!player.fundPassword || DrawPassword !== player.fundPassword) return refuse('资金密码错误')
        if (TransFrom === TransTo) return refuse('转出与转入帐户不可相同')
        const amount = toMilli(Amount)
        // Written as a negation so that NaN is refused along with zero and negative amounts.
        if (!(amount > 0)) return refuse('金额错误')
        try {
          // A zero on either side names no platform and skips that move. Between two platforms
          // both moves run, the withdrawal first, so that a refusal for lack of money comes before
          // anything is credited.
          if (TransFrom) outsideWallets.move(player, TransFrom, -amount)
          if (TransTo) outsideWallets.move(player, TransTo, amount)
          return { Success: true, Message: '转帐成功' }
        } catch (error) {
          return refuse(reasonOf(error))
        }
      },
      'POST /api/ExternalGameTrans/Recycle': ({ player }) => {
        // Copies the entries first, because the moves below change the balances in the collection
        // being read. The copy also supplies the list of platforms for the answer.
        const platforms = [...outsideWallets.of(player)]
        for (const [platform, balance] of platforms) outsideWallets.move(player, platform, -balance)
        return {
          WalletAmount: fromMilli(player.wallet),
          ExternalGameBalance: platforms.map(([GameType]) => ({
            GameType,
            State: ExternalGameTransState.SUCCESS,
            Balance: 0,
          })),
        }
      },
    },
  }
}
