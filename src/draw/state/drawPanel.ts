import { type InjectionKey, inject, provide } from 'vue'
import type { AnalysisType } from '../analysisTypes'
import { useDrawChoices } from './useDrawChoices'
import { useDrawHistory } from './useDrawHistory'

function createDrawPanel(gameId: () => number, start: () => AnalysisType) {
  const history = useDrawHistory(gameId)
  return { ...history, ...useDrawChoices(gameId, () => history.info.value, start) }
}

type DrawPanel = ReturnType<typeof createDrawPanel>
const key: InjectionKey<DrawPanel> = Symbol('draw panel')

/** Opens the draws of a game for the tabs inside the calling component. */
export function provideDrawPanel(gameId: () => number, start: () => AnalysisType) {
  const panel = createDrawPanel(gameId, start)
  provide(key, panel)
  return panel
}

/** The draws and the choices of the panel that a tab is part of. */
export function useDrawPanel() {
  return inject(key) as DrawPanel
}
