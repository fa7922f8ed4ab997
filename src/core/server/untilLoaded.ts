import { wait } from '../timing/wait'
import { isLoading } from './request'

/** Milliseconds between checks whether the page still loads. */
const LOOK = 1000
/** Milliseconds after which a page counts as loaded even if it isn't. */
const PATIENCE = 8000

/** Resolves once a page that has just opened has nothing more to load. */
export async function untilLoaded() {
  const openedAt = Date.now()
  do await wait(LOOK)
  while (isLoading() && Date.now() < openedAt + PATIENCE)
}
