/** The kind of an activity. */
export const ActivityType = {
  DailySignInActivity: 1,
  DailySigninRedPackActivity: 2,
  DepositActivity: 100,
  DepositPrizePercentageActivity: 101,
  DepositRedPackActivity: 102,
  ConsumeActivity: 200,
  ConsumeByGameActivity: 201,
  VIPActivity: 800,
  TreasureActivity: 801,
  RouletteActivity: 802,
  NewbieQuestActivity: 803,
  DepositConsumeActivity: 900,
  FirstDepositByCategoryActivity: 901,
  DepositConsumeKENO2Activity: 902,
  ArtificialActivity: 1000,
  AttachedActivity: 1001,
  OneDollarActivity: 1002,
  RedPacketSolitaire: 1003,
  TeamActivity: 2000,
  TeamRedPackRainActivity: 2001,
  TeamConsumeActivity: 2002,
  TeamDepositActivity: 2003,
  TeamLossActivity: 2004,
} as const
export type ActivityType = (typeof ActivityType)[keyof typeof ActivityType]

/** How often a player can receive an activity's reward. */
export const ActivityRepeatable = {
  ONCE_PER_DAY: 0,
  ONCE_DURING_ACTIVITY: 1,
  UNLIMITED_PER_DAY: 2,
} as const
export type ActivityRepeatable = (typeof ActivityRepeatable)[keyof typeof ActivityRepeatable]

/** The outcome of setting up or running an activity of an agent. */
export const ActivityResult = {
  SUCCESS: 0,
  FAILED: 1,
  CONDITION_DELETE_ERROR: 2,
  UPLOAD_IMAGE_FAILED: 3,
  INVALID_PARAMS: 4,
  ACTIVITY_NOT_FOUND: 5,
  DESCENDANTS_NOT_FOUND: 6,
  FREQUENT_EXECUTION: 7,
  UPDATE_WALLET_ERROR: 8,
  NOT_ENOUGH_MONEY: 9,
  INVALID_DRAWPASSWORD: 10,
  WRONG_DRAWPASSWORD: 11,
  INVALID_GOOGLE_AUTH_PASSWORD: 12,
  DIVIDEND_CONTRACT_LIMIT: 13,
  DAILY_PAY_LIMIT: 14,
  ENABLE_TRANSFER_DEPOSIT: 15,
  DISABLE_WITH_DRAW: 16,
  THE_SAME_TYPE: 17,
} as const
export type ActivityResult = (typeof ActivityResult)[keyof typeof ActivityResult]

export const ActivityResultStr: Record<keyof typeof ActivityResult, string> = {
  SUCCESS: '成功',
  FAILED: '失败',
  CONDITION_DELETE_ERROR: '活动条件设定中已有兑奖纪录，无法删除',
  UPLOAD_IMAGE_FAILED: '活动图上传失败',
  INVALID_PARAMS: '参数错误',
  ACTIVITY_NOT_FOUND: '查无此活动',
  DESCENDANTS_NOT_FOUND: '下级帐户错误',
  FREQUENT_EXECUTION: '建立活动操作频繁',
  UPDATE_WALLET_ERROR: '代理活动更新钱包失败',
  NOT_ENOUGH_MONEY: '代理资金不足',
  INVALID_DRAWPASSWORD: '尚未绑订资金密码',
  WRONG_DRAWPASSWORD: '资金密码错误',
  INVALID_GOOGLE_AUTH_PASSWORD: 'Google验证码错误',
  DIVIDEND_CONTRACT_LIMIT: '契约分红未发放',
  DAILY_PAY_LIMIT: '工资未发放',
  ENABLE_TRANSFER_DEPOSIT: '禁止转点',
  DISABLE_WITH_DRAW: '禁止提現',
  THE_SAME_TYPE: '活动类型重复',
}

/** The outcome of receiving an activity's reward. */
export const ActivityReceiveResult = {
  SUCCESS: 0,
  FAILED: 1,
  WRONG_PARAMETER: 2,
  CONDITION_NOT_MET: 3,
  NOT_ENOUGH_DEPOSIT: 4,
  NOT_ENOUGH_BET: 5,
  NOT_ENOUGH_DEPOSIT_OR_BET: 6,
  NOT_ENOUGH_BETREQUIRED: 7,
  LOGIN_IP_IS_NULL: 8,
  RECEIVED_BY_OTHER_PLAYERS: 9,
  UNLOGIN: 10,
  INVALID_BANK_ACCOUNT: 11,
  EXCEED_QUOTA: 12,
  EXCEED_ACTIVITY_QUOTA: 13,
  EXCEED_ACTIVITY_QUOTA_PER_DAY: 14,
  EXCEED_PLAYER_QUOTA: 15,
  EXCEED_PLAYER_QUOTA_PER_DAY: 16,
  EXCEED_DEADLINE: 17,
  NOT_ALLOW_RECEIVE_PRIZE_BY_BACKEND: 18,
  PRIZE_RECEIVED: 19,
  ALL_RECEIVED: 20,
  NOT_STARTED: 21,
  REPEAT_AWARD: 22,
  NOT_ENOUGH_AMOUNT: 23,
  ACTIVITY_LOCK: 24,
  BET_DENIED: 25,
  NOT_ENOUGH_ROULETTE_QUOTA: 26,
  NOT_ENOUGH_QUOTA: 27,
  PLAYER_FUNDS_FREEZE: 28,
  DIVIDEND_DENIED: 29,
} as const
export type ActivityReceiveResult = (typeof ActivityReceiveResult)[keyof typeof ActivityReceiveResult]

export const RewardState: Record<keyof typeof ActivityReceiveResult, string> = {
  SUCCESS: '领取成功',
  FAILED: '领取失败',
  WRONG_PARAMETER: '参数错误',
  CONDITION_NOT_MET: '未达领取条件',
  NOT_ENOUGH_DEPOSIT: '充值量不足',
  NOT_ENOUGH_BET: '投注量不足',
  NOT_ENOUGH_DEPOSIT_OR_BET: '充值量或投注量不足',
  NOT_ENOUGH_BETREQUIRED: '打码量不足',
  LOGIN_IP_IS_NULL: '取得登入IP失败',
  RECEIVED_BY_OTHER_PLAYERS: '同IP或同姓名已经领取',
  UNLOGIN: '尚未登入',
  INVALID_BANK_ACCOUNT: '尚未绑定银行卡卡号',
  EXCEED_QUOTA: '已超过领取次数上限',
  EXCEED_ACTIVITY_QUOTA: '已超过活动总领取次数上限',
  EXCEED_ACTIVITY_QUOTA_PER_DAY: '已超过活动每日领取次数上限',
  EXCEED_PLAYER_QUOTA: '已超过个人总领取次数上限',
  EXCEED_PLAYER_QUOTA_PER_DAY: '已超过个人每日领取次数上限',
  EXCEED_DEADLINE: '已超过个人领取期限天数',
  NOT_ALLOW_RECEIVE_PRIZE_BY_BACKEND: '后台设定活动不可领取',
  PRIZE_RECEIVED: '已领取',
  ALL_RECEIVED: '已领取完毕',
  NOT_STARTED: '活动尚未开始',
  REPEAT_AWARD: '重复领取',
  NOT_ENOUGH_AMOUNT: '钱包余额不足',
  ACTIVITY_LOCK: '活动lock',
  BET_DENIED: '禁止投注',
  NOT_ENOUGH_ROULETTE_QUOTA: '转盘次数不足',
  NOT_ENOUGH_QUOTA: '幸运份额不足',
  PLAYER_FUNDS_FREEZE: '玩家异常无法进行活动，请联系客服人员',
  DIVIDEND_DENIED: '尚有分红契约限制',
}

/** Texts of the button that claims a reward. A promotion may replace the first two. */
export const RewardBtnState = {
  ALLOW: '可领取',
  NOT_ALLOW: '不可领取',
  RECEIVED: '已领取',
  ALL_RECEIVED: '已领取完毕',
  EXPIRED: '已过期',
  DOUBLE_SUBMIT: '重复提交，请稍后重试',
}

/** Messages about requests to activities and about their settings. */
export const SystemState = {
  AJAX_FAILED: '提交失败请重新尝试',
  SUCCESS: '设定成功',
  FAILED: '设定失败',
  INVALID_PARAM: '参数错误',
  FREQUENT_EXECUTION: '建立活动操作频繁,请稍后再尝试',
  UPDATE_WALLET_ERROR: '建立活动更新钱包失败',
  NOT_ENOUGH_MONEY: '资金不足',
} as const

/** The amount from which the betting requirement of a reward is calculated. */
export const BetRequiredItem = {
  ACTIVITY_BONUS: 0,
  DEPOSIT_AMOUNT: 1,
  DEPOSIT_AND_BONUS_AMOUNT: 2,
} as const
export type BetRequiredItem = (typeof BetRequiredItem)[keyof typeof BetRequiredItem]

/** The kind of a red-packet record of an agent's activity. */
export const AgentActivityRecordType = {
  REDPACK_PLAYER_SEND: 0,
  REDPACK_PLAYER_RECIVED: 1,
  REDPACK_SINGLE_RECIVED: 2,
} as const
export type AgentActivityRecordType = (typeof AgentActivityRecordType)[keyof typeof AgentActivityRecordType]

/** Whom a team activity covers. */
export const TeamActivityMode = {
  ALL_DESCENDANT: 0,
  DESIGNATED_TEAM: 1,
  DESIGNATED_ACCOUNT: 2,
} as const
export type TeamActivityMode = (typeof TeamActivityMode)[keyof typeof TeamActivityMode]

/** Whom a team red-packet rain covers. */
export const TeamRedPackRainType = {
  DIRECT: 0,
  ALL: 1,
  CUSTOMIZE: 2,
} as const
export type TeamRedPackRainType = (typeof TeamRedPackRainType)[keyof typeof TeamRedPackRainType]

/** The state of a player's gift in the one-dollar activity. */
export const OneDollarActivityGetGifType = {
  NOT_GET: 0,
  GET: 1,
  PRIZE_RECEIVED: 2,
} as const
export type OneDollarActivityGetGifType =
  (typeof OneDollarActivityGetGifType)[keyof typeof OneDollarActivityGetGifType]

/** How a player pays into the one-dollar activity: in cash or with quota. */
export const OneDollarPayType = {
  CASH: 0,
  QUOTA: 1,
} as const
export type OneDollarPayType = (typeof OneDollarPayType)[keyof typeof OneDollarPayType]

/** What a slot of the roulette gives. */
export const RoulettePrizeType = {
  NONE: 0,
  TREASURE: 1,
  ONEDOLLAR: 2,
  RED: 3,
  SIGN: 4,
} as const
export type RoulettePrizeType = (typeof RoulettePrizeType)[keyof typeof RoulettePrizeType]

/** The conditions of the newbie quests. */
export const NewbieQuestConditionType = {
  DEPOSIT_AND_WIHDRAW: 0,
  PLAN_BET: 1,
  RED: 2,
  ONEDOLLAR: 3,
  INTERESTING: 4,
  PREDICT_BET: 5,
  SIGN: 6,
  USDT_DEPOSIT_AND_WITHDRAW: 7,
} as const
export type NewbieQuestConditionType =
  (typeof NewbieQuestConditionType)[keyof typeof NewbieQuestConditionType]

/** The kind of a newbie-quest reward. */
export const NewbieQuestRewardType = {
  NORMAL: 0,
  EXTRA: 1,
} as const
export type NewbieQuestRewardType = (typeof NewbieQuestRewardType)[keyof typeof NewbieQuestRewardType]

/** The kind of daily sign-in. */
export const DailySignInType = {
  DAILY_SIGNIN: 1,
  CONTINUOUS: 2,
} as const
export type DailySignInType = (typeof DailySignInType)[keyof typeof DailySignInType]

/** The rules by which a daily sign-in is rewarded. */
export const DailySignInRuleType = {
  LOGIN: { key: 0, val: '登入签到送' },
  FIRST_DEPOSIT: { key: 1, val: '每日首充签到送' },
  TODAY_DEPOSIT: { key: 2, val: '每日充值签到送' },
  CUMULATE_DEPOSIT: { key: 3, val: '充值签到送' },
  CUMULATE_CONSUME: { key: 4, val: '消费签到送' },
  TODAY_CONSUME: { key: 5, val: '每日消费签到送' },
  TODAY_DEPOSIT_CONSUME: { key: 6, val: '每日充值消费送' },
  CUMULATE_DEPOSIT_CONSUME: { key: 7, val: '充值消费送 ' },
} as const
export type DailySignInRuleType = (typeof DailySignInRuleType)[keyof typeof DailySignInRuleType]['key']

/** The quantities that an activity condition can test. */
export const FieldItem = {
  DAILY_SIGNIN: { key: 1, val: '每日签到' },
  CONTINUOUS_SIGNIN: { key: 2, val: '连续签到' },
  FIRST_DEPOSIT: { key: 100, val: '每日首次充值' },
  TODAY_DEPOSIT: { key: 101, val: '每日充值' },
  CUMULATIVE_DEPOSIT: { key: 102, val: '累积充值' },
  FIRST_CONSUME: { key: 200, val: '每日首次消费' },
  TODAY_CONSUME: { key: 201, val: '每日消费' },
  CUMULATIVE_CONSUME: { key: 202, val: '累积消费' },
} as const
export type FieldItem = (typeof FieldItem)[keyof typeof FieldItem]['key']

/** The comparisons that an activity condition can use; the texts hold full-width symbols. */
export const ComparerItem = {
  EQUALS: { key: 0, val: '＝ (等于)' },
  GREATER_OR_EQUALS: { key: 1, val: '≧ (大于等于)' },
  LESS_OR_EQUALS: { key: 2, val: '≦ (小于等于)' },
  GREATER_THAN: { key: 3, val: '＞ (大于)' },
  LESS_THAN: { key: 4, val: '＜ (小于)' },
} as const
export type ComparerItem = (typeof ComparerItem)[keyof typeof ComparerItem]['key']

/** The kinds of activity statistics. */
export const ActivityStatisticsType = {
  RECEIVE_SUMMARY: 0,
  RECEIVE_DETAIL: 1,
  VIP_PLAYER_DETAIL: 2,
  VIP_LAYER_DISTRIBUTION: 3,
  VIP_LEVEL_DISTRIBUTION: 4,
  VIP_LEVEL_DISTRIBUTION_DETAIL: 5,
  PENDING_DONE: 6,
} as const
export type ActivityStatisticsType = (typeof ActivityStatisticsType)[keyof typeof ActivityStatisticsType]

/** The game kinds that a loss return-point activity can cover; codes are powers of two. */
export const LossReturnPointActivityType = {
  LOTTERY: { key: 1, val: '彩票' },
  VIDEO_SLOT: { key: 2, val: '真人电子' },
  CARD: { key: 4, val: '棋牌' },
  SPORT: { key: 8, val: '体育' },
  YBGAME: { key: 16, val: '云豹视讯' },
} as const
export type LossReturnPointActivityType =
  (typeof LossReturnPointActivityType)[keyof typeof LossReturnPointActivityType]['key']

/** The state of a loss return-point payment. */
export const LossReturnPointActivityState = {
  CANCEL: 0,
  WAITING: 1,
  PAID: 2,
  NOLOGIN: 3,
} as const
export type LossReturnPointActivityState =
  (typeof LossReturnPointActivityState)[keyof typeof LossReturnPointActivityState]

/** The outcome of a loss return-point activity operation. */
export const LossReturnPointActivityResult = {
  SUCCESS: 0,
  FAILED: 1,
  INVALID_INPUT: 2,
  LOGINID_NOT_EXIST: 3,
  NOT_ENOUGH_MONEY: 4,
  ALREADY_ACTIVATED: 5,
  REPEAT_ACTIVATE: 6,
  NOT_STARTED: 7,
} as const
export type LossReturnPointActivityResult =
  (typeof LossReturnPointActivityResult)[keyof typeof LossReturnPointActivityResult]
