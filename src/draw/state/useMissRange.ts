import { reactive } from 'vue'

/** Which misses today's figures light up: `Setting` holds, `Input` is being typed. */
export function useMissRange() {
  const Default = { min: 15, max: 120 }
  const highlightMiss = reactive({
    Boundary: { min: 2, max: 120 },
    Default,
    Setting: { ...Default },
    Input: { ...Default } as { min: number | string; max: number | string },
  })

  function checkMissArgument() {
    const { Boundary, Input } = highlightMiss
    const { min, max } = Input
    // a field that holds no number stays text
    if (typeof min !== 'number' || typeof max !== 'number') return false
    return Boundary.min <= min && min <= max && max <= Boundary.max
  }

  function missUndo() {
    Object.assign(highlightMiss.Input, highlightMiss.Default)
  }

  return { highlightMiss, checkMissArgument, missUndo }
}
