/*
 * Shows prize limits by lottery category and, for a single game, the odds for the asking player
 * with its bet types. The list of categories skips games that are officially offline. Prize caps
 * are asked for by category alone, not by game.
 */
import { LottoCategory } from '@/core/constants'
import { limits, prizeCaps } from '../betting/offers'
import { gameOf, lotteries } from '../lotteries'
import type { Area, World } from '../world'

const C = LottoCategory

/**
 * The award list is built from these entries: a category missing here is not shown, and one
 * without games appears with an empty list.
 */
const categoryNames: Partial<Record<LottoCategory, string>> = {
  [C.ShiShiCai]: '时时彩',
  [C.FenFenCai]: '分分彩',
  [C.MiaoMiaoCai]: '秒秒彩',
  [C.KENO]: 'KENO时时彩',
  [C.KENO2]: 'KENO分分彩',
  [C.VirtualCoin]: '虚拟币',
  [C.TronHash]: '哈希彩',
  [C.ElevenXFive]: '11选5',
  [C.FenFenElevenXFive]: '分分11选5',
  [C.KuaiKai]: 'PK10',
  [C.FenFenKuaiKai]: '分分PK10',
  [C.Kuai3]: '快3',
  [C.FenFenKuai3]: '分分快3',
  [C.KuaiLe10]: '快乐十分',
  [C.FenFenKuaiLe10]: '分分快乐十分',
  [C.Happy8]: '快乐8',
  [C.FenFenHappy8]: '分分快乐8',
  [C.Lucky28]: 'PC蛋蛋',
  [C.FenFenLucky28]: '分分PC蛋蛋',
  [C.FuCai3D]: '福彩3D',
  [C.FenFenFuCai3D]: '分分3D',
  [C.P3P5]: '排列三五',
  [C.QiXingCai]: '七星彩',
}

/** Prizes and their limits. */
export const awards = ({ offers }: World): Area => ({
  player: {
    'POST /api/JWLotteryGame/AwardInfo': () => ({
      Categories: Object.entries(categoryNames).map(([key, Name]) => {
        // Object keys come back as text, so without the conversion the strict comparison with
        // game.category would not match.
        const category = Number(key) as LottoCategory
        return {
          ID: category,
          Name,
          Games: [...lotteries.values()]
            .filter((game) => game.category === category && !offers.of(game).IsOfficialOffline)
            .map(({ id, name }) => ({ ID: id, Name: name, ...prizeCaps({ category }) })),
        }
      }),
      Externals: [],
    }),

    'POST /api/LotteryGame/AwardInfoDetail/:id': ({ path, player }) => {
      const game = gameOf(path.id)
      return { CategoryId: game.category, ...offers.odds(game, player), Infos: offers.betTypeInfos(game) }
    },

    'POST /api/HeplerCenter/GetPrizeLimit/': () => limits,
  },
})
