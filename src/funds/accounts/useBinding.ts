import { useIsHere } from '@/core/timing/useIsHere'
import type { Tell } from '@/ui/forms/tellerOf'
import { useBack } from '@/ui/frame/useBack'

/** Leads from a form that binds a card or an address to the page that lists what is bound. */
export function useBinding(what: string) {
  const isHere = useIsHere()
  const openList = useBack(() => '/BankCard')
  const leave = () => isHere() && openList()
  return {
    async done(_: never, tell: Tell) {
      await tell('绑定成功!!')
      leave()
    },
    unknown: { advice: `请先查看${what}是否已绑定`, load: leave },
    failText: '发生错误，请重新绑定。',
  }
}
