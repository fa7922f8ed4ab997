import { expect, test } from 'vitest'
import { computed, effectScope } from 'vue'
import { type StoreModule, store, useStoreModule } from './index'

declare module './index' {
  interface StoreModules {
    test?: {
      state: { count: number }
      getters: { TEST_DOUBLE: number }
      mutations: { TEST_ADD(by: number): void; TEST_RESET(): void }
      actions: { TEST_LOAD(answer: number): Promise<string> }
    }
  }
}

const counter = (count: number): StoreModule<'test'> => ({
  state: { count },
  getters: { TEST_DOUBLE: (state) => state.count * 2 },
  mutations: {
    TEST_ADD(state, by) {
      state.count += by
    },
    TEST_RESET(state) {
      state.count = 0
    },
  },
  actions: {
    async TEST_LOAD({ commit, state }, answer) {
      commit('TEST_ADD', answer)
      return `now ${state.count}`
    },
  },
})

function openPage(module: StoreModule<'test'>) {
  const page = effectScope()
  page.run(() => useStoreModule('test', module))
  return page
}

test('a module stays until the last page that registered it is closed', async () => {
  const seen = computed(() => store.state.test?.count)
  const double = computed(() => store.getters.TEST_DOUBLE)
  expect(seen.value).toBeUndefined()

  const first = openPage(counter(1))
  store.commit('TEST_ADD', 2)
  expect([seen.value, double.value]).toEqual([3, 6])

  const module = counter(10)
  const second = openPage(module)
  first.stop()
  expect(await store.dispatch('TEST_LOAD', 5)).toBe('now 15')
  expect([seen.value, double.value]).toEqual([15, 30])

  // a module belongs to its page, even when the next one registers the same definition
  const third = openPage(module)
  second.stop()
  expect(seen.value).toBe(15)
  third.stop()
  // a reply that arrives after its page was closed
  store.commit('TEST_ADD', 1)
  expect([seen.value, double.value]).toEqual([undefined, undefined])
})

test('wrong names and payloads do not compile', () => {
  const mistakes = [
    // @ts-expect-error a text for a number
    () => store.commit('TEST_ADD', '1'),
    // @ts-expect-error no payload
    () => store.commit('TEST_ADD'),
    // @ts-expect-error a payload too many
    () => store.commit('TEST_RESET', 1),
    // @ts-expect-error a name that no module defines
    () => store.commit('TEST_SUBTRACT', 1),
    // @ts-expect-error an action is no mutation
    () => store.commit('TEST_LOAD', 1),
    // @ts-expect-error the result is a text
    () => store.dispatch('TEST_LOAD', 1).then((answer: number) => answer),
    // @ts-expect-error the module may be away
    () => store.state.test.count,
  ]
  expect(mistakes).toHaveLength(7)
})
