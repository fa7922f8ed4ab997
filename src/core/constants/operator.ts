/** The kinds of hint sent to the operator's managers. */
export const MerchantManangerHintType = {
  EVENT_LOG: 1,
  DEPOSIT: 2,
  WITHDRAW: 3,
  USDT_WITHDRAW: 4,
} as const
export type MerchantManangerHintType =
  (typeof MerchantManangerHintType)[keyof typeof MerchantManangerHintType]

/** Why the operator's managers force a player out. */
export const MerchantManangerKickType = {
  BLOCKED_ACCOUNT: 1,
  CHANGE_PASSWORD: 2,
} as const
export type MerchantManangerKickType =
  (typeof MerchantManangerKickType)[keyof typeof MerchantManangerKickType]

/** The state of the operator. */
export const MerchantState = {
  Enable: 0,
  Initial: 1,
  BackEndEnable: 2,
  Disable: 3,
} as const
export type MerchantState = (typeof MerchantState)[keyof typeof MerchantState]

/** The audience of an in-site letter. */
export const StationLetterType = {
  ALL: 1,
  ACCOUNT: 2,
  AGENT: 3,
  AGENT_IMMEDIATE: 4,
} as const
export type StationLetterType = (typeof StationLetterType)[keyof typeof StationLetterType]

/** The kind of an announcement. */
export const AnnouncementType = {
  Administrator: 1,
  Player: 2,
  Marquee: 3,
  Popup: 4,
} as const
export type AnnouncementType = (typeof AnnouncementType)[keyof typeof AnnouncementType]

/** The group of an image slider of the home page. */
export const ImageSliderGroup = {
  Default: 0,
  IndexSecondArea: 1,
} as const
export type ImageSliderGroup = (typeof ImageSliderGroup)[keyof typeof ImageSliderGroup]

/** The outcome of fetching the data for an embedded report. */
export const PowerBIEmbedInfoStatus = {
  SUCCESS: 0,
  AUTH_FAIL: 1,
  NOT_FOUND: 2,
  ERROR: 3,
} as const
export type PowerBIEmbedInfoStatus = (typeof PowerBIEmbedInfoStatus)[keyof typeof PowerBIEmbedInfoStatus]

/** The state of a synchronisation. */
export const PPSyncStatus = {
  None: 0,
  Waiting: 1,
  Complete: 2,
  Fail: 3,
} as const
export type PPSyncStatus = (typeof PPSyncStatus)[keyof typeof PPSyncStatus]

/** The layers into which members are sorted; the text of Normal is the English word "Normal". */
export const CODLayer = {
  Normal: { key: 0, val: 'Normal' },
  LimitLayer: { key: 1, val: '限制层' },
  SpecialLayer: { key: 2, val: '特殊层' },
  MajorLayer: { key: 3, val: '大户层' },
  InactiveLayer: { key: 4, val: '非活跃会员层' },
} as const
export type CODLayer = (typeof CODLayer)[keyof typeof CODLayer]['key']
