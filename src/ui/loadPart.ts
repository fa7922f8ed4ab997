import { type Component, defineAsyncComponent } from 'vue'
import { refreshTo } from '@/core/device/fullLoad'
import { $dialog } from './dialogs'
import { withLoading } from './loading'

/** Whether the server has a newer app by now, and maybe no longer the files of this one. */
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

/** Tells that the files of a part have not come. What the player has picked is not thrown away without his yes. */
async function tellMissing(failure: unknown) {
  console.error(failure)
  if (!(await isReplaced())) return void $dialog.warning('载入失败')
  const { state } = await $dialog.confirm(ASK)
  if (state) await refreshTo(window.location.hash.slice(1))
}

/** A part of a page that comes with files of its own; nothing when they don't arrive, which the player is told. */
export async function loadPart<T>(files: Promise<T>) {
  try {
    return await files
  } catch (error) {
    tellMissing(error)
    return undefined
  }
}

/** The same for a component in a template; `missing` takes back what has asked for it, so that it can be asked for again. */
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
