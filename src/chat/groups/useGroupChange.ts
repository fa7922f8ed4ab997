import { useChange } from '@/ui/forms/useChange'
import { startChat } from '../core/startChat'

/** `useChange` for groups. `found` runs once the chat has loaded its rooms again. */
export const useGroupChange = (advice = '请先查看群组', found = () => {}) =>
  useChange({ advice, load: () => startChat().then(found) })
