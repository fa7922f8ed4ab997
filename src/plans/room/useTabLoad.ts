import { watch } from 'vue'
import { useLoad } from '@/ui/forms/useLoad'
import { withLoading } from '@/ui/loading'
import { usePlanRoom } from './usePlanRoom'

/** `useLoad` for a tab of the plan room, which also reloads when the player refreshes the room. */
export function useTabLoad<T>(request: () => Promise<T>, use: (answer: T) => void) {
  const { loads } = usePlanRoom()
  const { state, load } = useLoad(request, use)
  watch(loads, () => withLoading(load()))
  return { state, load }
}
