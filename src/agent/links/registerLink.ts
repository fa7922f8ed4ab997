/** A link that opens accounts below the agent. */
export interface RegisterLink {
  RegisterCode: string
  IsAgent: boolean
  /** The return point for 时时彩, in percent. */
  ShiShiCai: number
  RegisterCount: number
  IsDisabled: boolean
  Note?: string | null
  /** Where it leads; the list works it out. */
  UrlList: string[]
}

/** What an agent writes down about a link, for himself. */
export const NOTE_LENGTH = 128

export const noteFault = (note: string) => (note.length > NOTE_LENGTH ? '最大长度为128字符，请重新输入!' : '')
