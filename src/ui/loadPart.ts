import { type Component, defineAsyncComponent } from 'vue'
import { wait } from '@/core/timing/wait'
import { $dialog } from './dialogs'
import { onThisPage, withLoading } from './loading'

/** The server's answer counts if it comes within as many milliseconds. */
const PATIENCE = 5000

const missingFiles = new WeakSet<Error>()
window.addEventListener('vite:preloadError', ({ payload }) => missingFiles.add(payload))

/**
 * Whether only a full load brings what failed to load: browsers don't repeat a failed import, and the server may have a
 * newer version's files by now.
 */
export async function needsFullLoad(failure: unknown) {
  if (!missingFiles.has(failure as Error)) return false
  try {
    const answer = fetch(window.location.pathname, { cache: 'no-cache' }).then(({ ok }) => ok)
    return (await Promise.race([answer, wait(PATIENCE)])) === true
  } catch {
    return false
  }
}

const ASK = '部分内容未能载入，重新载入页面后可继续，未提交的内容将会清除。是否重新载入?'

/** Offers a full load if that helps. The player is asked first, as it would clear his picks. */
export async function offerFullLoad(failure: unknown, otherwise = () => {}) {
  const isHere = onThisPage()
  const isNeeded = await needsFullLoad(failure)
  if (!isHere()) return
  if (!isNeeded) otherwise()
  else if ((await $dialog.confirm(ASK)).state) window.location.reload()
}

/** Tells the player that something failed to load. */
export function tellFailedLoad(failure: unknown) {
  console.error(failure)
  offerFullLoad(failure, () => $dialog.warning('载入失败'))
}

/** Loads a part of a page on demand; tells the player if that fails, and returns undefined. */
export async function loadPart<T>(files: Promise<T>) {
  try {
    return await files
  } catch (error) {
    tellFailedLoad(error)
    return undefined
  }
}

/** Does the same for a component in a template; `missing` must reset the state that shows it, to allow another try. */
export function latePart<T extends Component>(load: () => Promise<{ default: T }>, missing: () => void) {
  return defineAsyncComponent({
    loader: () => withLoading(load()),
    onError(failure, _retry, fail) {
      missing()
      tellFailedLoad(failure)
      fail()
    },
  })
}
