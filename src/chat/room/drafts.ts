import { computed, shallowReactive } from 'vue'

const drafts = shallowReactive(new Map<string, string>())

/** A text that the player has typed but not sent. It survives leaving the page. */
export const useDraft = (key: () => string) =>
  computed({
    get: () => drafts.get(key()) ?? '',
    set: (text) => drafts.set(key(), text),
  })
