import { shallowReactive } from 'vue'

/** What the player has typed and not sent, by room. */
export const drafts = shallowReactive(new Map<string, string>())
