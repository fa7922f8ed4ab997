import { computed, shallowReactive } from 'vue'

const drafts = shallowReactive(new Map<string, string>())

/** What the player has typed and not sent, by the id of the room or by what else it is for. It outlives the page. */
export const useDraft = (key: () => string) =>
  computed({
    get: () => drafts.get(key()) ?? '',
    set: (text) => drafts.set(key(), text),
  })
