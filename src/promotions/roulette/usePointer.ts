import { onScopeDispose, ref } from 'vue'
import type { RoulettePrizeType } from '@/core/constants'
import { useIsHere } from '@/core/timing/useIsHere'
import { RoulettePrizeIndex, SECTOR_DEG } from './prizes'

const A_TURN_DEG = 360
/** The milliseconds of one step of the needle. */
const PER_FRAME_MILL_SEC = 10
/** The speed at the start and the lowest speed, in degrees per step. */
const PER_TURN_DEG = 10
const POINTER_MIN_SPEED = 0.001
const MORE_TURN_TO_STOP = 10

/** A random whole number; both ends are possible. */
const RandomNum = (least: number, most: number) => Math.floor(Math.random() * (most - least + 1)) + least

/** A random sector with this prize, if the wheel has one. */
function chooseSector(type: RoulettePrizeType) {
  const sectors = RoulettePrizeIndex.flatMap((held, index) => (held === type ? [index] : []))
  return sectors[RandomNum(0, sectors.length - 1)]
}

/** The needle of the wheel. It turns until the result is known, and then stops in a sector with that prize. */
export function usePointer() {
  const PointerCurrentDeg = ref(0)
  let deg = 0
  let speed = PER_TURN_DEG

  let step: (() => void) | undefined
  let time = 0
  let frame = 0
  const isHere = useIsHere()

  /** Catches up on missed steps, so that the needle is equally fast on slow phones. */
  function drawFrame(now: number) {
    for (; step && time + PER_FRAME_MILL_SEC <= now; time += PER_FRAME_MILL_SEC) step()
    PointerCurrentDeg.value = deg
    if (step) frame = requestAnimationFrame(drawFrame)
  }

  function StopPointer() {
    cancelAnimationFrame(frame)
    step = undefined
  }

  /** Ends the wait for the needle. */
  let leave = () => {}

  function start(phase: () => void) {
    if (!isHere()) return leave()
    step = phase
    time = performance.now()
    frame = requestAnimationFrame(drawFrame)
  }

  /** Moves one step, and tells whether it passed the top. */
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

  /**
   * Stops the needle on a prize. Gives the sector once it rests or the player has left, or nothing if the prize is not
   * on the wheel.
   */
  async function StartPointerSlowDown(type: RoulettePrizeType) {
    StopPointer()
    const sector = chooseSector(type)
    if (sector === undefined) return undefined
    // stays clear of the sector's end, as the needle may overshoot by a step
    const stop = RandomNum(sector * SECTOR_DEG, (sector + 1) * SECTOR_DEG - 40)

    return new Promise<number>((rest) => {
      leave = () => rest(sector)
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

      /** Finishes the current turn if the needle is already past its place. */
      const PoniterPreSlowDown = () => {
        if (turn()) step = PointerSlowDown
      }

      start(deg < stop ? PointerSlowDown : PoniterPreSlowDown)
    })
  }

  onScopeDispose(() => {
    StopPointer()
    leave()
  })

  return { PointerCurrentDeg, RotatePointer, StartPointerSlowDown, StopPointer }
}
