/*
 * Binds bank cards, USDT addresses and the electronic purse to a player. A card comes first,
 * because the other two are refused without one. Card faults are collected for all fields at once,
 * while the address checks stop at the first fault. The purse takes two steps: GetBindData starts
 * a scan, and the clock listener completes it later and pushes a notice to the player.
 */
import { CurrencyType, ElectronicPurseType, type USDTAddressValidationResult } from '@/core/constants'
import { bankLogo, banks, drawBankLogo } from '../banks'
import { invalid, page } from '../http'
import { fundPasswordFault } from '../passwords'
import type { BankCard, Player } from '../players'
import type { Area, World } from '../world'

interface CardForm {
  Name: string
  BankCode: string
  Province: string
  County: string
  Branch: string
  AccountNumber: string
  ConfirmAccountNumber: string
  /**
   * A new password if the player has neither a card nor a fund password yet, otherwise the present
   * one.
   */
  DrawPassword: string
  ConfirmDrawPassword: string
}

interface AddressForm {
  USDTWithdrawAddress: string
  DrawPassword: string
  FirstBankCardAccount: string
  Name: string
  CurrencyType: CurrencyType
}

const MAX_CARDS = 5
/**
 * In milliseconds of the world's clock, so a scan takes ten seconds.
 */
const SCAN_TIME = 10_000

const addressForms: Record<CurrencyType, RegExp> = {
  [CurrencyType.USDT_ERC20.key]: /^0x[\da-f]{40}$/i,
  [CurrencyType.USDT_TRC20.key]: /^T[1-9A-HJ-NP-Za-km-z]{33}$/,
}

/**
 * Keeps the last four digits, so 6222021234567890 becomes **** **** 7890.
 */
export const maskNumber = (number: string) => `**** **** ${number.slice(-4)}`

/** What players bind for their withdrawals: bank cards, USDT addresses, the electronic purse. */
export function bankCards({ clock, hub }: World): Area {
  /** The players who are scanning the purse's code, and when they are done. */
  const scanning = new Map<Player, number>()

  clock.onPassed((_, now) => {
    for (const [player, done] of scanning) {
      // A scan whose time equals now counts as done.
      if (done > now) continue
      // Without this the purse would be bound and announced again each time the clock passes on.
      // Deleting the current entry does not disturb the loop over a Map.
      scanning.delete(player)
      // Must be set before purseOf reads it, or the notice would go out without the new address.
      player.purse = `GB${player.userName}`
      // Type comes after the spread to replace the text from purseOf with the key.
      const notice = { ...purseOf(player), Type: ElectronicPurseType.GOUBAO.key }
      hub.push('BindElectronicPurse', notice, { userName: player.userName })
    }
  })

  const purseOf = ({ purse }: Player) => ({
    Type: 'GOUBAO',
    WalletAddress: purse,
    BindTime: new Date(clock.now()).toISOString(),
  })

  function bind(player: Player, form: CardForm) {
    const isFirst = !player.bankCards.length
    // A player who already has a fund password must enter it even for the first card.
    const setsPassword = isFirst && !player.fundPassword
    // An empty text means the field is fine. The holder's name is required with the first card
    // alone, since later cards take it over.
    const errors = {
      BankCode: banks[form.BankCode] ? '' : '请选择开户银行',
      Province: form.Province ? '' : '请选择省份',
      County: form.County ? '' : '请选择城市',
      Branch: form.Branch ? '' : '请输入支行名称',
      Name: form.Name || !isFirst ? '' : '请输入持卡人姓名',
      AccountNumber: numberFault(player, form.AccountNumber),
      ConfirmAccountNumber:
        form.ConfirmAccountNumber === form.AccountNumber ? '' : '两次输入的银行账号不一致',
      DrawPassword: setsPassword
        ? newPasswordFault(player, form.DrawPassword)
        : form.DrawPassword === player.fundPassword
          ? ''
          : '资金密码错误',
      ConfirmDrawPassword:
        setsPassword && form.ConfirmDrawPassword !== form.DrawPassword ? '两次输入的资金密码不一致' : '',
    }
    const given = Object.entries(errors).filter(([, text]) => text)
    // Thrown before the player is touched, so a refused form changes neither password nor cards.
    if (given.length) throw invalid(Object.fromEntries(given))

    if (setsPassword) player.fundPassword = form.DrawPassword
    // The first card's holder wins over the name in the form, which keeps all cards of a player
    // under one name.
    const holder = player.bankCards[0]?.holder ?? form.Name
    const card: BankCard = { bank: form.BankCode, holder, number: form.AccountNumber }
    player.bankCards = [...player.bankCards, card]
    return { Success: true }
  }

  // The order decides which reason the player sees. The card check has to lead, because the name
  // and account checks compare with that first card.
  function bindAddress(player: Player, form: AddressForm): keyof typeof USDTAddressValidationResult {
    const [card] = player.bankCards
    if (!card) return 'NO_BANK_CARD'
    // One address for each currency; a bound one is not replaced here.
    if (player.usdtAddresses[form.CurrencyType]) return 'IS_ALREADY_BINDING'
    if (!addressForms[form.CurrencyType].test(form.USDTWithdrawAddress)) return 'ADDRESS_FORMAT_ERROR'
    if (form.Name !== card.holder) return 'WRONG_FIRST_BANK_CARD_NAME'
    if (form.FirstBankCardAccount !== card.number) return 'WRONG_FIRST_BANK_CARD_ACCOUNT'
    if (form.DrawPassword !== player.fundPassword) return 'DRAW_PASSWORD_ERROR'
    player.usdtAddresses = { ...player.usdtAddresses, [form.CurrencyType]: form.USDTWithdrawAddress }
    return 'SUCCESS'
  }

  return {
    open: {
      'GET /files/banks/:code.svg': ({ path }) => drawBankLogo(path.code),
      // stands in for the site of the purse
      'GET /version.php': () => page('购宝下载'),
      'GET /public/goubao_manual.pdf': () => page('教学手册'),
    },
    player: {
      'POST /api/BankCard/Init': ({ player }) => ({
        MaxBankCard: MAX_CARDS,
        BankCardList: player.bankCards.map(({ bank, holder, number }) => ({
          BankName: banks[bank]?.name,
          Name: holder,
          AccountNumber: maskNumber(number),
        })),
      }),
      'GET /api/BankCard/CreateInit': ({ player }) => ({
        IsFirst: !player.bankCards.length,
        HasDrawPassword: !!player.fundPassword,
        BankList: Object.entries(banks).map(([Code, { name, isHot = false }]) => ({
          Code,
          Name: name,
          IsHot: isHot,
          Logo: bankLogo(Code),
        })),
      }),
      'POST /api/BankCard/BindFirstBankCard': ({ player, json }) => bind(player, json()),
      'POST /api/BankCard/BindBankCard': ({ player, json }) => bind(player, json()),

      'POST /api/USDTAddress/Init/false': ({ player: { usdtAddresses } }) => ({
        result: true,
        WalletAddress: {
          EthereumWithdrawAddress: usdtAddresses[CurrencyType.USDT_ERC20.key] ?? '',
          TronWithdrawAddress: usdtAddresses[CurrencyType.USDT_TRC20.key] ?? '',
        },
        ERCEnable: true,
        TRCEnable: true,
      }),
      'POST /api/USDTAddress/CreateInit': ({ player }) => ({
        result: player.bankCards.length > 0,
        ValidField: ['CheckFirstBankCardName', 'CheckFirstBankCardAccount'],
      }),
      'POST /api/USDTAddress/Create': ({ player, json }) => Response.json(bindAddress(player, json())),

      'POST /api/ElectronicPurse/Init/': ({ player }) => ({
        electronicPurses: player.purse ? [purseOf(player)] : [],
        enableType: [ElectronicPurseType.GOUBAO.key],
      }),
      'POST /api/ElectronicPurse/GetBindData': ({ player }) => {
        const NoBankCard = !player.bankCards.length
        const IsExist = !!player.purse
        if (NoBankCard || IsExist) return { NoBankCard, IsExist, Data: '' }
        // Asking again restarts the wait: a scan begun at second 0 and requested again at second 4
        // is done at second 14.
        scanning.set(player, clock.now() + SCAN_TIME)
        return { NoBankCard, IsExist, Data: `goubao://bind/${player.userName}` }
      },
    },
  }
}

/**
 * Accepts 12 to 19 digits without spaces, and looks for duplicates among the player's own cards.
 */
function numberFault({ bankCards }: Player, number: string) {
  if (!/^\d{12,19}$/.test(number)) return '银行账号格式错误'
  return bankCards.some((card) => card.number === number) ? '此银行账号已绑定' : ''
}

/**
 * The comparison with the login password runs if the format check returns an empty text, so a
 * format fault is reported first.
 */
function newPasswordFault({ password }: Player, text: string) {
  return fundPasswordFault(text) || (text === password ? '资金密码不可与登录密码相同' : '')
}
