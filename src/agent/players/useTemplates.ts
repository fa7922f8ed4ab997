import { ref } from 'vue'
import { postJSON } from '@/core/server/request'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLock } from '@/ui/forms/useLock'
import type { Template, TransferRow } from './useTransfer'

export const templateTabs = Array.from('一二三四五六七八', (digit, value) => ({
  value,
  text: `[模板${digit}]`,
}))

/** The row of a template that was never saved. */
const unsaved: Template['Content'] = [{ Amount: 0, LoginID: '' }]

function fault(rows: readonly TransferRow[]) {
  if (rows.some(({ LoginID, Amount }) => !LoginID || LoginID.includes(' ') || !Amount)) {
    return '模板资料不得留空或为0'
  }
  return rows.every(({ Amount }) => /^\d*[1-9]\d*$/.test(Amount)) ? '' : '请输入正整数，不可为负数与0。'
}

/** The rows that the server keeps for an agent, in eight places. */
export function useTemplates() {
  const contents = new Map<number, Template['Content']>()
  const TemplatePage = ref(0)
  const { isLocked, run } = useLock((failure) => tellFailure(failure, '提交失败请重新尝试'))

  function take(templates?: readonly Template[] | null) {
    for (const { Position, Content } of templates ?? []) contents.set(Position, Content)
  }

  function openRows(): TransferRow[] {
    const rows = contents.get(TemplatePage.value) ?? unsaved
    return rows.map(({ LoginID, Amount }) => ({ LoginID, Amount: Number(Amount) ? String(Amount) : '' }))
  }

  function SaveTemplate(rows: readonly TransferRow[]) {
    const reason = fault(rows)
    if (reason) return $dialog.warning(reason)
    return run(async () => {
      const Position = TemplatePage.value
      const Content = rows.map(({ LoginID, Amount }) => ({ Amount, LoginID }))
      const isSaved = await postJSON<boolean>(
        '/api/TransferPoint/EditTemplate',
        { Position, Content },
        { background: true },
      )
      if (isSaved) contents.set(Position, Content)
      await $dialog.warning(isSaved ? '模板储存成功' : '模板储存失败')
    })
  }

  return { TemplatePage, take, openRows, SaveTemplate, isSaving: isLocked }
}
