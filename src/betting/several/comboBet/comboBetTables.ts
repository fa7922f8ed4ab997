import { LottoCategory } from '@/core/constants'
import { positionFieldValue } from '@/plays/model/spec'

interface RunPlay {
  name: string
  /** Writes an outcome as the number text of a bet. */
  format(outcome: string): string
}

/** Plays on the draw as a whole, or on places that their code names already. */
const plain = (names: string) =>
  names.split(' ').map((name): RunPlay => ({ name, format: (outcome) => outcome }))

/** One play for each drawn number, in the order of the draw. */
const places = (names: string) =>
  names.split(' ').map(
    (name, i, { length }): RunPlay => ({
      name,
      format: (outcome) => positionFieldValue(outcome, i + 1, length),
    }),
  )

const digits = places('万位 千位 百位 十位 个位')
const fiveBalls = places('第一位 第二位 第三位 第四位 第五位')
const racers = places('冠军 亚军 季军 第四位 第五位 第六位 第七位 第八位 第九位 第十位')
const eightBalls = places('第一球 第二球 第三球 第四球 第五球 第六球 第七球 第八球')

/** The plays with runs by category, in the order in which the server counts them. */
const plays: Partial<Record<LottoCategory, RunPlay[]>> = {
  [LottoCategory.ShiShiCai]: [
    ...plain('总和'),
    ...digits,
    ...digits,
    ...plain('万千 万百 万十 万个 千百 千十 千个 百十 百个 十个 牛牛'),
  ],
  [LottoCategory.ElevenXFive]: [...fiveBalls, ...fiveBalls],
  [LottoCategory.Kuai3]: plain('和值'),
  [LottoCategory.KuaiKai]: [...racers, ...racers, ...plain('冠亚和值 冠军 亚军 季军 第四位 第五位')],
  [LottoCategory.Happy8]: plain('总和 上下盘 奇偶盘'),
  [LottoCategory.KuaiLe10]: [
    ...eightBalls,
    ...eightBalls,
    ...eightBalls,
    ...plain('总和 总尾 第一球 第二球 第三球 第四球'),
  ],
  [LottoCategory.Lucky28]: plain('总和'),
}

/** By the keys that the server gives the plays. */
export const comboBetPlayTable = new Map(
  Object.entries(plays).flatMap(([category, list]) =>
    list.map((play, i): [string, RunPlay] => [`LeaderBoardBetType__${category}__${i + 1}`, play]),
  ),
)

/** Two opposite outcomes: the number that the server gives each, what the bet says, and the cells if they say less. */
type Opposites = readonly [kind: string, numbers: readonly [number, number], values: string, texts?: string]

const opposites: Opposites[] = [
  ['SumOddEven', [1, 2], '总和大 总和小', '大 小'],
  ['SumOddEven', [3, 4], '总和单 总和双', '单 双'],
  ['OddEven', [1, 2], '大 小'],
  ['OddEven', [3, 4], '单 双'],
  ['LongHuHe', [1, 2], '龙 虎'],
  ['LongHu', [1, 2], '龙 虎'],
  ['UpDownBoard', [1, 3], '上 下'],
  ['PrimeComposite', [1, 2], '质 合'],
  ['OddEvenBoard', [1, 3], '奇 偶'],
  ['TailBigSmall', [1, 2], '尾大 尾小'],
  ['CombinedOddEven', [1, 2], '合单 合双'],
  ['SumTailOddEven', [1, 2], '总尾大 总尾小', '大 小'],
  ['NiuNiuTwoSide', [1, 2], '牛大 牛小', '大 小'],
  ['NiuNiuTwoSide', [3, 4], '牛单 牛双', '单 双'],
]

interface RunAward {
  name: string
  /** The award and its opposite, in the order in which they are offered. */
  outcomes: { value: string; text: string }[]
}

/** By the keys that the server gives the outcomes; one without an opposite, such as 和, is not bet on. */
export const comboBetAwardTable = new Map(
  opposites.flatMap(([kind, numbers, values, texts = values]) => {
    const names = texts.split(' ')
    const outcomes = values.split(' ').map((value, i) => ({ value, text: names[i] ?? value }))
    return outcomes.map(({ text }, i): [string, RunAward] => [
      `lotteryNumber_${kind}__${numbers[i]}`,
      { name: text, outcomes },
    ])
  }),
)
