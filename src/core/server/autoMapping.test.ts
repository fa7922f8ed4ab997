/*
 * Checks in one call which values of a reply `AutoMapping` copies into a target.
 */
import { expect, test } from 'vitest'
import { AutoMapping } from './autoMapping'

test("only values of the same type as the target's are copied", () => {
  const target = {
    LoginID: '',
    BankCardCount: 0,
    IsAgent: true,
    Answers: ['old', 'older'],
    Config: { Email: false, Google: true },
  }
  AutoMapping(
    {
      LoginID: 'anna',
      BankCardCount: '2',
      IsAgent: false,
      Answers: ['new'],
      Config: { Email: true, Unknown: 1 },
      More: 1,
    },
    target,
  )
  // `'2'` is no number and `false` counts as left out, so both targets stay; lists are replaced
  // whole.
  expect(target).toEqual({
    LoginID: 'anna',
    BankCardCount: 0,
    IsAgent: true,
    Answers: ['new'],
    Config: { Email: true, Google: true },
  })
})
