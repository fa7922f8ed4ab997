/*
 * Keeps a range of misses as a draft beside the one that applies, and can check the draft or reset
 * it.
 */
import { reactive } from 'vue'
import type { Multiple } from '@/ui/forms/multiple'

/** Which misses are highlighted in today's figures. `Setting` applies, and `Input` is being typed. */
export function useMissRange() {
  const Default = { min: 15, max: 120 }
  const highlightMiss = reactive({
    Boundary: { min: 2, max: 120 },
    Default,
    Setting: { ...Default },
    Input: { ...Default } as { min: Multiple; max: Multiple },
  })

  function checkMissArgument() {
    const { Boundary, Input } = highlightMiss
    const { min, max } = Input
    // An empty or zero bound fails first; 15 to 120 passes, 1 to 120 does not.
    return !!min && !!max && Boundary.min <= min && min <= max && max <= Boundary.max
  }

  function missUndo() {
    Object.assign(highlightMiss.Input, highlightMiss.Default)
  }

  return { highlightMiss, checkMissArgument, missUndo }
}
