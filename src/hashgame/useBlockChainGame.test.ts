/*
 * Plays a player's visit to the hash game page with server replies queued in the order in which
 * the page asks for them. `open` queues the first reply, goes to the page and waits until it has
 * loaded; later replies are queued just before the action that needs them. The tests watch which
 * address to pay to is shown, since a payment to a closed game or without a bound address must not
 * be invited.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { BlockChainGameType, LotteryGameState } from '@/core/constants'
import { FailedRequest, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { $dialog } from '@/ui/dialogs'
import { useBlockChainGame } from './useBlockChainGame'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const openDialog = vi.spyOn($dialog, 'open')

const { ONLINE, MAINTAIN, OFFLINE } = LotteryGameState
const BOUND = 'TLw3hV7nQe2RxB9cMd5kSy8uGj4pWz6fA1'

/**
 * The address to pay to contains the game's number, so a test can tell which game's address is on
 * the screen.
 */
const info = (gameId: number, gameState: number, address = BOUND) => ({
  result: true,
  gameId,
  gameState,
  gameName: '幸运哈希',
  WalletAddress: `T-pay-to-${gameId}`,
  BlockChainGameAddress: { BlockChainGameTronWithdrawAddress: address },
})

async function open(first: object) {
  post.mockResolvedValueOnce(first)
  const router = newRouter('/', '/BlockChainHash')
  await router.push('/BlockChainHash')
  const page = mountComposable(useBlockChainGame, router)
  await vi.waitFor(() => expect(page.state).toBe('loaded'))
  return { page, router }
}

beforeEach(() => {
  post.mockReset()
  vi.clearAllMocks()
  // The dialog is never answered by default, so a player without an address stays on the page
  // while a test goes on.
  openDialog.mockReturnValue(new Promise(() => {}) as never)
})

test('an address to pay to shows only while its game is open and the prize has somewhere to go', async () => {
  const { page } = await open(info(BlockChainGameType.LuckyHash, MAINTAIN))
  // The game is under maintenance, so its address is withheld although the reply contains it.
  expect([page.payTo, page.closure]).toEqual(['', '幸运哈希维护中'])

  post.mockResolvedValueOnce(info(BlockChainGameType.LuckyHash, ONLINE))
  await page.changeGame(BlockChainGameType.LuckyHash)
  expect(page.payTo).toBe('T-pay-to-1')

  // a tap on a closed game leaves this one on the screen
  post.mockResolvedValueOnce(info(BlockChainGameType.HashDuoDragon, OFFLINE))
  await page.changeGame(BlockChainGameType.HashDuoDragon)
  expect(page.payTo).toBe('T-pay-to-1')
  expect(warning).toHaveBeenLastCalledWith('敬请期待')

  // the game closes while the player is in his wallet
  post.mockResolvedValueOnce(info(BlockChainGameType.LuckyHash, OFFLINE))
  // Stands for the return from another app. No game is chosen here, so the event alone has to make
  // the page ask again.
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect([page.payTo, page.closure]).toEqual(['', '敬请期待']))
})

test('bound is the address that was sent, whatever the field holds by then', async () => {
  const { page } = await open(info(BlockChainGameType.LuckyHash, ONLINE, ''))
  expect(page.payTo).toBe('')
  // Gets replaced by the promise's resolver, which lets the test decide when the server answers.
  let answer = (_result: string) => {}
  post.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  page.typedAddress = BOUND
  page.createBlockChainTRC20Addr()
  page.typedAddress = 'something else'
  page.createBlockChainTRC20Addr()
  // One call loaded the page and one bound the address; the second attempt sent nothing while the
  // first was still waiting.
  expect(post).toHaveBeenCalledTimes(2)
  answer('SUCCESS')
  await vi.waitFor(() => expect(page.boundAddress).toBe(BOUND))
  expect(page.payTo).toBe('T-pay-to-1')
})

test('a player who binds no address is led home', async () => {
  // Closing the dialog counts as declining to bind, unlike the unanswered dialog of the other
  // tests.
  openDialog.mockResolvedValue('close')
  const { router } = await open(info(BlockChainGameType.LuckyHash, ONLINE, ''))
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe('/'))
})

test('an address that was bound without an answer shows, and the question for it goes', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const close = vi.spyOn($dialog, 'close')
  const { page } = await open(info(BlockChainGameType.LuckyHash, ONLINE, ''))
  page.typedAddress = BOUND
  // The binding fails without telling whether it was carried out, and the next reply shows that it
  // was. The page has to ask again by itself to find that out.
  post
    .mockRejectedValueOnce(new FailedRequest(0))
    .mockResolvedValueOnce(info(BlockChainGameType.LuckyHash, ONLINE))
  page.createBlockChainTRC20Addr()
  await vi.waitFor(() => expect(page.payTo).toBe('T-pay-to-1'))
  expect(warning.mock.lastCall?.[0]).toBe('结果未知，请先查看绑定的钱包地址')
  // Once the address is known, the dialog that asks for it must not stay open.
  expect(close).toBeCalledWith('bindTRC20Dialog')
})
