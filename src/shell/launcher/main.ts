/*
 * Starts the launcher once its module has been loaded and evaluated.
 */
import { launch } from './launcher'

launch()
