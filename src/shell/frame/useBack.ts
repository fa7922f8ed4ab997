import { useRoute, useRouter } from 'vue-router'

/** What a back button does: one step back, or home from a page that has none before it. */
export function useBack() {
  const route = useRoute()
  const router = useRouter()

  return () => {
    // a page that was restored at the start has none before it; visitors come from the line test or the login
    if (window.history.state?.back || route.meta.ignoreAuth) router.back()
    else router.replace('/')
  }
}
