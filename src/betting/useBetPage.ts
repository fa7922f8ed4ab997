import { type InjectionKey, inject } from 'vue'
import type { BetPage } from './createBetPage'

export const betPageKey: InjectionKey<BetPage> = Symbol('bet page')

/** The shared state of the bet page, for the components in it. */
export function useBetPage() {
  const page = inject(betPageKey)
  if (!page) throw new Error('not part of the bet page')
  return page
}
