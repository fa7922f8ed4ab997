/*
 * Shows an agent's registration links and lets him copy, switch or delete them. Opening first
 * sends an initial request and then starts the search; the list counts as loaded only if that
 * search succeeds. Changes go one at a time through `run`, which reloads the links when a result
 * stays unknown. A clear success is followed by a new search for a switch, and by removing the row
 * for a deletion.
 */
import { path } from '@/core/server/address'
import { holdsNothing } from '@/core/server/holdsNothing'
import { apiUrl } from '@/core/server/line'
import { FailedRequest, postForm } from '@/core/server/request'
import { useIsHere } from '@/core/timing/useIsHere'
import { drawnBy } from '@/lists/recordList'
import { useReportBase } from '@/lists/search/useReportBase'
import { copyAndTell } from '@/ui/copyText'
import { $dialog, plainText } from '@/ui/dialogs'
import { useChange } from '@/ui/forms/useChange'
import { useLoad } from '@/ui/forms/useLoad'
import { askInit, tellInit } from '../useInit'
import LinkRow from './LinkRow.vue'
import type { RegisterLink } from './registerLink'

export const noteDialog = 'editNote'

/** The agent's registration links, the newest first, and the actions on them. */
export function useRegisterLinks() {
  const report = useReportBase<RegisterLink>({
    noDataMsg: '生成链接发给他人，注册的用户就是您的下级',
    rowKey: 'RegisterCode',
    ajaxUrl: () => '/api/RegisterLink/Search',
    // Descending by ID puts the newest links first.
    ajaxData: () => ({ IsWeChat: false, Direction: 'DESC', OrderColumn: 'ID' }),
    // The search doesn't bring the address, so it is built here from the code, before the rows use
    // it for copying.
    fillRecord(link) {
      link.UrlList = [apiUrl(path`/Register/${link.RegisterCode}`)]
    },
  })
  const { restart, refresh, patch, remove } = report

  const isHere = useIsHere()
  const { state, load } = useLoad(async () => {
    try {
      await askInit('/api/RegisterLink/ReportInit')
    } catch (failure) {
      // The message is held back if the user has left the page in the meantime.
      if (isHere()) tellInit(failure)
      // A request that merely failed doesn't stop the search below. Anything else, such as a
      // refusal, is thrown on and ends the loading.
      if (!(failure instanceof FailedRequest)) throw failure
    }
    // Throwing turns a search without success into the state 'failed', from which `load` can be
    // called again.
    if (!(await restart())) throw new Error('the links have not come')
  })

  /** Allows one change at a time, since the same request disables a link and enables it again. */
  const { run } = useChange({ advice: '请先查看推广链接', load })

  /** Whether the server has made a change. An empty reply leaves that unknown. */
  async function change(address: string) {
    const reply = await postForm<boolean | { Result?: boolean }>(address)
    // Made to look like a failed request, so that `run` treats the result as unknown and not as a
    // refusal.
    if (holdsNothing(reply)) throw new FailedRequest(0)
    // The server answers with a bare boolean or with an object; an object without Result counts as
    // not done.
    return typeof reply === 'object' ? reply.Result : reply
  }

  const switchLink = ({ RegisterCode, IsDisabled }: RegisterLink) =>
    run(async () => {
      // The address names only the code, not the wanted state, so sending it twice puts the link
      // back as it was.
      if (!(await change(path`/api/RegisterLink/Switch/${RegisterCode}`))) {
        return $dialog.warning('变更推广链结状态失败，请重新尝试!!')
      }
      // not simply turned round: if the browser has sent the request twice, nothing has changed in the end
      if (!(await refresh())) patch(RegisterCode, { IsDisabled: !IsDisabled })
    })

  const deleteLink = ({ RegisterCode }: RegisterLink) =>
    run(async () => {
      // The question contains markup, so the code goes through plainText first.
      const question = `是否确认删除推广链接代码:<br><b>${plainText(RegisterCode)}</b>`
      if (!(await $dialog.confirm(question)).state) return
      const isDeleted = await change(path`/api/RegisterLink/Delete/${RegisterCode}`)
      // Taken out locally without a new search; after a refusal the row stays.
      if (isDeleted) remove(RegisterCode)
      await $dialog.warning(isDeleted ? '成功删除推广链接' : '删除推广链接失败，请重新尝试!!')
    })

  return {
    ...report,
    state,
    load,
    row: drawnBy(LinkRow, (link: RegisterLink) => ({
      link,
      acts: [
        { text: '编辑', tap: () => $dialog.open(noteDialog, { code: link.RegisterCode }) },
        { text: link.IsDisabled ? '启用' : '禁用', tap: () => switchLink(link) },
        { text: '删除', tap: () => deleteLink(link) },
      ],
      copy() {
        // With an empty UrlList the address becomes an empty text instead of undefined.
        const [address = ''] = link.UrlList
        copyAndTell(address, `<p>已成功复制推广链接:</p><p><b>${plainText(address)}</b></p>`)
      },
    })),
  }
}
