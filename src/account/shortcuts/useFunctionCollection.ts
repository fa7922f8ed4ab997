/*
 * Loads and saves the player's shortcuts as a list of paths, and finds the function that belongs
 * to a path. Loading goes through `loadShortcuts`, which deals out the defaults once per user name
 * and remembers this in local storage. `save` only sends the list it is given; it doesn't touch
 * `collectedFunction`.
 */
import { ref } from 'vue'
import { CollectionType } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { getCollection, saveCollection } from '@/core/server/collections'
import { store } from '@/core/store'
import { useLoad } from '@/ui/forms/useLoad'
import { sections } from '../functions'

const { local, keys } = AppStorage
const { FUNCTION_MOBILE } = CollectionType

const defaults = [
  'Player',
  'BankCard',
  'Deposit',
  'AccountSecurity',
  'BetRecord',
  'ExternalGameTrans',
  'ProfitReport',
]

/**
 * Functions only for tiles are left out, so a saved path to one of them is treated like one that
 * no longer exists.
 */
const AllFunctions = sections.flatMap(({ functions }) => functions.filter(({ only }) => only !== 'tile'))

/** Finds the function of a saved shortcut, unless it no longer exists. */
export function functionOf(shortcut: string | undefined, hasWeChatBinding: boolean) {
  const found = AllFunctions.find(({ href }) => href === shortcut)
  return found?.flag === 'weChatBinding' && !hasWeChatBinding ? undefined : found
}

/** Loads the player's shortcuts. On the first visit an empty list is replaced by the defaults. */
async function loadShortcuts(userName: string) {
  // The mark is set after the save, so if that throws, the next visit tries the defaults again.
  const list = await getCollection(userName, FUNCTION_MOBILE)
  const dealtWith = keys.COLLECTION_INIT + userName
  if (!userName || local.get(dealtWith)) return list
  if (!list.length) await saveCollection(userName, defaults, FUNCTION_MOBILE)
  local.set(dealtWith, true)
  return list.length ? list : defaults
}

/** The player's shortcuts as paths. */
export function useFunctionCollection() {
  const { userName } = store.state.userinfo
  const collectedFunction = ref<string[]>([])

  const { state, load } = useLoad(
    () => loadShortcuts(userName),
    (list) => {
      collectedFunction.value = list
    },
  )

  const save = (list: string[]) => saveCollection(userName, list, FUNCTION_MOBILE)

  return { collectedFunction, state, load, save }
}
