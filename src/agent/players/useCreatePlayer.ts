/*
 * Runs the form for a new account: it loads the limits, checks the name, sends the account and
 * shows the details for the new player. The form starts over once the limits are there, because
 * they give its starting terms. `submit` checks the name again before it sends anything, and
 * `checkLoginID` does the same check earlier, without sending. A name whose creation got no answer
 * is remembered outside the composable, so it is still known after the page was left.
 */
import { computed, shallowRef } from 'vue'
import { useRouter } from 'vue-router'
import { PlayerResult, PlayerResultStr } from '@/core/constants'
import { path } from '@/core/server/address'
import { holdsNothing } from '@/core/server/holdsNothing'
import { apiUrl } from '@/core/server/line'
import { FailedRequest, isOutcomeUnknown, latest, postForm, postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { useIsHere } from '@/core/timing/useIsHere'
import { type AccountLimits, accountRules, noRule, ruleError } from '@/credentials/accountRules'
import { $dialog } from '@/ui/dialogs'
import { useForm } from '@/ui/forms/useForm'
import { prizeAt } from '../returnPoints/returnPoints'
import { usePlayerLimit } from '../returnPoints/usePlayerLimit'

export const createdDialog = 'createSuccess'

/** The account whose creation got no answer. It may exist. */
let unanswered = ''

/** Opens an account directly below the agent's own. */
export function useCreatePlayer() {
  // Wrapped in a function because `reset` is declared only further down; naming it directly here
  // would throw.
  const limit = usePlayerLimit<AccountLimits>('/api/Player/CreateInit', () => reset())
  const { playerLimit, startingTerms, termsOf } = limit
  const DefaultPassword = computed(() => playerLimit.value?.DefaultPassword ?? '')
  // Until the limits are loaded there is nothing to check a name against.
  const rule = computed(() => (playerLimit.value ? accountRules(playerLimit.value, {}).LoginRule : noRule))
  const router = useRouter()
  const isHere = useIsHere()
  /** The details for the new player. No other page shows them. */
  const created = shallowRef<{ label: string; value: string | number }[]>([])

  /** What is wrong with a name, if anything. A name counts as free when the server can't check it. */
  async function nameFault(LoginID: string) {
    if (!LoginID) return '账号不能为空'
    const fault = ruleError(LoginID, rule.value)
    if (fault) return `账号${fault}`
    try {
      const isTaken = await postForm<boolean>(path`/api/Player/CheckForUniquePlayer/${LoginID}`)
      if (!isTaken) return ''
      return LoginID === unanswered
        ? '账号已存在，可能就是刚才新增的，请查看用户列表'
        : '账号已存在，请重新输入!'
    } catch (error) {
      console.error(error)
      return ''
    }
  }

  async function openAccount(body: { LoginID: string }) {
    try {
      const reply = await postJSON<{ result: PlayerResult; resultStr: string }>('/api/Player/Create', body)
      // An empty reply is treated like none at all. Thrown inside the try, so the catch below
      // remembers the name for this case too.
      if (holdsNothing(reply)) throw new FailedRequest(0)
      return reply
    } catch (error) {
      // Only the latest such name is kept. nameFault then tells the agent that the taken name may
      // be his own doing.
      if (isOutcomeUnknown(error)) unanswered = body.LoginID
      throw error
    }
  }

  const { form, formError, isLocked, submit, reset, ResetValidateInfo, AddValidateErrMsg } = useForm({
    start: () => ({ LoginID: '', ...startingTerms() }),
    async send({ LoginID, ...terms }) {
      // Checked again here, since the name may have changed since the last check or never have
      // been checked. The fault is returned and not thrown, so `refusal` can put it next to the
      // field.
      const fault = await nameFault(LoginID)
      if (fault) return { fault, account: [] }
      const body = { LoginID, AgentNote: '', NewPassword: DefaultPassword.value, ...termsOf(terms) }
      const reply = await openAccount(body)
      // The prize shown is that of the first game in the list, and it stays blank if there is
      // none.
      const [first] = terms.PointLimitInfoList
      // Put together here, where the values that were sent are at hand; `done` gets only the
      // reply.
      const account = [
        { label: '会员名称：', value: LoginID },
        { label: '默认密码：', value: DefaultPassword.value },
        { label: '会员类型：', value: terms.IsAgent ? '代理' : '会员' },
        { label: '会员奖金：', value: first ? prizeAt(first.FloorOdds, first.ReturnPoint) : '' },
        { label: '当前线路：', value: apiUrl() },
      ]
      return { ...reply, account }
    },
    refusal(reply) {
      if (reply.fault !== undefined) return { LoginID: reply.fault }
      if (reply.result === PlayerResult.SUCCESS) return undefined
      return resultText(PlayerResultStr, reply.resultStr, PlayerResultStr.FAIL)
    },
    done(reply, tell) {
      created.value = reply.account
      // the dialog is gone if the agent has left the page
      if ($dialog.get(createdDialog)) $dialog.open(createdDialog)
      else tell('新增会员成功!')
    },
    unknown: {
      advice: '请先查看用户列表中是否已有此账号',
      // An agent who has already gone to another page is not pulled away from it.
      async load() {
        // the newest players come first there
        if (isHere()) await router.push('/Player')
      },
    },
    about: ({ LoginID }) => LoginID,
    failText: '提交失败请重新尝试',
  })

  const newest = latest()

  async function checkLoginID() {
    const { LoginID } = form
    const fault = await newest(nameFault(LoginID))
    // The result is dropped if a newer check overtook it, if the form is being sent, or if the
    // name was changed meanwhile. It would otherwise mark a name it wasn't about.
    if (fault === undefined || isLocked.value || form.LoginID !== LoginID) return
    // The old message goes first, so a name that is fine now clears it.
    ResetValidateInfo()
    if (fault) AddValidateErrMsg({ LoginID: fault })
  }

  return { ...limit, DefaultPassword, rule, created, form, formError, isLocked, submit, checkLoginID }
}
