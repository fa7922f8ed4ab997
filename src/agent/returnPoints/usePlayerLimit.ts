import { shallowRef } from 'vue'
import { useInit } from '../useInit'
import { type CategoryLimit, type CategoryPoints, pointsByName, startingPoints } from './returnPoints'

interface PlayerLimit {
  ReturnPointLimit?: CategoryLimit[] | null
  IsAgentChatDenied: boolean
  /** The team has as many levels as the platform allows, so new players can't be agents. */
  IsDescendantLayerLimit: boolean
}

interface PlayerTerms {
  IsAgent: boolean
  PointLimitInfoList: CategoryPoints[]
}

/** The limits for new players, whether the agent opens the account or the player registers by a link. */
export function usePlayerLimit<Limit extends object>(path: string, opened: () => void) {
  const playerLimit = shallowRef<PlayerLimit & Limit>()
  const { state, load } = useInit<{ state: boolean | number; playerLimit: PlayerLimit & Limit }>(
    path,
    (reply) => {
      playerLimit.value = reply.playerLimit
      opened()
    },
  )

  /** The initial terms of a form. */
  const startingTerms = (): PlayerTerms => ({
    IsAgent: !playerLimit.value?.IsDescendantLayerLimit,
    PointLimitInfoList: startingPoints(playerLimit.value?.ReturnPointLimit ?? []),
  })

  /** The terms as they are sent. */
  const termsOf = ({ IsAgent, PointLimitInfoList }: PlayerTerms) => ({
    IsAgent,
    IsChatDenied: playerLimit.value?.IsAgentChatDenied,
    ...pointsByName(PointLimitInfoList),
  })

  return { playerLimit, state, load, startingTerms, termsOf }
}
