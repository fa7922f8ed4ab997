/*
 * Starts the launcher; compat is imported first so it runs before.
 */
import '@/core/compat'
import { launch } from './launcher'

launch()
