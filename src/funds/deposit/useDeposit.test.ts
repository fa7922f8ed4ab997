import { expect, test, vi } from 'vitest'
import { DepositAmountMode, DepositRequestResult, DepositType } from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { useDeposit } from './useDeposit'

vi.mock('@/core/server/request', { spy: true })
openUserInfo()
vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)

test.each([DepositAmountMode.AutoDecimal, DepositAmountMode.UNITS_DIGIT_NOT_ZERO])(
  'a channel of mode %i gets exactly the amount that the player has confirmed',
  async (GenerateAmountMode) => {
    const channel = { ID: 5, AccountType: DepositType.WEIXIN, IsThirdParty: true, GenerateAmountMode }
    vi.mocked(postForm).mockResolvedValue({ IsDeposit: true, AvailableDepositChannelList: [channel] })
    const post = vi.mocked(postJSON).mockReset().mockResolvedValue({ State: DepositRequestResult.SUCCESS })
    const page = mountComposable(useDeposit, newRouter('/'))
    await vi.waitFor(() => expect(page.state).toBe('loaded'))

    const ask = vi.spyOn($dialog, 'open').mockResolvedValue('cancel')
    page.form.Amount = '200'
    await page.submit()
    expect(post).not.toBeCalled()

    ask.mockResolvedValue('confirm')
    await page.submit()
    const { amount } = ask.mock.lastCall?.[1] ?? {}
    expect(amount).toBeGreaterThan(200)
    expect(post.mock.lastCall?.[1]).toMatchObject({ ID: 5, Amount: amount })
  },
)
