import { shallowRef } from 'vue'
import { getJSON } from '@/core/request'
import { tellStatus } from './tellStatus'

/** What the server offers for a search. The requests go out one after the other, and a failure is told. */
export function useOffers<T extends object>(...paths: string[]) {
  const offers = shallowRef<Partial<T>>({})

  async function load() {
    try {
      for (const path of paths)
        offers.value = { ...offers.value, ...(await getJSON<T>(path, {}, { background: true })) }
    } catch (error) {
      tellStatus(error)
    }
  }

  return { offers, load }
}
