/** The category of a lottery game, and the number of each outside game platform. */
export const LottoCategory = {
  ShiShiCai: 1,
  FenFenCai: 2,
  MiaoMiaoCai: 3,
  ElevenXFive: 4,
  FenFenElevenXFive: 5,
  MiaoMiaoElevenXFive: 6,
  FuCai3D: 7,
  FenFenFuCai3D: 8,
  P3P5: 9,
  FenFenP3P5: 10,
  Kuai3: 11,
  FenFenKuai3: 12,
  MiaoMiaoKuai3: 13,
  KuaiKai: 14,
  FenFenKuaiKai: 15,
  MiaoMiaoKuaiKai: 16,
  Happy8: 17,
  FenFenHappy8: 18,
  KuaiLe10: 19,
  FenFenKuaiLe10: 20,
  Lucky28: 21,
  FenFenLucky28: 22,
  KENO: 23,
  KENO3D: 24,
  ShaiBao: 25,
  FenFenShaiBao: 26,
  MiaoMiaoShaiBao: 27,
  QiXingCai: 28,
  Baccarat: 29,
  VRLottery: 30,
  AG: 31,
  AS: 32,
  AVIA: 33,
  BBin: 34,
  BIO: 35,
  CMD: 36,
  DG: 37,
  EBET: 38,
  GAMMA: 39,
  GD: 40,
  GG: 41,
  JDB: 42,
  KG: 43,
  KY: 44,
  MG: 45,
  PG: 46,
  PT: 47,
  SA: 48,
  TGP: 49,
  UG: 50,
  YC: 51,
  YLB: 52,
  VRGame: 53,
  CQ9: 55,
  FC: 57,
  IM: 58,
  DONGSEN: 59,
  LEG: 60,
  TM: 61,
  YB: 62,
  BBin2: 63,
  SB: 64,
  IBO: 65,
  DREAMWORK: 66,
  CR: 67,
  XBB: 68,
  KENO2: 69,
  EGP_AG: 70,
  EGP_KY: 71,
  EGP_BBIN: 72,
  EGP_CR: 73,
  EGP_AWC: 74,
  EGP_JDB: 75,
  EGP_CQ9: 76,
  DuelLottery: 77,
  GDQ: 78,
  EGP_SB: 79,
  TG: 80,
  ICG: 81,
  EGP_FC: 82,
  Predict: 83,
  VirtualCoin: 84,
  WALI: 85,
  CT: 86,
  GR: 87,
  ALLBET: 88,
  BlockChainHash: 89,
  TronHash: 90,
  PP: 91,
  BTI: 92,
  BlockChainHashCai: 93,
  WM: 94,
} as const
/**
 * Union of the literal numbers in the object above, so a new member joins the type by itself. It
 * depends on `as const`: without that the values would widen to `number`, and the tables keyed by
 * this type would accept any number. 54 and 56 have no member and are rejected as literals. Both
 * tables below are `Partial`, so a lookup can give undefined. LottoCategoryProfitGroup is keyed by
 * one category per group: FenFenCai (2) is listed under ShiShiCai (1) but has no entry of its own.
 * LotteryWinNumLength has none for KENO3D or VRLottery, among others.
 */
export type LottoCategory = (typeof LottoCategory)[keyof typeof LottoCategory]

/** Groups of lottery categories that a profit report offers as choices. */
export const LottoCategoryProfitGroup: Partial<Record<LottoCategory, readonly LottoCategory[]>> = {
  [LottoCategory.ShiShiCai]: [
    LottoCategory.ShiShiCai,
    LottoCategory.FenFenCai,
    LottoCategory.MiaoMiaoCai,
    LottoCategory.KENO,
    LottoCategory.TronHash,
  ],
  [LottoCategory.ElevenXFive]: [
    LottoCategory.ElevenXFive,
    LottoCategory.FenFenElevenXFive,
    LottoCategory.MiaoMiaoElevenXFive,
  ],
  [LottoCategory.FuCai3D]: [LottoCategory.FuCai3D, LottoCategory.FenFenFuCai3D, LottoCategory.KENO3D],
  [LottoCategory.P3P5]: [LottoCategory.P3P5, LottoCategory.FenFenP3P5],
  [LottoCategory.Kuai3]: [LottoCategory.Kuai3, LottoCategory.FenFenKuai3, LottoCategory.MiaoMiaoKuai3],
  [LottoCategory.KuaiKai]: [
    LottoCategory.KuaiKai,
    LottoCategory.FenFenKuaiKai,
    LottoCategory.MiaoMiaoKuaiKai,
  ],
  [LottoCategory.Happy8]: [LottoCategory.Happy8, LottoCategory.FenFenHappy8],
  [LottoCategory.KuaiLe10]: [LottoCategory.KuaiLe10, LottoCategory.FenFenKuaiLe10],
  [LottoCategory.Lucky28]: [LottoCategory.Lucky28, LottoCategory.FenFenLucky28],
  [LottoCategory.VRLottery]: [LottoCategory.VRLottery],
  [LottoCategory.KENO2]: [LottoCategory.KENO2],
  [LottoCategory.Predict]: [LottoCategory.Predict],
  [LottoCategory.VirtualCoin]: [LottoCategory.VirtualCoin],
}

/** How many numbers one draw of the category produces. */
export const LotteryWinNumLength: Partial<Record<LottoCategory, number>> = {
  [LottoCategory.ShiShiCai]: 5,
  [LottoCategory.FenFenCai]: 5,
  [LottoCategory.MiaoMiaoCai]: 5,
  [LottoCategory.ElevenXFive]: 5,
  [LottoCategory.FenFenElevenXFive]: 5,
  [LottoCategory.MiaoMiaoElevenXFive]: 5,
  [LottoCategory.FuCai3D]: 3,
  [LottoCategory.FenFenFuCai3D]: 3,
  [LottoCategory.P3P5]: 5,
  [LottoCategory.FenFenP3P5]: 5,
  [LottoCategory.Kuai3]: 3,
  [LottoCategory.FenFenKuai3]: 3,
  [LottoCategory.MiaoMiaoKuai3]: 3,
  [LottoCategory.KuaiKai]: 10,
  [LottoCategory.FenFenKuaiKai]: 10,
  [LottoCategory.MiaoMiaoKuaiKai]: 10,
  [LottoCategory.Happy8]: 20,
  [LottoCategory.FenFenHappy8]: 20,
  [LottoCategory.KuaiLe10]: 8,
  [LottoCategory.FenFenKuaiLe10]: 8,
  [LottoCategory.Lucky28]: 3,
  [LottoCategory.FenFenLucky28]: 3,
  [LottoCategory.KENO]: 5,
  [LottoCategory.QiXingCai]: 4,
  [LottoCategory.KENO2]: 5,
  [LottoCategory.Predict]: 1,
  [LottoCategory.VirtualCoin]: 5,
  [LottoCategory.TronHash]: 5,
  [LottoCategory.BlockChainHashCai]: 64,
}

/** The ways of turning a raw draw into the winning number shown; each member's name states its rule. */
export const WinningNumberFormatterType = {
  OriginalNumber: 0,
  TWPK10_TakeFirstLastSumRankDESC: 1,
  TronHash_Last5Digits: 2,
  Predict_FirstDigit: 3,
  QiXingCai_First4Digits: 4,
  Lucky28_From1_Take6Sum3Times: 5,
  KENO_From1_Take4Sum5TimesASC: 6,
  KENO_From4_Take3Sum5TimesASC: 7,
  TronHash_PK10Format: 8,
  TronHash_Kuai3Format: 9,
  TronHash_BlockHashLast5Digits: 10,
} as const
/**
 * Shares its name with the object, which works because TypeScript keeps types and values apart;
 * one import brings both. OriginalNumber is 0 and therefore falsy, so a test such as `if (type)`
 * would treat it like a missing formatter; compare with undefined instead.
 */
export type WinningNumberFormatterType =
  (typeof WinningNumberFormatterType)[keyof typeof WinningNumberFormatterType]

/** The state of a lottery game as the server reports it. */
export const LotteryGameState = {
  ONLINE: 0,
  MAINTAIN: 1,
  OFFLINE: 2,
  OFFCIAL_OFFLINE: 3,
} as const
/**
 * The type is erased at run time, so a number from a response isn't checked against 0 to 3 by
 * declaring it with this type. ONLINE is 0, so compare with the member rather than testing for
 * truthiness.
 */
export type LotteryGameState = (typeof LotteryGameState)[keyof typeof LotteryGameState]

/** The categories of outside games; ALL (999) stands for all of them. */
export const ExternalGameCategory = {
  VIDEO_SLOT: 1,
  SPORT: 2,
  CARD: 3,
  FISH: 4,
  ESPORT: 5,
  FINANCIAL: 6,
  LIVE: 7,
  YBGAME: 8,
  ALL: 999,
} as const
/**
 * The union includes 999, so a full `Record` over this type also demands an entry for ALL; use
 * `Exclude` where only real categories make sense.
 */
export type ExternalGameCategory = (typeof ExternalGameCategory)[keyof typeof ExternalGameCategory]

/** The classification of a single outside game item; OTHER is 255. */
export const ExternalGameClassification = {
  SLOT_MACHINE: 0,
  CARD: 1,
  SCRATCH: 2,
  VIDEO: 3,
  SPORT: 4,
  LOTTERY: 5,
  FISH: 6,
  OTHER: 255,
} as const
/**
 * Numbered independently of ExternalGameCategory: CARD is 1 here but 3 there, SPORT 4 against 2,
 * and FISH 6 against 4. Convert between the two by member, not by number, since a literal such as
 * 1 fits both types.
 */
export type ExternalGameClassification =
  (typeof ExternalGameClassification)[keyof typeof ExternalGameClassification]

/** The two hash games of the hash-game page. */
export const BlockChainGameType = {
  LuckyHash: 1,
  HashDuoDragon: 2,
} as const
/**
 * Both values, 1 and 2, also belong to LottoCategory, where they mean ShiShiCai and FenFenCai.
 * TypeScript compares literal unions by value, so it accepts this type where a LottoCategory is
 * expected and won't report the mix-up.
 */
export type BlockChainGameType = (typeof BlockChainGameType)[keyof typeof BlockChainGameType]

/** The kind of a favourites list that the server keeps for a player. */
export const CollectionType = {
  GAME: 0,
  BET_INFO: 1,
  GAME_MOBILE: 2,
  FUNCTION: 3,
  FUNCTION_MOBILE: 4,
  DRAW_HISTORY_MOBILE: 5,
  BETTYPE: 6,
  BET_PLAN: 7,
  DRAW_LOBBY: 8,
  EXCLUDEBETTYPE: 9,
} as const
/**
 * GAME is 0, so a check for a missing kind must compare with undefined. The values 0 to 9 all
 * occur in WinningNumberFormatterType too, so the compiler lets one pass for the other.
 */
export type CollectionType = (typeof CollectionType)[keyof typeof CollectionType]
