import type { ActivityReceiveResult, ActivityRepeatable, ActivityType } from '@/core/constants'
import { serverUrl } from '@/core/server/line'
import { postForm, postJSON } from '@/core/server/request'

/** What a player has to reach. The meaning of the values depends on the type of activity. */
export interface ActivityCondition {
  ID: number
  Value: number
  Value2: number
  Prize: number
  /** A record as JSON. */
  Extra: string
}

export interface Activity {
  ID: number
  Type: ActivityType
  Title: string
  IconFilePath?: string
  ContentImgFilePath?: string
  /** Texts with markup. */
  Description: string
  DetailDescription: string
  StartTime: string
  EndTime: string
  Repeatable: ActivityRepeatable
  State: number
  ActivityConditions: ActivityCondition[]
  /** A record as JSON. */
  Extra: string
}

/** The answer to a player who wants a reward. */
export interface RewardResult {
  State: keyof typeof ActivityReceiveResult
  /** The condition that he has met; 0 for none. */
  ConditionID: number
  ActivityQuotaPlayerPerDay: number
  /** In yuan. */
  Amount: number
}

/** An activity with the player's progress, and whether he can take its reward. */
export interface ActivityDetailRecord<Progress extends object = object> {
  Activity: Activity
  Progress: Progress
  Result: Partial<RewardResult>
}

const picture = (path?: string) => (path ? serverUrl(path) : undefined)

function withPictures<T extends { Activity?: Activity }>(record: T): T {
  if (!record.Activity) return record
  const { IconFilePath, ContentImgFilePath } = record.Activity
  const pictures = { IconFilePath: picture(IconFilePath), ContentImgFilePath: picture(ContentImgFilePath) }
  return { ...record, Activity: { ...record.Activity, ...pictures } }
}

type ActivityList = { Activity: Activity }[]
/** An empty list may come as nothing at all. */
const getList = async <T extends { Activity?: Activity }>(request: Promise<T[] | null>) =>
  ((await request) || []).map(withPictures)

/** The activities that are on. */
export const getActivityList = () => getList(postForm<ActivityList>('/api/Activity/ActivityList'))

/** For wide screens, like the next two: the activities of some types. */
export const getActivityListByTypes = (ActivityTypes: ActivityType[]) =>
  getList(postJSON<ActivityList>('/api/Activity/ActivityListByTypes', { ActivityTypes }))

/** All activities with the player's progress. */
export const getActivityDetailList = () => getList(postForm<ActivityList>('/api/Activity/ActivityDetailList'))

/** The activities that agents hold for their teams. Some records have no `Activity`. */
export const getAgentActivityDetailList = (query: { Types: ActivityType[]; StartTime: string }) =>
  getList(postJSON<Partial<ActivityList[0]>[]>('/api/Activity/AgentActivityDetailList', query))

/** What the server may leave out or send as null. */
type Sent<T> = { [Key in keyof T]?: T[Key] | null }

/** One activity with the player's progress, if it exists. */
export async function getActivityDetail<Progress extends object>(path: string, body?: object) {
  const reply = await postJSON<Sent<ActivityDetailRecord<Progress>> | null>(path, body)
  if (!reply?.Activity) return undefined
  const Activity = { ...reply.Activity, ActivityConditions: reply.Activity.ActivityConditions ?? [] }
  const Progress = reply.Progress ?? ({} as Progress)
  return withPictures({ ...reply, Activity, Progress, Result: reply.Result ?? {} })
}

export const getActivityDetailByType = <Progress extends object>(type: ActivityType) =>
  getActivityDetail<Progress>(`/api/Activity/ActivityDetailByType?type=${type}`)

export const getActivityDetailByID = <Progress extends object>(id: number | string) =>
  getActivityDetail<Progress>('/api/Activity/ActivityDetail', { ActivityID: id, ExtraParams: '{}' })

/** Claims or draws a reward, which may cost money; `extra` says which one. */
export function getReward<Reply = { Result?: RewardResult }>(id: number | string, extra: object = {}) {
  const body = { ActivityID: id, ExtraParams: JSON.stringify(extra) }
  return postJSON<Reply>('/api/Activity/GetReward', body, { mustFinish: true })
}

/** Whether a promotion outside the list of activities is open to this player. */
export function canEnter(promotion: 'LionKingContest' | 'RedPacketSolitaire') {
  return postJSON<boolean>(`/api/${promotion}/Entryable`)
}
