import { computed, onScopeDispose, reactive, shallowReactive } from 'vue'

export * from './names'

/**
 * What each module offers. A module adds itself by declaration merging:
 *
 *     declare module '@/core/store' {
 *       interface StoreModules {
 *         cart?: { state: CartState; mutations: { BET_CART_REMOVE(ticket: LotteryTicket): void } }
 *       }
 *     }
 *
 * Modules that come and go with their page are optional, so their state is read with `?.`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the modules fill it
export interface StoreModules {}

type Kind = 'getters' | 'mutations' | 'actions'
type Contract<M extends keyof StoreModules> = NonNullable<StoreModules[M]>
type Part<C, K extends string> = C extends { [_ in K]: infer P } ? P : object

type Intersection<U> = (U extends unknown ? (x: U) => void : never) extends (x: infer I) => void ? I : never
type All<K extends Kind> = Intersection<
  { [M in keyof StoreModules]-?: Part<Contract<M>, K> }[keyof StoreModules]
>

type Payload<Operation> = Operation extends (...payload: infer P) => unknown ? P : never
type Result<Operation> = Operation extends (...payload: never[]) => infer R ? R : never

interface Store {
  /** Those of a module that comes and goes are missing while it is away. */
  readonly getters: Partial<All<'getters'>>
  commit<N extends keyof All<'mutations'>>(name: N, ...payload: Payload<All<'mutations'>[N]>): void
  dispatch<N extends keyof All<'actions'>>(
    name: N,
    ...payload: Payload<All<'actions'>[N]>
  ): Promise<Awaited<Result<All<'actions'>[N]>>>
}

interface AppStore extends Store {
  readonly state: { readonly [M in keyof StoreModules]: Part<Contract<M>, 'state'> }
}

interface Definition<C, S = Part<C, 'state'>> {
  state: S
  getters?: {
    [N in keyof Part<C, 'getters'>]: (state: S) => Part<C, 'getters'>[N]
  }
  mutations?: {
    [N in keyof Part<C, 'mutations'>]: (state: S, ...payload: Payload<Part<C, 'mutations'>[N]>) => void
  }
  actions?: {
    [N in keyof Part<C, 'actions'>]: (
      context: Store & { readonly state: S },
      ...payload: Payload<Part<C, 'actions'>[N]>
    ) => Result<Part<C, 'actions'>[N]>
  }
}

/** The initial state and the operations of a module. */
export type StoreModule<M extends keyof StoreModules> = Definition<Contract<M>>

type Operations = Record<string, (...args: unknown[]) => unknown>

/** The contents of the store: states by module, everything else by its own name. */
const parts = {
  state: shallowReactive<Record<string, object>>({}),
  getters: reactive<Record<string, unknown>>({}),
  mutations: {} as Operations,
  actions: {} as Operations,
}

/** The app's store, typed by what the modules declare. */
export const store = {
  state: parts.state,
  getters: parts.getters,
  commit: (name: string, ...payload: unknown[]) => void parts.mutations[name]?.(...payload),
  dispatch: async (name: string, ...payload: unknown[]) => parts.actions[name]?.(...payload),
} as unknown as AppStore

/** The latest registration of each module. */
const owners = new Map<string, symbol>()

/**
 * Registers a module until the calling component is unmounted. A module that has been replaced by then stays, as it
 * belongs to the next page of the same kind.
 */
export function useStoreModule<M extends keyof StoreModules>(name: M, module: StoreModule<M>) {
  const key: string = name
  const owner = Symbol(key)
  const { getters = {}, mutations = {}, actions = {} } = module as { [K in Kind]?: Operations }
  const state = reactive(module.state)
  const context = { ...store, state }

  for (const [name, get] of Object.entries(getters)) {
    parts.getters[name] = computed(() => get(state))
  }
  for (const [name, mutate] of Object.entries(mutations)) {
    parts.mutations[name] = (...payload) => mutate(state, ...payload)
  }
  for (const [name, act] of Object.entries(actions)) {
    parts.actions[name] = (...payload) => act(context, ...payload)
  }
  parts.state[key] = state
  owners.set(key, owner)

  onScopeDispose(() => {
    if (owners.get(key) !== owner) return
    delete parts.state[key]
    for (const name of Object.keys(getters)) delete parts.getters[name]
    for (const name of Object.keys(mutations)) delete parts.mutations[name]
    for (const name of Object.keys(actions)) delete parts.actions[name]
  })
}
