/*
 * Reads and replaces a player's favourites through a cache that holds the records of all types
 * under one key per player. A read filters the wanted type out of those records; a save goes to
 * the server first and then patches the cached records.
 */
import { CollectionType } from '../constants'
import { deviceCache } from '../device/deviceCache'
import { AppStorage } from '../device/storage'
import { listOf } from './listOf'
import { postForm, postJSON } from './request'

const { keys } = AppStorage

/** A player's favourites of one kind, as the server keeps them. */
interface CollectionRecord {
  /** The name of a `CollectionType`. */
  Type: string
  /** The list as JSON. */
  Data: string
}

/**
 * `Data` isn't checked here, so text that is no JSON makes `getCollection` throw.
 */
const isRecordList = (answer: unknown): answer is CollectionRecord[] =>
  Array.isArray(answer) && answer.every((record) => typeof record?.Type === 'string')

const cacheOf = (userName: string) => deviceCache(keys.COLLECTION_PREFIX + userName, isRecordList, 60)

/**
 * Records carry the type's name and callers its number, so the enum translates: `'DRAW_LOBBY'`
 * gives 8.
 */
const isOfType = (type: CollectionType) => (record: CollectionRecord) =>
  CollectionType[record.Type as keyof typeof CollectionType] === type

export async function getCollection(userName: string, type: CollectionType = CollectionType.GAME) {
  if (!userName) return []
  const { read, keep } = cacheOf(userName)
  // `listOf` throws on a reply that is no list, before `keep` could store it.
  const records = read() ?? keep(await listOf(postForm<CollectionRecord[] | null>('/api/Collection/Get')))
  const data = records.find(isOfType(type))?.Data
  return data ? (JSON.parse(data) as string[]) : []
}

/** Replaces the player's favourites of one kind; fails when the server did not keep them. */
export async function saveCollection(
  userName: string,
  list: string[],
  type: CollectionType = CollectionType.GAME,
) {
  if (!userName) return
  const own = { ownFailure: true, timeout: 10_000 }
  const saved = list.length
    ? await postJSON('/api/Collection/SetCollection', { DataList: list, Type: type }, own)
    : await postJSON('/api/Collection/DeleteCollection', { Type: type }, own)
  if (!saved) throw new Error('the favourites were not saved')

  const { read, keep } = cacheOf(userName)
  const records = read()
  // With nothing cached, storing only this record would make the player's other types look empty;
  // the next read loads them all.
  if (!records) return
  const others = records.filter((record) => !isOfType(type)(record))
  keep(list.length ? [...others, saved] : others)
}
