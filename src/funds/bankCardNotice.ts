/** Asks the player to bind a bank card, depending on whether deposits need one too. */
export const BankCardNotice = {
  NoBankCard: '请先绑定银行卡才能进行充值、提款、转点等功能，谢谢！',
  DepositDontNeedBankCard: '请先绑定银行卡才能进行提款、转点等功能，谢谢！',
} as const
