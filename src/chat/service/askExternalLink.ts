import { store } from '@/core/store'

const isKnown = () => store.state.userinfo.hasChatExternalLink !== undefined

/** Asks again whether customer service is outside the chat when the app has not learnt it; no answer means no. */
export async function askExternalLink() {
  if (!isKnown()) await store.dispatch('CHAT_HAS_EXTERNAL_LINK')
  if (!isKnown()) store.commit('CHAT_HAS_EXTERNAL_LINK', { hasChatExternalLink: false })
}
