import { useRouter } from 'vue-router'
import type { Tell } from '@/ui/forms/tellerOf'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'
import { onThisPage } from '@/ui/loading'

/** Leads from a form that binds a card or an address to the page that lists what is bound. */
export function useBinding(what: string) {
  const router = useRouter()
  const tellAndGo = useTellAndGo()
  const isHere = onThisPage()
  const list = { name: 'BankCard', replace: true }
  return {
    done: (_: never, tell: Tell) => tellAndGo('绑定成功!!', list, tell),
    unknown: { advice: `请先查看${what}是否已绑定`, load: () => isHere() && router.push(list) },
    failText: '发生错误，请重新绑定。',
  }
}
