import '@/core/device/compat'
import { launch } from './launcher'

launch()
