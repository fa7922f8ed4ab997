import { CollectionType } from '@/core/constants'
import { store } from '@/core/store'
import type { PlayKind } from '@/plays/loadPlaySet'
import type { BetTypeMenuNode } from '@/plays/model/types'

/** Access to the play menu of a way of betting that has favourites. */
interface PlayMenu {
  collection: CollectionType
  /** From the top group down to the chosen play. */
  path(): readonly BetTypeMenuNode[]
  choose(betTypeId: string): unknown
  /** Whether something is picked, which another play would take off the board. */
  hasPicks(): boolean
}

export const playMenus: { [Kind in PlayKind]?: PlayMenu } = {
  official: {
    collection: CollectionType.BETTYPE,
    path: () => store.state.betType?.menuPath ?? [],
    choose: (obj) => store.dispatch('BET_BETTYPE_SET_BETTYPE', { obj }),
    hasPicks() {
      const { selectedNumbers = [], textNumber } = store.state.betType?.currentBetType ?? {}
      return selectedNumbers.some((row) => row.length) || !!textNumber?.input
    },
  },
  exclude: {
    collection: CollectionType.EXCLUDEBETTYPE,
    path: () => store.state.excludeBetType?.menuPath ?? [],
    choose: (obj) => store.dispatch('BET_EXCLUDE_BETTYPE_SET_BETTYPE', { obj }),
    hasPicks() {
      const { currentBetType: play, excludeGenerateResult = [] } = store.state.excludeBetType ?? {}
      const options = Object.values(play?.panels ?? {}).flat(2)
      return excludeGenerateResult.length > 0 || options.some(({ selected }) => selected)
    },
  },
}
