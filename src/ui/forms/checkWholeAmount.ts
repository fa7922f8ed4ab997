import type { Messages } from './useFormValidation'

/** Checks an amount that moves between wallets, which takes whole yuan. */
export function checkWholeAmount({ Amount }: { Amount: string }): Messages {
  if (Number(Amount) === 0) return { Amount: '请输入转帐金额' }
  if (!/^\d+(\.\d+)?$/.test(Amount)) return { Amount: '请输入有效数字' }
  return Number.isInteger(Number(Amount)) ? {} : { Amount: '金额需为整数' }
}
