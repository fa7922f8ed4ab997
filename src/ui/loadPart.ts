import { type Component, defineAsyncComponent } from 'vue'
import { refreshTo } from '@/core/device/fullLoad'
import { $dialog } from './dialogs'
import { withLoading } from './loading'

/** Whether a newer version was deployed, whose server may no longer have this version's files. */
export async function isReplaced() {
  const start = document.querySelector('script[type=module][src]')?.getAttribute('src')
  try {
    const page = await fetch(window.location.pathname, { cache: 'no-cache' })
    return !!start && page.ok && !(await page.text()).includes(start)
  } catch {
    return false
  }
}

const ASK = '页面已更新，重新载入后可继续，未提交的内容将会清除。是否重新载入?'

/** Reports that files are missing. A reload would lose the player's picks, so he is asked first. */
async function tellMissing(failure: unknown) {
  console.error(failure)
  if (!(await isReplaced())) return void $dialog.warning('载入失败')
  const { state } = await $dialog.confirm(ASK)
  if (state) await refreshTo(window.location.hash.slice(1))
}

/** Loads a part of a page on demand; tells the player if that fails, and returns undefined. */
export async function loadPart<T>(files: Promise<T>) {
  try {
    return await files
  } catch (error) {
    tellMissing(error)
    return undefined
  }
}

/** Does the same for a component in a template; `missing` must reset the state that shows it, to allow another try. */
export function latePart<T extends Component>(load: () => Promise<{ default: T }>, missing: () => void) {
  return defineAsyncComponent({
    loader: () => withLoading(load()),
    onError(failure, _retry, fail) {
      missing()
      tellMissing(failure)
      fail()
    },
  })
}
