/*
 * Describes two hash games from a fixed table and remembers one prize address per player. Init and
 * GetGameInfo join the table's entry with the player's address; Create and Modify both write the
 * address after testing its form. The addresses live in memory with the area.
 */
import { BlockChainGameType, LotteryGameState } from '@/core/constants'
import { reply } from '../http'
import type { Player } from '../players'
import type { Area } from '../world'

const common = {
  FixedPrize: 1.95,
  InvalidFee: 5,
  LimitRule: '单笔最低 10 USDT，最高 50000 USDT\r\n小数部分不计入投注金额',
}

/** One game is open and one is under maintenance. */
const games = {
  [BlockChainGameType.LuckyHash]: {
    ...common,
    gameName: '幸运哈希',
    gameState: LotteryGameState.ONLINE,
    WalletAddress: 'TQx7mB4cLr9dKw2nVhE8sYp5JzGt3RfUoa',
    AwardRule: '区块哈希值最后两位为数字+字母或字母+数字即中奖',
    TeachingVideoFilePath: '',
  },
  [BlockChainGameType.HashDuoDragon]: {
    ...common,
    gameName: '哈希双龙',
    gameState: LotteryGameState.MAINTAIN,
    WalletAddress: 'TWs5kN8vJr3bXe6tQz9hYm2cPf7uLd4gRa',
    AwardRule: '末位数字的单双、大小与投注相同即中奖',
    TeachingVideoFilePath: '',
  },
}

/**
 * Tests the form only: a capital T and 33 ASCII letters or digits, 34 characters in all.
 */
const isAddress = (text: string) => /^T[A-Za-z0-9]{33}$/.test(text)

/** The hash games. Players pay from their own wallets; the platform only knows the addresses for their prizes. */
export function hashGames(): Area {
  // The key is the player object itself, so a lookup needs the same object and not just an equal
  // name.
  const addresses = new Map<Player, string>()

  const addressOf = (player: Player) => ({
    BlockChainGameTronWithdrawAddress: addresses.get(player) ?? '',
    BlockChainGameTronWithdrawAddressBindTime: '',
  })

  function info(player: Player, gameId: BlockChainGameType) {
    // The id comes straight from the request body in GetGameInfo, so its type promises nothing; an
    // id without an entry ends as a 400.
    if (!games[gameId]) throw reply(400)
    return { result: true, gameId, ...games[gameId], BlockChainGameAddress: addressOf(player) }
  }

  return {
    player: {
      'POST /api/BlockChainGame/GetBlockChainGameState': () => games[BlockChainGameType.LuckyHash].gameState,
      'POST /api/BlockChainGame/Data': () =>
        Object.fromEntries(
          Object.entries(games).map(([id, { gameName, gameState }]) => [
            id,
            { Name: gameName, State: gameState },
          ]),
        ),
      'POST /api/BlockChainGame/Init': ({ player }) => info(player, BlockChainGameType.LuckyHash),
      'POST /api/BlockChainGame/GetGameInfo': ({ player, json }) => info(player, json()),
      'POST /api/BlockChainGame/Create': ({ player, json }) => {
        const address = json<string>()
        // The body is sent as JSON, so the inner quotes are needed to make it a JSON string.
        if (!isAddress(address)) return reply(200, '"ADDRESS_FORMAT_ERROR"', 'application/json')
        // The search includes the player's own entry, so sending the same address twice gives
        // ADDRESS_EXIST the second time.
        if ([...addresses.values()].includes(address))
          return reply(200, '"ADDRESS_EXIST"', 'application/json')
        addresses.set(player, address)
        return reply(200, '"SUCCESS"', 'application/json')
      },
      'POST /api/BlockChainGame/Modify': ({ player, json }) => {
        const { WalletAddress, Password } = json<{ WalletAddress: string; Password: string }>()
        // The fund password is compared before the form of the address, so a request with both
        // wrong hears only of the password. Both faults come back as ordinary replies with a
        // message.
        if (Password !== player.fundPassword) return { result: false, message: '资金密码错误' }
        if (!isAddress(WalletAddress)) return { result: false, message: '地址格式错误' }
        addresses.set(player, WalletAddress)
        return { result: true, message: '', BlockChainGameAddress: addressOf(player) }
      },
    },
  }
}
