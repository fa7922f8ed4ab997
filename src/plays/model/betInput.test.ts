/*
 * Pins what leaves the app when a bet is placed: the JSON body and cost of a BetInput, the ids it
 * draws, and the step from a cart to a plan code and back. The ticket helper makes one bet of 2
 * yuan, and each case overrides the fields it is about.
 */
import { describe, expect, it } from 'vitest'
import { BetInput, createGuid } from './betInput'
import { codesOfPlan, planCodeOf } from './planCode'
import type { LotteryTicket } from './ticket'

const ticket = (betTypeCode: number | string, fields: Partial<LotteryTicket> = {}): LotteryTicket => ({
  betTypeCode,
  number: '123',
  count: 1,
  unit: 2,
  multiple: 1,
  returnRate: 0,
  ...fields,
})

const order = { lotteryGameID: 9, serialNumber: '20260101001' }

describe('bet requests', () => {
  it('carry the compressed number in place of the plain one', () => {
    const lotteryTickets = [
      ticket('7', { compressedNumber: 'XQAA', compressedNumberCrc: '29b1', position: '1,2' }),
      ticket(8, { compressedNumber: '', returnRate: undefined }),
    ]
    const input = new BetInput({ ...order, lotteryTickets })
    input.BetGuid = 'newest token'
    // The round trip through JSON leaves what is really sent: `cost` vanishes because it is a
    // function, and so does the second ticket's undefined ReturnRate, while a ReturnRate of 0
    // stays.
    const body = JSON.parse(JSON.stringify(input))
    expect(body).toEqual({
      LotteryGameID: 9,
      SerialNumber: '20260101001',
      Guid: expect.stringMatching(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/),
      BetMode: 0,
      BetGuid: 'newest token',
      LionKingBetID: 0,
      Bets: [
        {
          BetTypeCode: 7,
          Number: 'XQAA',
          CompressedNumberCrc: '29b1',
          IsCompressed: true,
          Position: '1,2',
          Unit: 2,
          Multiple: 1,
          ReturnRate: 0,
        },
        { BetTypeCode: 8, Number: '123', IsCompressed: false, Unit: 2, Multiple: 1 },
      ],
    })
  })

  it('list the issues of a chase, and know what they cost together', () => {
    const scheduledIssues = [3, 4].map((multiple, i) => ({ serialNumber: `${i}`, multiple }))
    const lotteryTickets = [ticket(7), ticket(8, { unit: 0.1 })]
    const body = new BetInput({ ...order, lotteryTickets, scheduledIssues, stopIfWin: true })
    const Schedules = [{ SerialNumber: '0', Multiple: 3 }, { SerialNumber: '1' }]
    expect(body).toMatchObject({ StopIfWin: true, Schedules })
    // One round costs 2 + 0.1 yuan and the issues take it 3 + 4 times. The exact match relies on
    // costOfOrder multiplying in milli, since 2.1 * 7 in floating point is 14.700000000000001.
    expect(body.cost()).toBe(14.7)
  })

  it('have ids of their own that begin alike', () => {
    const [one, other] = [createGuid(), createGuid()]
    // These eight digits are drawn once, when the module loads; the rest is drawn per call.
    expect(one.slice(0, 8)).toBe(other.slice(0, 8))
    expect(one).not.toBe(other)
  })
})

describe('plans', () => {
  // Type codes may be strings. A differing number, a pair without a plan or an empty cart gives
  // undefined.
  it.each([
    [[ticket(1)], 1],
    [[ticket(9), ticket('5'), ticket(7)], 20386],
    [[ticket(5), ticket(9)], 20406],
    [[ticket(5), ticket(9, { number: '1' })], undefined],
    [[ticket(3), ticket(5)], undefined],
    [[], undefined],
  ])('take one code for a cart', (tickets, code) => {
    expect(planCodeOf(tickets)).toBe(code)
  })

  it('are bet on all codes they stand for', () => {
    expect(codesOfPlan(20433)).toEqual([83, 84])
    expect(codesOfPlan(1)).toEqual([1])
    expect(codesOfPlan(20999)).toEqual([])
  })
})
