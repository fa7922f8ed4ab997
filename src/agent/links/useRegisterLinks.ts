import { reactive } from 'vue'
import { path } from '@/core/server/address'
import { apiUrl } from '@/core/server/line'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { drawnBy } from '@/lists/recordList'
import { useReportBase } from '@/lists/search/useReportBase'
import { copyAndTell } from '@/ui/copyText'
import { $dialog, plainText } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { useLock } from '@/ui/forms/useLock'
import { askInit, tellInit } from '../useInit'
import LinkRow from './LinkRow.vue'
import { noteFault, type RegisterLink } from './registerLink'

export const noteDialog = 'editNote'

/** The links of an agent, the newest first, and what he does about them. */
export function useRegisterLinks() {
  const report = useReportBase<RegisterLink>({
    noDataMsg: '',
    rowKey: 'RegisterCode',
    ajaxUrl: () => '/api/RegisterLink/Search',
    ajaxData: () => ({ IsWeChat: false, Direction: 'DESC', OrderColumn: 'ID' }),
    fillRecord(link) {
      link.UrlList = [apiUrl(path`/Register/${link.RegisterCode}`)]
    },
  })
  const { errMsg, search, patch, remove } = report
  // below the form that makes the first one, nothing need be said
  errMsg.value = ''

  useLoad(
    () => askInit('/api/RegisterLink/ReportInit'),
    search,
    (failure) => {
      tellInit(failure)
      if (failure instanceof FailedRequest) search()
    },
  )

  const { isLocked, run } = useLock()
  const EditNote = reactive({ RegisterCode: '', Note: '' })

  function editNote() {
    const { RegisterCode, Note } = EditNote
    if (noteFault(Note)) return
    run(async () => {
      if (!(await postJSON('/api/RegisterLink/EditNote', { RegisterCode, Note }, { background: true }))) {
        return $dialog.warning('编辑推广链接备注失败，请重新尝试!!')
      }
      patch(RegisterCode, { Note })
      $dialog.close(noteDialog)
      return $dialog.warning('成功编辑推广链接备注')
    })
  }

  function copyLink({ UrlList: [address = ''] }: RegisterLink) {
    copyAndTell(address, `<p>已成功复制推广链接:</p><p><b>${plainText(address)}</b></p>`)
  }

  /** The field opens empty, for another note. */
  function showEditNote({ RegisterCode }: RegisterLink) {
    Object.assign(EditNote, { RegisterCode, Note: '' })
    $dialog.open(noteDialog)
  }

  function switchLink({ RegisterCode, IsDisabled }: RegisterLink) {
    run(async () => {
      const reply = await postForm<{ Result?: boolean } | null>(
        path`/api/RegisterLink/Switch/${RegisterCode}`,
        {},
        { background: true },
      )
      if (!reply?.Result) return $dialog.warning('变更推广链结状态失败，请重新尝试!!')
      patch(RegisterCode, { IsDisabled: !IsDisabled })
    })
  }

  function deleteLink({ RegisterCode }: RegisterLink) {
    run(async () => {
      const question = `是否确认删除推广链接代码:<br><b>${plainText(RegisterCode)}</b>`
      if (!(await $dialog.confirm(question)).state) return
      const isDeleted = await postForm(
        path`/api/RegisterLink/Delete/${RegisterCode}`,
        {},
        { background: true },
      )
      if (isDeleted) remove(RegisterCode)
      await $dialog.warning(isDeleted ? '成功删除推广链接' : '删除推广链接失败，请重新尝试!!')
    })
  }

  return {
    ...report,
    EditNote,
    editNote,
    isLocked,
    row: drawnBy(LinkRow, (link: RegisterLink) => ({
      link,
      acts: [
        { text: '编辑', tap: () => showEditNote(link) },
        { text: link.IsDisabled ? '启用' : '禁用', tap: () => switchLink(link) },
        { text: '删除', tap: () => deleteLink(link) },
      ],
      copy: () => copyLink(link),
    })),
  }
}
