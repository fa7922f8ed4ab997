import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { type BlockChainGameType, LotteryGameState, USDTAddressValidationResultStr } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { useIsHere } from '@/core/timing/useIsHere'
import { $dialog, plainText } from '@/ui/dialogs'
import { tellerOf } from '@/ui/forms/tellerOf'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { useFormValidation } from '@/ui/forms/useFormValidation'
import { useLoad } from '@/ui/forms/useLoad'
import { useBack } from '@/ui/frame/useBack'

export const bindDialog = 'bindTRC20Dialog'
export const modifyDialog = 'modifyWalletDialog'

interface BoundAddress {
  BlockChainGameTronWithdrawAddress?: string | null
}

/** A hash game as its page shows it. */
export interface BlockChainGameInfo {
  result: boolean
  gameId: BlockChainGameType
  gameState: LotteryGameState
  gameName?: string | null
  /** Where players pay to. */
  WalletAddress?: string | null
  /** What a win pays for each coin. */
  FixedPrize: number
  /** What an invalid payment costs, in percent. */
  InvalidFee: number
  LimitRule?: string | null
  AwardRule?: string | null
  TeachingVideoFilePath?: string | null
  BlockChainGameAddress?: BoundAddress | null
}

/** Why a game can't be played; empty when it can. */
function closureOf({ gameState, gameName }: BlockChainGameInfo) {
  if (gameState === LotteryGameState.ONLINE) return ''
  return gameState === LotteryGameState.MAINTAIN ? `${gameName ?? ''}维护中` : '敬请期待'
}

/** The open hash game, and the player's address for its prizes. */
export function useBlockChainGame() {
  const goHome = useBack(() => '/')
  const isHere = useIsHere()
  const tell = tellerOf('哈希游戏的钱包地址', isHere)
  const game = shallowRef<BlockChainGameInfo>()
  const boundAddress = ref('')
  const form = { BlockChainGameTronWithdrawAddress: ref(''), modifyWallet: ref(''), modifyPassword: ref('') }
  const { BlockChainGameTronWithdrawAddress: typedAddress, modifyWallet, modifyPassword } = form
  const { formError, ResolveErrorFromServer } = useFormValidation(form)

  const closure = computed(() => (game.value ? closureOf(game.value) : ''))
  /** Hidden while the game is closed or the player has no address for prizes: his payment would be lost. */
  const payTo = computed(() =>
    closure.value || !boundAddress.value ? '' : (game.value?.WalletAddress ?? ''),
  )

  function takeAddress(address?: BoundAddress | null) {
    boundAddress.value = address?.BlockChainGameTronWithdrawAddress ?? ''
  }

  async function setInfo(info: BlockChainGameInfo) {
    game.value = info
    takeAddress(info.BlockChainGameAddress)
    if (boundAddress.value) return $dialog.close(bindDialog)
    if (closure.value || $dialog.get(bindDialog)?.isOpen) return
    await $dialog.open(bindDialog)
    // the game needs an address, but the player may have left the page by now
    if (!boundAddress.value && isHere()) goHome()
  }

  function take(info: BlockChainGameInfo) {
    if (!info.result) return void goHome()
    const isShown = info.gameId === game.value?.gameId
    if (!game.value || isShown || !closureOf(info)) setInfo(info)
    else $dialog.warning(plainText(closureOf(info)))
  }

  /** The game to load. The server chooses the first one. */
  let wanted: BlockChainGameType | undefined
  const { state, load } = useLoad(
    () => postJSON<BlockChainGameInfo>(`/api/BlockChainGame/${wanted ? 'GetGameInfo' : 'Init'}`, wanted),
    take,
  )

  async function changeGame(type: BlockChainGameType) {
    wanted = type
    await load()
    if (state.value === 'failed' && game.value) $dialog.warning('载入失败')
  }

  /** Loads the open game again. */
  function refresh() {
    wanted = game.value?.gameId
    return load()
  }

  /** Loads the game again when the player returns from his wallet: payments to a closed game are lost. */
  function followVisibility() {
    if (!document.hidden && state.value !== 'loading') refresh()
  }
  document.addEventListener('visibilitychange', followVisibility)
  onScopeDispose(() => document.removeEventListener('visibilitychange', followVisibility))

  const unknown = {
    advice: '请先查看绑定的钱包地址',
    load() {
      $dialog.close(modifyDialog)
      return refresh()
    },
  }
  const { isLocked, run } = useChange(unknown, (failure) => {
    const isFormError = ResolveErrorFromServer(failure)
    if (!isFormError) tellFailure(failure, '发生错误，请重新绑定。')
    else if (formError._summary) $dialog.warning(plainText(formError._summary))
  })

  function createBlockChainTRC20Addr() {
    const address = typedAddress.value
    if (!address) return void $dialog.warning('请输入TRC20地址')
    run(async () => {
      const result = await postJSON<string>('/api/BlockChainGame/Create', address)
      if (result !== 'SUCCESS') {
        return tell(resultText(USDTAddressValidationResultStr, result, '发生错误，请重新绑定。'))
      }
      await tell('绑定成功!')
      boundAddress.value = address
      $dialog.close(bindDialog)
    }, tell)
  }

  async function modifyWalletAlert() {
    const { state } = await $dialog.confirm(
      '请注意！修改地址钱包前，请先查看旧地址钱包交易注单是否已经交易完成，如未完成即修改会造成派奖失败！',
    )
    if (!state) return
    await $dialog.open(modifyDialog)
    modifyWallet.value = ''
    modifyPassword.value = ''
  }

  function modifyPlayerWallet() {
    const WalletAddress = modifyWallet.value
    run(async () => {
      const { result, message, BlockChainGameAddress } = await postJSON<{
        result: boolean
        message?: string | null
        BlockChainGameAddress?: BoundAddress
      }>('/api/BlockChainGame/Modify', { WalletAddress, Password: modifyPassword.value })
      if (!result) return tell(plainText(message, '绑定失败!'))
      takeAddress(BlockChainGameAddress ?? { BlockChainGameTronWithdrawAddress: WalletAddress })
      $dialog.close(modifyDialog)
    }, tell)
  }

  return {
    state,
    load,
    game,
    closure,
    payTo,
    changeGame,
    formError,
    isLocked,
    typedAddress,
    createBlockChainTRC20Addr,
    boundAddress,
    modifyWalletAlert,
    modifyWallet,
    modifyPassword,
    modifyPlayerWallet,
  }
}
