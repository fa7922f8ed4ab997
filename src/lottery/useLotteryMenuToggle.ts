import { nextTick, ref, watch } from 'vue'
import { resizeContent } from '@/shell/frame/useLayout'

/** Lets a betting page hide its own content while the lottery switcher of its top menu is open. */
export function useLotteryMenuToggle() {
  const showLotteryMenu = ref(false)
  watch(showLotteryMenu, () => nextTick(resizeContent))

  function toggleLotteryMenu(open: boolean) {
    showLotteryMenu.value = open
  }

  return { showLotteryMenu, toggleLotteryMenu }
}
