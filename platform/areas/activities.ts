/*
 * Numbers the world's promotions from 1 and serves them as activities. The list carries the
 * activity data alone, while the detail routes add what the promotion says about the asking
 * player. A reward request is tried on the red packets first and then on the promotion with that
 * number. Routes that promotions bring along are merged into the same area.
 */
import { ActivityRepeatable } from '@/core/constants'
import { businessDay, DAY } from '../clock'
import { reply } from '../http'
import type { Player } from '../players'
import { promotions } from '../promotions'
import type { Promotion } from '../promotions/promotion'
import type { Area, World } from '../world'

/** The promotions as activities, which share their records and the request for rewards. */
export function activities(world: World): Area {
  // The id is the place in the flattened list plus one, so a promotion inserted near the front
  // shifts the ids after it.
  const byId = new Map(
    promotions.flatMap((open) => open(world)).map((promotion, index) => [index + 1, promotion]),
  )
  // Counts from the business day of the request, so the window from day(-7) to day(7) moves along
  // with the clock.
  const day = (from: number) => new Date(businessDay(world.clock.now()) + from * DAY).toISOString()

  // A condition is spread over the defaults and may replace ID, Value2 and Prize. Extra has to
  // follow the spread, or the raw object would replace the JSON text.
  const activityOf = (ID: number, promotion: Promotion) => ({
    ID,
    Type: promotion.type,
    Title: promotion.title,
    IconFilePath: promotion.picture,
    Description: promotion.description,
    DetailDescription: promotion.detailDescription ?? '',
    StartTime: day(-7),
    EndTime: day(7),
    Repeatable: promotion.repeatable ?? ActivityRepeatable.ONCE_PER_DAY,
    State: 0,
    ActivityConditions: promotion.conditions.map((condition, index) => ({
      ID: index + 1,
      Value2: 0,
      Prize: 0,
      ...condition,
      Extra: JSON.stringify(condition.Extra ?? {}),
    })),
    Extra: JSON.stringify(promotion.extra ?? {}),
  })

  const detailOf = (player: Player, id: number, promotion: Promotion) => ({
    Activity: activityOf(id, promotion),
    Progress: promotion.progress(player),
    Result: promotion.result(player),
    ...promotion.standing?.(player),
  })

  // A missing type becomes 0 through Number(null), so it matches nothing unless a promotion has
  // type 0.
  function ofType(player: Player, type: string | null) {
    return [...byId]
      .filter(([, promotion]) => promotion.type === Number(type))
      .map(([id, promotion]) => detailOf(player, id, promotion))
  }

  // The keys are numbers, so an id sent as "3" must be converted before the lookup. An unknown id
  // ends the request with 400.
  function find(id: number | string) {
    const promotion = byId.get(Number(id))
    if (!promotion) throw reply(400)
    return promotion
  }

  /** Requests that belong to single promotions. */
  const routes = <Kind extends 'open' | 'player'>(kind: Kind): Area[Kind] =>
    Object.assign({}, ...[...byId.values()].map(({ area }) => area?.[kind]))

  // The promotions' routes are spread first, so a route written here wins over one of theirs with
  // the same key.
  return {
    open: routes('open'),
    player: {
      ...routes('player'),
      'POST /api/Activity/ActivityList': () =>
        [...byId].map(([id, promotion]) => ({ Activity: activityOf(id, promotion) })),
      'POST /api/Activity/ActivityDetailByType': ({ player, query }) =>
        ofType(player, query.get('type'))[0] ?? {},
      'POST /api/Activity/ActivityDetailByTypeList': ({ player, query }) =>
        ofType(player, query.get('type')).map((Value) => ({ Value })),
      'POST /api/Activity/ActivityDetail': ({ player, json }) => {
        const { ActivityID } = json<{ ActivityID: number | string }>()
        return detailOf(player, Number(ActivityID), find(ActivityID))
      },
      'POST /api/Activity/GetReward': ({ player, json }) => {
        const { ActivityID, ExtraParams } = json<{ ActivityID: number | string; ExtraParams?: string }>()
        // An id known to both the packets and the promotions is taken as a packet.
        const packet = world.redPackets.find(ActivityID)
        if (packet) return { RewardModel: { State: world.redPackets.take(player, packet), ActivityID } }
        // ExtraParams is JSON inside JSON; when it is missing, the promotion gets an empty object.
        return find(ActivityID).take(player, JSON.parse(ExtraParams ?? '{}'))
      },
    },
  }
}
