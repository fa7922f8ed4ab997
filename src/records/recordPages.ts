/*
 * Turns each entry of `listsByRoute` into a `ListPage` with its `makeList`, by route name.
 */
import ListPage from '@/lists/ListPage.vue'
import { pageByRoute } from '@/ui/pageByRoute'
import { listsByRoute } from './lists/listsByRoute'

const pages = Object.entries(listsByRoute).map(([name, makeList]) => [name, [ListPage, { makeList }]])

export default pageByRoute(Object.fromEntries(pages))
