/*
 * Keeps the agent's templates by position and converts them between the server's form and editable
 * rows. `take` fills the map from a reply, `openRows` reads the chosen page from it, and a
 * successful save puts the sent template back into it.
 */
import { ref } from 'vue'
import { postJSON } from '@/core/server/request'
import { useForm } from '@/ui/forms/useForm'
import { askServer } from '../askServer'
import type { Template, TransferInit, TransferRow } from './useTransfer'

/**
 * The index serves as the template's position, so the tabs count from 0 while their names start at
 * 一.
 */
export const templateTabs = Array.from('一二三四五六七八', (digit, value) => ({
  value,
  text: `[模板${digit}]`,
}))

/** An unsaved template starts with one empty row. */
const unsaved: Template['Content'] = [{ Amount: 0, LoginID: '' }]

function fault(rows: readonly TransferRow[]) {
  if (rows.some(({ LoginID, Amount }) => !LoginID || LoginID.includes(' ') || !Amount)) {
    return '模板资料不得留空或为0'
  }
  // Digits only, with at least one that isn't 0: "050" passes, but "0", "1.5" and "-3" don't. "0"
  // gets this far because a text that isn't empty is truthy.
  return rows.every(({ Amount }) => /^\d*[1-9]\d*$/.test(Amount)) ? '' : '请输入正整数，不可为负数与0。'
}

/** Eight lists of transfers that the server keeps for the agent. */
export function useTemplates(rows: TransferRow[]) {
  // Not reactive: after a change, rows have to be fetched with `openRows` again.
  const contents = new Map<number, Template['Content']>()
  const TemplatePage = ref(0)
  const templateName = () => templateTabs[TemplatePage.value]?.text ?? ''

  function take(templates?: readonly Template[] | null) {
    for (const { Position, Content } of templates ?? []) contents.set(Position, Content)
  }

  // Makes new row objects, so typing doesn't alter the kept template. An amount of 0 becomes an
  // empty field.
  function openRows(): TransferRow[] {
    const kept = contents.get(TemplatePage.value) ?? unsaved
    return kept.map(({ LoginID, Amount }) => ({ LoginID, Amount: Number(Amount) ? String(Amount) : '' }))
  }

  const { submit, isLocked } = useForm({
    start: () => ({ rows }),
    check({ rows }): Record<string, string> {
      const reason = fault(rows)
      return reason ? { _summary: reason } : {}
    },
    async send({ rows: Content }) {
      // Fixed before the request, so a change of page meanwhile can't file the reply under another
      // position.
      const template: Template = { Position: TemplatePage.value, Content }
      const path = '/api/TransferPoint/EditTemplate'
      const isSaved = await postJSON<boolean>(path, template)
      if (isSaved) take([template])
      return isSaved
    },
    refusal: (isSaved) => (isSaved ? undefined : '模板储存失败'),
    done: (_, tell) => tell('模板储存成功'),
    // keeps what was typed, as saving it twice does no harm
    unknown: {
      advice: '请再次保存模板',
      // Asks what the server really holds, since the save may or may not have gone through.
      load: async () => take((await askServer<TransferInit>('/api/TransferPoint/Init')).Templates),
    },
    about: templateName,
    failText: '提交失败请重新尝试',
  })

  return { TemplatePage, templateName, take, openRows, SaveTemplate: submit, isSaving: isLocked }
}
