/*
 * Builds the form for one group on top of `useForm`, for a new group as well as a stored one. The
 * rates of the group's template at the start are the floor: `check` refuses a template that pays
 * less, before `send` is called. After a success, or when the result is unknown, the form is
 * closed and the groups are loaded again.
 */
import { computed } from 'vue'
import { useForm } from '@/ui/forms/useForm'
import { askServer } from '../../askServer'
import { refusal, type UpdateReply } from '../dailyPay'
import type { PayGroup } from './groups'
import { loweredRate, noPay } from './lotteryPay'
import { NO_TEMPLATE, type PayTemplate, storedId } from './templates'

interface GroupFormSpec {
  group: PayGroup
  /** Only those that are set up. */
  templates: readonly PayTemplate[]
  noName: string
  /** Reloads the groups, also if the form was left before the answer came. */
  reload(): unknown
  close(): unknown
}

/** Saves a group with its members and template. */
export function useGroupForm({ group, templates, noName, reload, close }: GroupFormSpec) {
  const isStored = group.ID >= 0
  const find = (id: number) => templates.find(({ ID }) => ID === id)
  // Without a known template this is 0 for both rates, so no choice can count as lower.
  const present = find(group.TemplateID)?.DailyPay ?? noPay

  function templateFault(template?: PayTemplate) {
    if (!template && templates.length) return '必须选一模组!'
    if (!template?.DailyPay.RealTimePay && !template?.DailyPay.DailyRate) return '模组未设置过!'
    return loweredRate(present, template.DailyPay, '设置')
  }

  const form = useForm({
    // A stored group whose template is gone starts with none, which forces a choice; a new group
    // starts with the first template.
    start: () => ({
      Name: group.Name,
      TemplateID: (isStored ? find(group.TemplateID) : templates[0])?.ID ?? NO_TEMPLATE,
      Members: group.Members,
      /** The members to add. */
      joining: [] as readonly string[],
    }),
    check({ Name, TemplateID }): Record<string, string> {
      if (!Name.trim()) return { Name: noName }
      const fault = templateFault(find(TemplateID))
      return fault ? { _summary: fault } : {}
    },
    // Sends the whole membership, so a removed member is simply absent.
    send: ({ Name, TemplateID, Members, joining }) =>
      askServer<UpdateReply>('/api/DailyPayGroup/EditGroups', {
        groupID: storedId(group.ID),
        name: Name,
        templateID: TemplateID,
        members: [...Members, ...joining],
      }),
    refusal,
    done(_, tell) {
      close()
      reload()
      return tell(isStored ? '修改成功' : '建立成功')
    },
    unknown: {
      advice: '请先查看群组',
      load() {
        close()
        return reload()
      },
    },
    // A stored group goes by its saved name, even while a new one is typed.
    about: ({ Name }) => (isStored ? group.Name : Name),
    failText: '伺服器错误',
  })

  return { ...form, templates, pay: computed(() => find(form.form.TemplateID)?.DailyPay ?? noPay) }
}
