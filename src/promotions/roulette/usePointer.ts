import { onScopeDispose, ref } from 'vue'
import type { RoulettePrizeType } from '@/core/constants'
import { RoulettePrizeIndex, SECTOR_DEG } from './prizes'

const A_TURN_DEG = 360
/** The needle moves in steps of so many milliseconds. */
const PER_FRAME_MILL_SEC = 10
/** Its speed at the start, and at the least, in degrees a step. */
const PER_TURN_DEG = 10
const POINTER_MIN_SPEED = 0.001
const MORE_TURN_TO_STOP = 10

/** A whole number from the least to the most. */
const RandomNum = (least: number, most: number) => Math.floor(Math.random() * (most - least + 1)) + least

/** One of the sectors that hold a prize, if the wheel has got it. */
function chooseSector(type: RoulettePrizeType) {
  const sectors = RoulettePrizeIndex.flatMap((held, index) => (held === type ? [index] : []))
  return sectors[RandomNum(0, sectors.length - 1)]
}

/** The needle of the wheel: it turns until the result is known, and then comes to rest in a sector of that prize. */
export function usePointer() {
  const PointerCurrentDeg = ref(0)
  let deg = 0
  let speed = PER_TURN_DEG

  let step: (() => void) | undefined
  let time = 0
  let frame = 0
  /** Nobody is told over another page what the needle would have shown here. */
  let isGone = false

  /** As many steps as time has passed, however seldom the phone draws. */
  function drawFrame(now: number) {
    for (; step && time + PER_FRAME_MILL_SEC <= now; time += PER_FRAME_MILL_SEC) step()
    PointerCurrentDeg.value = deg
    if (step) frame = requestAnimationFrame(drawFrame)
  }

  function StopPointer() {
    cancelAnimationFrame(frame)
    step = undefined
  }

  function start(phase: () => void) {
    if (isGone) return
    step = phase
    time = performance.now()
    frame = requestAnimationFrame(drawFrame)
  }

  /** Whether this step passes the top. */
  function turn() {
    deg += speed
    const hasPassed = deg >= A_TURN_DEG
    if (hasPassed) deg -= A_TURN_DEG
    return hasPassed
  }

  function RotatePointer() {
    speed = PER_TURN_DEG
    start(turn)
  }

  /** Brings the needle to rest on a prize, and gives the sector; one that is not on the wheel has none. */
  async function StartPointerSlowDown(type: RoulettePrizeType) {
    StopPointer()
    const sector = chooseSector(type)
    if (sector === undefined) return undefined
    // near the sector's beginning, as the needle goes on by up to a step
    const stop = RandomNum(sector * SECTOR_DEG, (sector + 1) * SECTOR_DEG - 40)

    return new Promise<number>((rest) => {
      let turns = 0
      let brake = 0

      const PointerSlowDown = () => {
        const hasPassed = turn()
        if (hasPassed) turns++
        if (speed > brake) speed -= brake
        if (hasPassed && !brake) {
          const steps = (2 * MORE_TURN_TO_STOP * A_TURN_DEG) / (speed + POINTER_MIN_SPEED)
          brake = (speed - POINTER_MIN_SPEED) / steps
        }
        if (turns < MORE_TURN_TO_STOP || deg < stop) return
        StopPointer()
        rest(sector)
      }

      /** A needle that is past its place ends the turn first. */
      const PoniterPreSlowDown = () => {
        if (turn()) step = PointerSlowDown
      }

      start(deg < stop ? PointerSlowDown : PoniterPreSlowDown)
    })
  }

  onScopeDispose(() => {
    isGone = true
    StopPointer()
  })

  return { PointerCurrentDeg, RotatePointer, StartPointerSlowDown, StopPointer }
}
