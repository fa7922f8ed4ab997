import { shallowRef } from 'vue'
import { getJSON, latest } from '@/core/server/request'
import { tellStatus } from '@/ui/forms/tellFailure'

/** Loads the options that the server offers for a search, one request after the other, and shows failures. */
export function useOffers<T extends object>(...paths: string[]) {
  const offers = shallowRef<Partial<T>>({})
  const newest = latest()

  async function load() {
    try {
      for (const path of paths) {
        const offered = await newest(getJSON<T>(path))
        offers.value = { ...offers.value, ...offered }
      }
    } catch (error) {
      tellStatus(error)
    }
  }

  return { offers, load }
}
