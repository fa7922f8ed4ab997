export type { HubPushes } from './adapters'
export { hubManager } from './manager'
export { usePageHub } from './usePageHub'
