/** A link for registering below the agent. */
export interface RegisterLink {
  RegisterCode: string
  IsAgent: boolean
  /** The return point for 时时彩, in percent. */
  ShiShiCai: number
  RegisterCount: number
  IsDisabled: boolean
  Note?: string | null
  /** The addresses of the link. The client puts them together. */
  UrlList: string[]
}

/** The longest note about a link. Only the agent sees it. */
export const NOTE_LENGTH = 128

export const noteFault = (note: string) => (note.length > NOTE_LENGTH ? '最大长度为128字符，请重新输入!' : '')
