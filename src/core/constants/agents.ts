/** Which subordinates a team query lists. */
export const QueryDescendantPlayerType = {
  ACTIVE_BET: 0,
  BET: 1,
  TODAY_NEW: 2,
  ONLINE: 3,
  UNLOGIN_DAY: 4,
} as const
/**
 * ACTIVE_BET is 0, so a check for a chosen filter has to compare with undefined or null; a
 * truthiness test would drop this one.
 */
export type QueryDescendantPlayerType =
  (typeof QueryDescendantPlayerType)[keyof typeof QueryDescendantPlayerType]

/** The outcome of moving a player under another agent. */
export const PlayerMoveResult = {
  SUCCESS: 0,
  NONEXISTENT: 1,
  AGENT_NONEXISTENT: 2,
  NEW_AGENT_IS_CURRENT_AGENT: 3,
  IS_EQUAL: 4,
  IS_MEMBER: 5,
  ROOT_AGENT: 6,
  EXECUTING: 7,
  RETURN_POINT_INVALID: 8,
  DIRECT_AGENT_RULE_INVALID: 9,
  DIVIDEND_CONTRACT: 10,
  DAILY_PAY: 11,
  DAILY_PAY_RULE_NOT_ALLOWED: 12,
  DESCENDANT_LAYER_LIMIT: 13,
  CANNOT_MOVE_TO_ANY_DESCENDANT: 14,
  FAIL: 15,
} as const
/**
 * SUCCESS is the only code that stands for a completed move. The others, 1 to 15, each have a
 * reason of their own in PlayerMoveResultStr, with FAIL as the general one.
 */
export type PlayerMoveResult = (typeof PlayerMoveResult)[keyof typeof PlayerMoveResult]

/**
 * Two outcomes are easily confused: IS_EQUAL means that the moved account and the chosen superior
 * are the same account, NEW_AGENT_IS_CURRENT_AGENT that the player is already under that superior.
 * CANNOT_MOVE_TO_ANY_DESCENDANT rules out a superior from among the subordinates.
 */
export const PlayerMoveResultStr: Record<keyof typeof PlayerMoveResult, string> = {
  SUCCESS: '搬移成功',
  NONEXISTENT: '查无玩家资料',
  AGENT_NONEXISTENT: '查无指定上级资料',
  NEW_AGENT_IS_CURRENT_AGENT: '新代理为当前代理',
  IS_EQUAL: '移桶帐号等于指定上级帐号',
  IS_MEMBER: '指定上级帐号为会员帐号',
  ROOT_AGENT: '最上层代理、会员不允许被搬移',
  EXECUTING: '尚有未执行完成的搬移帐户，请稍候在重新尝试',
  RETURN_POINT_INVALID: '返点不得大于上级帐号',
  DIRECT_AGENT_RULE_INVALID: '移桶帐号(或是其下级)原本是直属帐号，新的代理(或其上级)不能是直属帐号',
  DIVIDEND_CONTRACT: '搬移帐户本身已与上级签订契约，因此不允许被搬移',
  DAILY_PAY: '搬移帐户本身已与上级设定日工资，因此不允许被搬移',
  DAILY_PAY_RULE_NOT_ALLOWED: '不符合日工资搬移规则，因此不允许被搬移',
  DESCENDANT_LAYER_LIMIT: '搬移帐户后超过系统限制阶层，因此不允许被搬移',
  CANNOT_MOVE_TO_ANY_DESCENDANT: '指定上级不得为任一下级',
  FAIL: '失败',
}

/** The outcome of deleting a player account. */
export const DeletePlayerResult = {
  SUCCESS: 0,
  NOT_EXIST: 1,
  DESCENDANTS: 2,
  WITHDRAWRE_QUESTS: 3,
  DAILYPAY: 4,
  DIVIDEND_CONTRACT: 5,
  EXTENRAL_GAME_RECYCLE: 6,
  EXTENRAL_GAME: 7,
  CHAT_ROOM_ERROR: 8,
  GOOGLE_AUTHENTICATOR_DISABLE: 9,
  GOOGLE_AUTHENTICATOR_FAIL: 10,
  EXECUTING: 11,
  FAIL: 12,
} as const
/**
 * The numbering is its own: EXECUTING is 11 and FAIL 12 here, but 7 and 15 in PlayerMoveResult, so
 * the codes of the two operations can't be exchanged.
 */
export type DeletePlayerResult = (typeof DeletePlayerResult)[keyof typeof DeletePlayerResult]

/**
 * DESCENDANTS, WITHDRAWRE_QUESTS, DAILYPAY and DIVIDEND_CONTRACT tell what the player still has
 * that blocks the deletion. Of the two texts about outside games, EXTENRAL_GAME_RECYCLE is for
 * funds that could not be taken back, EXTENRAL_GAME for funds that could not be obtained.
 */
export const DeletePlayerResultStr: Record<keyof typeof DeletePlayerResult, string> = {
  SUCCESS: '删除成功',
  NOT_EXIST: '帐号不存在，请重新输入',
  DESCENDANTS: '玩家尚有下级',
  WITHDRAWRE_QUESTS: '玩家尚有提款单未处理',
  DAILYPAY: '玩家尚有日工资',
  DIVIDEND_CONTRACT: '玩家尚有契约',
  EXTENRAL_GAME_RECYCLE: '外接游戏资金回收失败',
  EXTENRAL_GAME: '外接游戏资金取得失败',
  CHAT_ROOM_ERROR: '删除聊天室资讯失败',
  GOOGLE_AUTHENTICATOR_DISABLE: '尚未绑定谷歌验证',
  GOOGLE_AUTHENTICATOR_FAIL: '谷歌验证失败',
  EXECUTING: '尚有未执行完成的删除帐户，请稍候在重新尝试',
  FAIL: '失败',
}

/** The restrictions that can be put on a subordinate's account; codes are powers of two. */
export const DescendantBehavior = {
  NONE: 0,
  DISABLE_ACCOUNT: 1,
  ACCOUNT_ALARM: 2,
  DISABLE_BET: 4,
  DISABLE_WITH_DRAW: 8,
  DISABLE_DEPOSIT: 16,
  CNY_DISABLE_DEPOSIT: 32,
  CNY_DISABLE_WITHDRAW: 64,
  VC_DISABLE_DEPOSIT: 128,
  VC_DISABLE_WITHDRAW: 256,
} as const
/**
 * A value of this type is a single restriction. Several together make a plain number, such as
 * DISABLE_BET | DISABLE_DEPOSIT = 4 + 16 = 20, and are tested with &; NONE is 0 and needs a
 * comparison with ===, since value & 0 is 0 for every value.
 */
export type DescendantBehavior = (typeof DescendantBehavior)[keyof typeof DescendantBehavior]

/** The outcome of transferring points to another player. */
export const TransferPointResult = {
  SUCCESS: 0,
  REPEAT_EXECUTION: 1,
  WITHDRAW_DISABLE: 2,
  DRAW_PASSWORD_ERROR: 3,
  NOT_ENOUGH_MONEY: 4,
  INVALID_INPUT: 5,
  DISABLED: 6,
  TYPE_NOT_MATCH: 7,
  DEPOSIT_DISABLED: 8,
  ACTIVITY_DISABLED: 9,
  DIVIDEND_DISABLED: 10,
  DIVIDEND_CONTRACT_LIMIT: 11,
  DAILYPAY_CONTRACT_LIMIT: 12,
  NOT_ENOUGH_BET_AMOUNT: 13,
  DEPOSIT_LIMIT: 14,
  SAVE_FAILED: 15,
  NOT_DESCENDANT: 16,
  WRONG_LOGINID: 17,
  GOOGLE_AUTH_PASSWORD_ERROR: 18,
  FAIL: 19,
  DIRECT_DESCENDANT_ONLY: 20,
  FIRST_BANK_CARD_LAST_DIGITS_NOT_MATCH: 21,
  IN_BLACKLIST: 22,
  ACCOUNT_NOT_EXIST: 23,
  SUPER_DISABLED: 24,
  PLAYER_FUNDS_FREEZE: 25,
  RMB_CHANNEL_NOT_SUPPORT: 26,
} as const
/**
 * FAIL is 19 and not the last code: 20 to 26 are again specific reasons. A range test such as
 * "FAIL or higher" would therefore lump them with the general failure.
 */
export type TransferPointResult = (typeof TransferPointResult)[keyof typeof TransferPointResult]

/**
 * DISABLED says that there is no type of points to transfer at all, while DEPOSIT_DISABLED,
 * ACTIVITY_DISABLED, DIVIDEND_DISABLED and SUPER_DISABLED each say that one type is turned off.
 * The text for IN_BLACKLIST speaks only of a disabled function and sends the player to customer
 * service, without mentioning a list.
 */
export const TransferPointResultStr: Record<keyof typeof TransferPointResult, string> = {
  SUCCESS: '转点成功',
  REPEAT_EXECUTION: '重覆执行转点',
  WITHDRAW_DISABLE: '提现功能被停用无法转点',
  DRAW_PASSWORD_ERROR: '资金密码错误',
  NOT_ENOUGH_MONEY: '转点资金不足',
  INVALID_INPUT: '输入资料错误',
  DISABLED: '没有可转点类型',
  TYPE_NOT_MATCH: '转点类型不符合',
  DEPOSIT_DISABLED: '充值转点未开启',
  ACTIVITY_DISABLED: '活动转点未开启',
  DIVIDEND_DISABLED: '红利转点未开启',
  DIVIDEND_CONTRACT_LIMIT: '尚未发完分红',
  DAILYPAY_CONTRACT_LIMIT: '尚未发完日工资',
  NOT_ENOUGH_BET_AMOUNT: '未达出款投注量',
  DEPOSIT_LIMIT: '未达充值转点條件',
  SAVE_FAILED: '转点更新资料失败',
  NOT_DESCENDANT: '下级账号错误',
  WRONG_LOGINID: '转点账号错误',
  GOOGLE_AUTH_PASSWORD_ERROR: '谷歌动态密码错误',
  FAIL: '转点失败',
  DIRECT_DESCENDANT_ONLY: '仅能转给直接下级',
  FIRST_BANK_CARD_LAST_DIGITS_NOT_MATCH: '银行卡末号错误',
  IN_BLACKLIST: '转点功能已被停用，如有疑问请洽客服人员',
  ACCOUNT_NOT_EXIST: '平台内无此帐号',
  SUPER_DISABLED: '超级转点未开启',
  PLAYER_FUNDS_FREEZE: '玩家异常无法进行转点，请联系客服人员',
  RMB_CHANNEL_NOT_SUPPORT: 'RMB充值渠道不支援转点！',
}

/** The kind of a dividend contract, by the games that it covers. */
export const ContractType = {
  LOTTERY: 0,
  VIDEO_SLOT: 1,
  SPORT: 2,
  CARD: 3,
  JAGUAR_LOTTERY: 4,
} as const
/**
 * The codes are written out again in ContractTypeKeyData, and no type ties the two together, so a
 * new kind has to be added to both with the same number.
 */
export type ContractType = (typeof ContractType)[keyof typeof ContractType]

/** The display names of the contract kinds. */
export const ContractTypeKeyData = {
  LOTTERY: { key: 0, val: '彩票' },
  VIDEO_SLOT: { key: 1, val: '真人电子' },
  SPORT: { key: 2, val: '体育' },
  CARD: { key: 3, val: '棋牌' },
  JAGUAR_LOTTERY: { key: 4, val: '云豹视讯' },
} as const
/**
 * This comes to the same union 0 to 4 as ContractType, so values of either type can be assigned to
 * the other. The entry objects themselves are not part of it.
 */
export type ContractTypeKeyData = (typeof ContractTypeKeyData)[keyof typeof ContractTypeKeyData]['key']

/** The state of a dividend contract with a subordinate. */
export const ContractState = {
  NoContract: { key: 0, val: '未签订' },
  Waiting: { key: 1, val: '确认中' },
  Signed: { key: 2, val: '已签订' },
  Rejected: { key: 3, val: '契约被拒绝' },
} as const
/**
 * A variable of this type holds a number such as 2, so it is compared with
 * ContractState.Signed.key. NoContract is 0, hence a truthiness test would treat it like a state
 * that is undefined.
 */
export type ContractState = (typeof ContractState)[keyof typeof ContractState]['key']

/** The outcome of offering or changing a dividend contract. */
export const ContractUpdateResult = {
  SUCCESS: { key: 0, val: '发送成功!' },
  NOT_DESCENDANT: { key: 1, val: '不是下级!' },
  DESCENDANT_IS_NOT_AGENT: { key: 2, val: '下级非代理!' },
  NO_CONTRACT: { key: 3, val: '契约不存在!' },
  FAILED: { key: 4, val: '发送失败，请重新尝试。' },
} as const
/**
 * Each entry has a text, success included, so the val of the matching entry can be shown whatever
 * the outcome; DailyPayUpdateResult differs in this.
 */
export type ContractUpdateResult = (typeof ContractUpdateResult)[keyof typeof ContractUpdateResult]['key']

/** The outcome of paying a dividend. */
export const DividendPayResult = {
  SUCCESS: 0,
  NO_ENOUGH_MONEY: 1,
  ALREADY_PAY: 2,
  FAILED: 3,
} as const
/**
 * The members are plain numbers, compared directly without .key. ALREADY_PAY has its own code, so
 * a repeated payment can be told apart from one that failed.
 */
export type DividendPayResult = (typeof DividendPayResult)[keyof typeof DividendPayResult]

/**
 * The lookup goes by name: code 1 belongs to NO_ENOUGH_MONEY, which gives the text about the
 * insufficient balance.
 */
export const DividendPayResultStr: Record<keyof typeof DividendPayResult, string> = {
  SUCCESS: '发放成功',
  NO_ENOUGH_MONEY: '余额不足',
  ALREADY_PAY: '已发放',
  FAILED: '发放失败',
}

/** The state of a dividend record. */
export const DividendRecordState = {
  WAITING: { key: 0, val: '尚未发放' },
  PAID: { key: 1, val: '发放完毕' },
  REQUEST_PAYMENT_OUT_OF_PLATFORM: { key: 2, val: '平台外发放确认中' },
  PAYMENT_OUT_OF_PLATFORM_ACCEPTED: { key: 3, val: '完成平台外发送' },
  FORCIBLY_PAID: { key: 4, val: '已强制发放' },
  NODIVIDEND: { key: 5, val: '不需分红' },
  CANCEL: { key: 6, val: '取消分红' },
  AGENTWALLETAMOUNTNOTENOUGH: { key: 7, val: '馀额不足' },
} as const
/**
 * Going by the texts, PAID (1), PAYMENT_OUT_OF_PLATFORM_ACCEPTED (3) and FORCIBLY_PAID (4) all
 * describe a completed payment, so a check for 1 alone misses two of them. Code 2 is still waiting
 * for confirmation, and 5 and 6 end without a payment.
 */
export type DividendRecordState = (typeof DividendRecordState)[keyof typeof DividendRecordState]['key']

/** The state of a period of the proportional dividend. */
export const ProportionalDividendState = {
  IN_DEPOSIT: 0,
  NOTPAID: 1,
  PAID: 2,
} as const
/**
 * Code 1 means not paid here but paid in DividendRecordState, where PAID.key is 1; here PAID is 2.
 * The states of the two kinds of dividend must not share a check.
 */
export type ProportionalDividendState =
  (typeof ProportionalDividendState)[keyof typeof ProportionalDividendState]

/** The outcome of depositing the guarantee of the proportional dividend. */
export const ProportionalDividendDepositResult = {
  SUCCESS: { key: 0, val: '存入成功' },
  NOT_AGENT: { key: 1, val: '不是代理' },
  DRAW_PASSWORD_ERROR: { key: 2, val: '资金密码错误' },
  NOT_ENOUGH: { key: 3, val: '余额不足' },
  NO_ISSUE: { key: 4, val: '没有可用期数' },
  LOWER: { key: 5, val: '金额低于单次保证金下限' },
  OVER_ISSUE_UPPER: { key: 6, val: '超过周期保证金上限' },
  DISABLED: { key: 7, val: '功能关闭中' },
  FAILED: { key: 8, val: '失败，请询问客服' },
  DRAW_PASSWORD_NULL: { key: 9, val: '尚未绑定银行卡，无法存入保证金' },
} as const
/**
 * LOWER concerns the minimum of a single deposit, OVER_ISSUE_UPPER the maximum of a whole period.
 * DRAW_PASSWORD_NULL is shown to the player as a missing bank card, unlike DRAW_PASSWORD_ERROR,
 * which is a wrong funds password.
 */
export type ProportionalDividendDepositResult =
  (typeof ProportionalDividendDepositResult)[keyof typeof ProportionalDividendDepositResult]['key']

/** The kind of a daily-pay rule. */
export const DailyPayType = {
  LOTTERY: 0,
  VIDEO_SLOT: 1,
  HOUR_PAY: 2,
  BET_PAY: 3,
  EARN_PAY: 4,
  AUTO_COMMISSION: 5,
  NONAUTO_COMMISSION: 6,
  FLOAT_PAY: 7,
  TG_PAY: 8,
  SPORT: 9,
} as const
/**
 * These numbers are not those of DailyPayConfigType: SPORT is 9 here and 3 there, while 3 is
 * BET_PAY here.
 */
export type DailyPayType = (typeof DailyPayType)[keyof typeof DailyPayType]

/** The kind of daily-pay configuration that a daily-pay request names in type. */
export const DailyPayConfigType = {
  LOTTERY: 0,
  EXTERNALGAME: 1,
  TG: 2,
  SPORT: 3,
} as const
/**
 * All four numbers also occur in DailyPayType, so the compiler lets a value of this type pass as a
 * rule kind. TG would then turn from 2 into HOUR_PAY, although the rule kind TG_PAY is 8.
 */
export type DailyPayConfigType = (typeof DailyPayConfigType)[keyof typeof DailyPayConfigType]

/** The state of a daily-pay agreement with a subordinate. */
export const DailyPayState = {
  NO_CONTRACT: { key: 0, val: '未签订' },
  WAITING: { key: 1, val: '确认中' },
  SIGNED: { key: 2, val: '已签订' },
  REJECTED: { key: 3, val: '日工资被拒绝' },
} as const
/**
 * The codes have the same order as in ContractState, with 2 for signed and 3 for rejected, but the
 * member names are in capitals and the text for a rejection speaks of daily pay.
 */
export type DailyPayState = (typeof DailyPayState)[keyof typeof DailyPayState]['key']

/** The outcome of offering or changing daily pay, or of editing daily-pay groups. */
export const DailyPayUpdateResult = {
  SUCCESS: { key: 0, val: undefined },
  NOT_DESCENDANT: { key: 1, val: '不是下级!' },
  DESCENDANT_IS_NOT_AGENT: { key: 2, val: '下级非代理!' },
  NO_CONTRACT: { key: 3, val: '日工资不存在!' },
  HAS_RECORD_NOT_PAID: { key: 4, val: '日工未发放!' },
  FAILED: { key: 5, val: '发送失败，请重新尝试。' },
  NOT_SET_LOWER_BONUS: { key: 6, val: '待遇不可低于原设定工资!' },
  NO_TEMPLATE: { key: 7, val: '模板不存在!' },
  NO_GROUP: { key: 8, val: '群组不存在!' },
  CONTRACT_EXIST: { key: 9, val: '日工资已存在!' },
  DAILY_PAY_DISABLED: { key: 10, val: '日工资未启用' },
  NO_ACCOUNT: { key: 11, val: '帐号不存在' },
  NOT_SET_HIGHER_BONUS: { key: 12, val: '不可与下级签订高于自身的日工资' },
  AT_LEAST_ONE_RULE: { key: 13, val: '至少签订一个工资且不得为0' },
  MAX_GROUP: { key: 14, val: '群组数量超过上限' },
} as const
/**
 * SUCCESS has the val undefined, so code that shows the text of an entry has to handle success
 * separately. The two limits on the terms point in opposite directions: NOT_SET_LOWER_BONUS
 * forbids going below the pay set before, NOT_SET_HIGHER_BONUS forbids giving a subordinate more
 * than one has oneself.
 */
export type DailyPayUpdateResult = (typeof DailyPayUpdateResult)[keyof typeof DailyPayUpdateResult]['key']

/** The state of a daily-pay record. */
export const DailyPayRecordState = {
  WAITING: { key: 0, val: '尚未发放' },
  PAID: { key: 1, val: '已发放' },
  AMOUNT_IS_ZERO: { key: 2, val: '不需發放' },
  CANCEL: { key: 3, val: '取消發放' },
  NO_ENOUGH_MONEY: { key: 4, val: '余额不足' },
} as const
/**
 * Only 0 and 1 mean the same as in DividendRecordState. From 2 on the numbers part: 4 is an
 * insufficient balance here but a forced payment there, and CANCEL is 3 here and 6 there.
 */
export type DailyPayRecordState = (typeof DailyPayRecordState)[keyof typeof DailyPayRecordState]['key']

/** The outcome of paying daily pay; codes and texts equal those of DividendPayResult. */
export const DailyPayResult = {
  SUCCESS: 0,
  NO_ENOUGH_MONEY: 1,
  ALREADY_PAY: 2,
  FAILED: 3,
} as const
/**
 * This is the reply to one attempt to pay, not the state of the record: an insufficient balance is
 * 1 here and 4 in DailyPayRecordState, where 1 means paid.
 */
export type DailyPayResult = (typeof DailyPayResult)[keyof typeof DailyPayResult]

/**
 * The texts are a separate copy, so changing one here leaves the dividend pages with the old
 * wording until DividendPayResultStr is changed too.
 */
export const DailyPayResultStr: Record<keyof typeof DailyPayResult, string> = {
  SUCCESS: '发放成功',
  NO_ENOUGH_MONEY: '余额不足',
  ALREADY_PAY: '已发放',
  FAILED: '发放失败',
}
