/*
 * Checks the rules for deposit channels: the order of types, the limits, the payer's name, the fee
 * and the suggested amount. Each test starts from one plain channel and changes only the fields
 * that its rule depends on. Faults are compared by their full text, since the wording depends on
 * which limits are set.
 */
import { expect, test, vi } from 'vitest'
import { DepositAmountMode, DepositType } from '@/core/constants'
import { feeOfTyped, limitHint, suggestedAmount, typesOf, ValidateForm } from './channels'
import type { DepositChannel, DepositInitReply } from './depositData'

const { ALIPAY, ALIPAYPASSWORD, BANK, ONLINEBANK, USDT, WEIXIN } = DepositType
const info = { OnlineBankMaxDeposit: 50_000 } as DepositInitReply

const channel = (AccountType: DepositType, changes: Partial<DepositChannel> = {}) =>
  ({
    AccountType,
    BankType: BANK,
    IsThirdParty: false,
    MinDeposit: 100,
    MaxDeposit: 5000,
    ...changes,
  }) as DepositChannel

// WEIXIN has two channels but is listed once. ONLINEBANK and USDT move to the front; the rest keep
// the order of DepositTypeArray.
test('types that players use most come first', () => {
  const types = typesOf([BANK, WEIXIN, USDT, WEIXIN, ONLINEBANK].map((type) => channel(type)))
  expect(types.map(({ NAME }) => NAME)).toEqual(['网银', '虚拟币', '网银汇款', '微信支付'])
})

// A zero counts as nothing typed. "1e3" is refused although Number would read it as 1000.
// ONLINEBANK ignores the channel's own 100 to 5000 and takes its maximum from the server's terms,
// so 1 passes.
test.each([
  [WEIXIN, '', '请输入充值金额'],
  [WEIXIN, '0', '请输入充值金额'],
  [WEIXIN, '12.5', '请输入有效数字，不可为负数与小数'],
  [WEIXIN, '-500', '请输入有效数字，不可为负数与小数'],
  [WEIXIN, '1e3', '请输入有效数字，不可为负数与小数'],
  [WEIXIN, '99', '充值金额必须介于100~5000之间'],
  [WEIXIN, '5001', '充值金额必须介于100~5000之间'],
  [WEIXIN, '5000', undefined],
  [ONLINEBANK, '1', undefined],
  [ONLINEBANK, '50001', '充值金额必须小于等于50000'],
])('an amount for type %i: %s', (type, Amount, fault) => {
  expect(ValidateForm({ Amount, Name: '' }, channel(type), info).Amount).toBe(fault)
})

// Null means no minimum or no maximum, and the message then names only the limit that is left.
test.each([
  [ONLINEBANK, {}, '60000', undefined, ''],
  [WEIXIN, { MaxDeposit: null }, '60000', undefined, '单次充值最小100元'],
  [WEIXIN, { MaxDeposit: null }, '99', '充值金额必须大于等于100', '单次充值最小100元'],
  [WEIXIN, { MinDeposit: null }, '5001', '充值金额必须小于等于5000', '单次充值最大5000元'],
])('a limit that the server has not set for type %i %j is none', (type, limits, Amount, fault, hint) => {
  const unlimited = { ...info, OnlineBankMaxDeposit: null }
  expect(ValidateForm({ Amount, Name: '' }, channel(type, limits), unlimited).Amount).toBe(fault)
  expect(limitHint(channel(type, limits), unlimited)).toBe(hint)
})

// A third-party channel never asks for a name, even for a type that otherwise needs one. The
// password is checked for its length, so seven digits fail.
test.each([
  ['an account at a bank', channel(ALIPAY), '', '入款人姓名不可为空'],
  ['the same with the name of the card', channel(ALIPAY), '', undefined, true],
  ['a payment service', channel(ALIPAY, { IsThirdParty: true }), '', undefined],
  ['a password', channel(ALIPAYPASSWORD, { BankType: ALIPAYPASSWORD }), '1234567', '支付宝口令限定8个数字'],
  ['a password that nobody is asked for', channel(ALIPAYPASSWORD, { IsThirdParty: true }), '', undefined],
])(
  'who pays is named for %s',
  (_, channel, Name, fault, AutoInputFirstBankCardNameToAlipayToBank = false) => {
    const terms = { ...info, AutoInputFirstBankCardNameToAlipayToBank }
    expect(ValidateForm({ Amount: '100', Name }, channel, terms).Name).toBe(fault)
  },
)

// Fees are cut to thousandths, not rounded up: 0.35% of 999 is 3.4965, which gives 3.496 and
// leaves 995.504.
test.each([
  ['1000', 1.5, 15, 985],
  ['999', 0.35, 3.496, 995.504],
  ['1001', 0.1, 1.001, 999.999],
  // only whole amounts can be deposited
  ['100.5', 1, 0, 100.5],
  ['', 1, 0, 0],
  ['100', 0, 0, 100],
])('%s at a rate of %f costs %f', (amount, FeeRate, Fee, credited) => {
  expect(feeOfTyped(amount, channel(WEIXIN, { FeeRate }))).toEqual({ Fee, credited })
})

// The two values of Math.random give the smallest and the largest addition: 0.01 and 0.99, or 1
// and 9. At the limit of 5000 the same amounts are subtracted. 105 doesn't end in zero, so it
// stays as typed.
test.each([
  ['a fraction', DepositAmountMode.AutoDecimal, 100, [100.01, 100.99]],
  ['a digit', DepositAmountMode.UNITS_DIGIT_NOT_ZERO, 100, [101, 109]],
  ['a fraction up to the limit', DepositAmountMode.AutoDecimal, 5000, [4999.99, 4999.01]],
  ['a digit up to the limit', DepositAmountMode.UNITS_DIGIT_NOT_ZERO, 5000, [4999, 4991]],
  ['nothing where there is a digit', DepositAmountMode.UNITS_DIGIT_NOT_ZERO, 105, [105, 105]],
  ['nothing', DepositAmountMode.Normal, 100, [100, 100]],
])('a channel tells payments apart by %s', (_, GenerateAmountMode, amount, bounds) => {
  const random = vi.spyOn(Math, 'random')
  const found = [0, 0.999_999].map((part) => {
    random.mockReturnValue(part)
    return suggestedAmount(amount, channel(WEIXIN, { GenerateAmountMode }), info)
  })
  expect(found).toEqual(bounds)
})
