import { deviceCache } from '@/core/device/deviceCache'
import { AppStorage } from '@/core/device/storage'
import { path } from '@/core/server/address'
import { listOf } from '@/core/server/listOf'
import { postForm } from '@/core/server/request'
import { store } from '@/core/store'

const { local, keys } = AppStorage

/** A line of news. */
export interface MarqueeRecord {
  ID: number
  /** What kind of notice it is, in words. */
  MessageType: string
  Title: string
}

/** A notice to all players. */
export interface AnnouncementRecord {
  ID: number
  Title: string
  /** With markup. */
  Message: string
  CreateTime: string
  /** The end of the notice: who signs it, and when. */
  EndStatement: string
  CreateTimeStr: string
  /** Pinned above the others. */
  Sticky?: boolean | number
  /** Higher ones come first. */
  Priority?: number
  userRead?: boolean
}

const isList = (answer: unknown): answer is unknown[] => Array.isArray(answer)

/** Asks the server at most every five minutes; the newest come first. */
async function getList<T>(key: string, name: string) {
  const { read, keep } = deviceCache(key, isList, 5)
  return (read() ?? keep(await listOf(postForm<T[] | null>(`/api/Annoucement/${name}/true`)))) as T[]
}

export async function getMarquee() {
  const list = await getList<Partial<MarqueeRecord>>(keys.LOGIN_MARQUEE, 'GetMarquee')
  return list.map(({ ID = 0, MessageType, Title }): MarqueeRecord => {
    return { ID, MessageType: MessageType ?? '公告', Title: Title ?? '' }
  })
}

const readOnDevice = () => local.get<number[]>(keys.READ_ANNOUNCEMENT) ?? []

function setUnread(unreadAnnouncement: number) {
  store.dispatch('UNREAD_ANNOUNCEMENT', { unreadAnnouncement })
}

/** The notices with their read marks. Only the device knows what was read since the list was loaded. */
export async function getAnnouncements() {
  const list = await getList<AnnouncementRecord>(keys.LOGIN_ANNOUCEMENTS, 'GetListWithReadMark')
  const read = readOnDevice()
  const notices = list.map((notice) => ({ ...notice, userRead: notice.userRead || read.includes(notice.ID) }))
  setUnread(notices.filter(({ userRead }) => !userRead).length)
  return notices
}

export async function SetAnnouncementRead(notice: AnnouncementRecord) {
  if (notice.userRead) return
  notice.userRead = true
  await postForm(path`/api/Annoucement/SetToRead/${notice.ID}`)
  local.set(keys.READ_ANNOUNCEMENT, [...new Set([...readOnDevice(), notice.ID])])
  setUnread(store.state.userinfo.unreadAnnouncement - 1)
}

/** Whether the notices should still open by themselves: they do after each login until the player closes them. */
export function isPopupDue() {
  return !local.get(keys.LOGIN_POPUP) && !local.get(keys.DONTSHOW_POPUP + store.state.userinfo.userName)
}

export function endPopup() {
  local.set(keys.LOGIN_POPUP, true)
}
