import { type Component, computed, shallowRef } from 'vue'
import { usePhoneBack } from '@/ui/frame/useBack'
import { withLoading } from '@/ui/loading'
import { loadPart } from '@/ui/loadPart'

/** Screens that cover the whole bet page until they are closed. */
const layers = {
  cart: () => import('./cart/CartScreen.vue'),
  forward: () => import('./cart/ForwardCart.vue'),
  myPlays: () => import('./myPlays/CollectionBetTypeEditComponent.vue'),
  schedule: () => import('./chase/ScheduleScreen.vue'),
}

/** Opens layers on top of each other: closing one leads back to where it was opened. */
export function useLayers() {
  const openLayers = shallowRef<readonly Component[]>([])
  const layer = computed(() => openLayers.value[openLayers.value.length - 1])

  async function openLayer(name: keyof typeof layers) {
    const loaded = await loadPart(withLoading<{ default: Component }>(layers[name]()))
    if (loaded) openLayers.value = [...openLayers.value, loaded.default]
  }

  function closeLayer() {
    openLayers.value = openLayers.value.slice(0, -1)
  }

  function closeAllLayers() {
    openLayers.value = []
  }

  usePhoneBack(closeLayer, () => !!layer.value)

  return { layer, openLayer, closeLayer, closeAllLayers }
}
