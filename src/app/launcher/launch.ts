/*
 * Puts the double-tap cover in place, then starts the launcher.
 */
import '@/core/device/compat'
import { stopDoubleTaps } from '../doubleTaps'
import { launch } from './launcher'

stopDoubleTaps()
launch()
