/*
 * Checks the score, the failure handling and the text helpers around the account's security data.
 * `postJSON` is mocked to give the reply, the composable is mounted, and the score is read from
 * the shared store, where it arrives only after loading.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { secretOf } from './security/secretOf'
import { lastLoginRecord, type SecurityCenter, useSecurityCenter } from './useSecurityCenter'

vi.mock('@/core/server/request', { spy: true })
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue()
  return openUserInfo()
})

const everything = {
  IsEnableCheckIP: true,
  IsEnableGoogleAuthenticator: true,
  Email: 'star@example.com',
  IsBetPasswordSet: true,
}

// The base of 20 counts once more for each protection: none gives 20, a bet password alone 20 × 2
// = 40, and all four 20 × 5 = 100.
test.each([
  [{ Email: '' }, 20],
  [{ Email: '', IsBetPasswordSet: true }, 40],
  [everything, 100],
])('an account with %j scores %i', async (reply, score) => {
  vi.mocked(postJSON).mockResolvedValue(reply)
  mountComposable(useSecurityCenter)
  await vi.waitFor(() => expect(store.state.userinfo.SecurityScore).toBe(score))
})

test('the score follows what the player changes', async () => {
  vi.mocked(postJSON).mockResolvedValue(everything)
  const { center } = mountComposable(useSecurityCenter)
  await vi.waitFor(() => expect(store.state.userinfo.SecurityScore).toBe(100))
  // No new reply is involved: the effect watches `center`, so one protection less takes the score
  // from 100 to 80.
  center.Email = ''
  await vi.waitFor(() => expect(store.state.userinfo.SecurityScore).toBe(80))
})

test('after a failed load nothing is said of the account', async () => {
  vi.mocked(postJSON).mockResolvedValue(null)
  const page = mountComposable(useSecurityCenter)
  await vi.waitFor(() => expect(page.state).toBe('failed'))
  expect(warning).toBeCalledWith('页面载入失败，请稍后重试!')
  // Scoring the blank data would give 20; 0 shows that nothing was sent to the store.
  expect(store.state.userinfo.SecurityScore).toBe(0)
})

test.each([
  ['中国', '杭州', '中国，杭州'],
  ['N/A', '杭州', '杭州'],
  ['N/A', 'N/A', '首次登录'],
])('a last login from %s and %s reads %s', (Country, County, text) => {
  expect(lastLoginRecord({ LoginRecord: { Country, County } } as SecurityCenter, '首次登录')).toBe(text)
})

test('the secret of an authenticator ends before what else its address says', () => {
  expect(secretOf('otpauth://totp/anna?secret=K7QX2MNB&issuer=XINGLAN')).toBe('K7QX2MNB')
})
