import { CollectionType } from '@/core/constants'
import type { Area } from '../world'

interface Collection {
  Type: string
  Data: string
}

const typeName = (type: number) =>
  Object.entries(CollectionType).find(([, value]) => value === type)?.[0] ?? `${type}`

/** The players' favourites, one list of each kind. */
export function collections(): Area {
  const byPlayer = new Map<string, Map<string, Collection>>()

  function of({ userName }: { userName: string }) {
    const lists = byPlayer.get(userName) ?? new Map<string, Collection>()
    byPlayer.set(userName, lists)
    return lists
  }

  return {
    player: {
      'POST /api/Collection/Get': ({ player }) => [...of(player).values()],

      'POST /api/Collection/SetCollection': ({ json, player }) => {
        const { Type, DataList } = json<{ Type: number; DataList: string[] }>()
        const collection = { Type: typeName(Type), Data: JSON.stringify(DataList) }
        of(player).set(collection.Type, collection)
        return collection
      },

      'POST /api/Collection/DeleteCollection': ({ json, player }) => {
        of(player).delete(typeName(json<{ Type: number }>().Type))
        return true
      },
    },
  }
}
