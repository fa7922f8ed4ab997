/*
 * Holds the texts that explain the hash games: the worked examples and prize rules of each game,
 * the advantages and the common questions. The examples and rules are functions of the server's
 * rates, so the sums in them follow the prize and fee that are passed in, while the other texts
 * are fixed. `hashGames` is a record over the whole game type, so a new type does not compile
 * until it has an entry here.
 */
import { BlockChainGameType } from '@/core/constants'
import { round } from '@/core/values/money'

/** The prize and the fee that the server has set. */
interface Rates {
  /**
   * A multiple of the amount paid, not a percentage: 1.95 turns 1000 USDT into 1950.
   */
  prize: number
  /**
   * In percent, as it is printed with a percent sign in the example of an invalid bet.
   */
  fee: number
}

/** An example of a payment, which the end of its block's hash decides. */
interface Case {
  title: string
  /** The marked characters stand between the other two. */
  hash: readonly [before: string, marked: string, after?: string]
  /**
   * Explains the marked characters, and in some examples also names the amount and the bet.
   */
  note: string
  verdict: string
  closing: string
}

/**
 * Both functions must cope with any rates, since they only build text and keep nothing between
 * calls.
 */
interface HashGame {
  /** Whether players find lessons on checking results here, and can change their address. */
  hasLessons?: boolean
  /** Groups of examples, each with a bold title that says how they end. */
  cases(rates: Rates): readonly { title?: string; about?: string; cases: readonly Case[] }[]
  awards(rates: Rates): readonly string[]
}

/**
 * Rounded to three decimals, which also hides the tiny errors of multiplying fractions. With a
 * prize of 1.95, 1008 USDT gives 1965.6.
 */
const reward = (amount: number, { prize }: Rates) => round(amount * prize, 3)

const NO_REWARD = '系统不进行返奖'

/** What sets the games apart. */
export const hashGames: Record<BlockChainGameType, HashGame> = {
  [BlockChainGameType.LuckyHash]: {
    hasLessons: true,
    cases(rates) {
      // The 1000 here must match the amount in the titles below, which is plain text and does not
      // follow a change.
      const won = { verdict: '中奖', closing: `返回奖励 ${reward(1000, rates)} USDT` }
      const lost = { verdict: '未中奖', closing: NO_REWARD }
      return [
        {
          title: '中奖',
          about: '数字+字母组合',
          cases: [
            {
              ...won,
              title: '范例1　转帐金额 1000 USDT',
              hash: ['00****327', '5a'],
              note: '后两位号码为数字+字母的组合',
            },
            {
              ...won,
              title: '范例2　转帐金额 1000 USDT',
              hash: ['00****991', 'c5'],
              note: '后两位号码为字母+数字的组合',
            },
          ],
        },
        {
          title: '未中奖',
          about: '数字+数字/字母+字母组合',
          cases: [
            {
              ...lost,
              title: '范例1　转帐金额 1000 USDT',
              hash: ['00****327', '48'],
              note: '后两位号码为数字+数字的组合',
            },
            {
              ...lost,
              title: '范例2　转帐金额 1000 USDT',
              hash: ['00****991', 'cF'],
              note: '后两位号码为字母+字母的组合',
            },
          ],
        },
      ]
    },
    // The order of the characters does not matter: `5a` and `c5` both win, while `48` and `cF`
    // lose.
    awards: ({ prize }) => [
      '区块哈希值最后两位',
      '为"数字+字母"或为"字母+数字"则成功中奖！',
      `可获得${prize}倍同种数字币奖励。`,
    ],
  },

  [BlockChainGameType.HashDuoDragon]: {
    // The last digit of the amount carries the bet: 1009 is on big, 1008 on even and 1000 on
    // small, while 1006 is no valid bet. Letters at the end of the hash are skipped, so `327` `5`
    // `a` counts as 5, which is big, and a bet on small loses. As in the other game, the amounts
    // given to `reward` must match those in the notes.
    cases: (rates) => [
      {
        cases: [
          {
            title: '第一种组合：单、大',
            hash: ['00****991c', '5'],
            note: '转账金额为: 1009 USDT(押大)　后一位号码为: 5',
            verdict: '中奖',
            closing: `系统返回奖励: ${reward(1009, rates)} USDT`,
          },
          {
            title: '第二种组合：双、小',
            hash: ['00****991c', '2'],
            note: '转账金额为: 1008 USDT(押双)　后一位号码为: 2',
            verdict: '中奖',
            closing: `系统返回奖励: ${reward(1008, rates)} USDT`,
          },
        ],
      },
      {
        cases: [
          {
            title: '第三种组合：单、大',
            hash: ['00****327', '5', 'a'],
            note: '转账金额为: 1000 USDT(押小)　后一位号码为: 5',
            verdict: '未中奖',
            closing: NO_REWARD,
          },
          {
            title: '第四种组合：双、大',
            hash: ['00****6597', '8'],
            note: '转账金额为: 1006 USDT(无效投注)　后一位号码为: 8',
            verdict: '无效投注',
            closing: `无效投注，扣除${rates.fee}%手续费后退回`,
          },
        ],
      },
    ],
    // The rule about ignoring letters is why some examples have a part of the hash after the
    // marked character.
    awards: ({ prize }) => [
      '区块哈希值取末位1位的数字(自动忽略英文)',
      '玩家下注的内容，为开奖的类型则成功中奖！',
      `可获得${prize}倍同种数字币奖励。`,
    ],
  },
}

/**
 * The constant assertion keeps each `key` as a literal type, so code that picks something by key
 * can be checked against these three.
 */
export const advantages = [
  {
    key: 'fair',
    title: '公平透明',
    content: [
      '我们捍卫每个人享有公平的权力',
      '区块哈希值依托于去中心化的区块链网络随机生成，任何人随时随地都可以在区块链上查询',
      '真正做到平台不可操控数据，所有记录透明有迹可查',
    ],
  },
  {
    key: 'safe',
    title: '安全可靠',
    content: [
      '我们致力保障客户信息财产安全',
      '无需实名注册，无需绑定任何个人信息',
      '无冻卡风险，无需充值存款',
      '无需提款申请审核',
      '无打款流水限制',
      '平台资金池随时可查，无需担心平台资金断裂',
    ],
  },
  {
    key: 'fast',
    title: '极简快速',
    content: [
      '我们追求极简流程／快速派彩',
      '只需一个【去中心化】数字钱包，即刻参与抽奖',
      '无任何玩法、策略、设备限制，随时随地、随心所欲',
      '中奖后10秒内自动到账,游戏不间断，体验酣畅淋漓',
    ],
  },
] as const

/**
 * The pairs are typed by hand so that an entry without an answer does not compile. Their place in
 * the list is their only identity, as they have no key.
 */
export const questions: readonly (readonly [question: string, answer: string])[] = [
  [
    '什么是区块哈希值？',
    '区块的数据经过运算得出的一串字符，由数字0-9与字母a-f组成。数据稍有不同，结果就完全不同，因此没有人能预先得知或指定。',
  ],
  [
    '什么是区块链？',
    '由众多节点共同记录的公开账本。交易写入区块，区块按顺序相连，任何人都能查询，没有人能单独更改。',
  ],
  [
    '中心化与去中心化钱包有何不同？',
    '中心化钱包由交易所代为保管，转账由交易所统一发出，链上查不到是您的钱包付款，奖金也就无法派给您。去中心化钱包由您自己掌握助记词，每笔转账都能在链上查到。',
  ],
  [
    '为什么会连续中奖或连续不中奖？',
    '每笔转账的结果各自独立，与之前的结果无关，短期内连续出现同样的结果是正常的。',
  ],
  [
    '为什么派奖会延迟到账？',
    '派奖也是一笔链上转账，需要等待网络确认。网络拥堵时会晚一些，可在区块浏览器查询进度。',
  ],
  [
    '转账时有多种USDT，该选哪一种？',
    'USDT发行在多条链上，地址并不相通。请选择USDT-TRC20，并在钱包里留少量TRX支付网络手续费。',
  ],
  [
    '转错地址或币种怎么办？',
    '链上转账无法撤回。转到错误的地址，或转了其他币种，资金都无法找回，转账前请核对地址的开头与结尾。',
  ],
  ['转账是即时到账吗？', '通常一分钟左右完成确认，网络繁忙或手续费不足时需要更久。'],
  [
    '使用虚拟币能保持匿名吗？',
    '链上只有钱包地址，没有姓名。但所有交易都是公开的，知道地址属于您的人也能看到往来记录。',
  ],
  ['用虚拟币投注有什么优点？', '转账不受银行营业时间限制，结果与派奖都能在链上自行核对。'],
  ['虚拟币有什么作用？', '可以转账、支付与保存资产。USDT的价格跟随美元，起伏比其他虚拟币小。'],
]
