import { useRouter } from 'vue-router'
import { latest } from '@/core/server/request'
import { $dialog } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { withLoading } from '@/ui/loading'
import { type Activity, canEnter, getActivityList } from './activities'
import type { Promotion } from './promotions'

type Way = Pick<Promotion, 'type' | 'entry' | 'page' | 'closed'>

/** Opens a promotion, or tells that it is closed. Loads the list of open ones at once, before the first tap. */
export function useOpenPromotion() {
  const router = useRouter()
  const newest = latest()

  let activities: Activity[] = []
  const { state, load } = useLoad(getActivityList, (list) => {
    activities = list.map(({ Activity }) => Activity)
  })

  /** The page of a promotion, if it is open to the player. */
  async function findPage({ type, entry, page }: Way) {
    if (entry) return (await canEnter(entry)) ? page : undefined
    if (!type) return page
    // a promotion is not closed just because the list is late or has failed
    if (state.value !== 'loaded') await load()
    const activity = activities.find(({ Type }) => Type === type)
    return activity && page?.replace(':id', `${activity.ID}`)
  }

  return async (way: Way) => {
    const search = findPage(way).catch(console.error)
    const page = await newest(withLoading(search).then((found) => found ?? null))
    if (page) router.push(page)
    else if (page === null) $dialog.warning(way.closed ?? '尚未开放')
  }
}
