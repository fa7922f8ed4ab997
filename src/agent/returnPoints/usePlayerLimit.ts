import { shallowRef } from 'vue'
import { useInit } from '../useInit'
import { type CategoryLimit, type CategoryPoints, pointsByName, startingPoints } from './returnPoints'

interface PlayerLimit {
  ReturnPointLimit?: CategoryLimit[] | null
  IsAgentChatDenied: boolean
  /** The team is as deep as the platform allows: below the agent there are no further agents. */
  IsDescendantLayerLimit: boolean
}

interface PlayerTerms {
  IsAgent: boolean
  PointLimitInfoList: CategoryPoints[]
}

/** What an agent may give a new player, whether he opens the account or the player does by a link. */
export function usePlayerLimit<Limit extends object>(path: string, opened: () => void) {
  const playerLimit = shallowRef<PlayerLimit & Limit>()
  const { state, load } = useInit<{ state: boolean | number; playerLimit: PlayerLimit & Limit }>(
    path,
    (reply) => {
      playerLimit.value = reply.playerLimit
      opened()
    },
  )

  /** What a form starts with. */
  const startingTerms = (): PlayerTerms => ({
    IsAgent: !playerLimit.value?.IsDescendantLayerLimit,
    PointLimitInfoList: startingPoints(playerLimit.value?.ReturnPointLimit ?? []),
  })

  /** The same as it is sent. */
  const termsOf = ({ IsAgent, PointLimitInfoList }: PlayerTerms) => ({
    IsAgent,
    IsChatDenied: playerLimit.value?.IsAgentChatDenied,
    ...pointsByName(PointLimitInfoList),
  })

  return { playerLimit, state, load, startingTerms, termsOf }
}
