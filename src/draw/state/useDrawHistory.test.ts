/*
 * Runs the draw history inside a small mounted panel, holds its requests back in `asked`, and
 * answers them in whatever order a case needs. `openPanel` exposes the panel's state and the
 * handlers it gave to the hub, so a push is a plain function call. `last` picks the request to
 * answer. Its `answer` has to be awaited before state is read, as the composable goes on working
 * after a reply. `asked` is shared by the helpers and starts empty for each test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { h, KeepAlive, nextTick, ref } from 'vue'
import { LottoCategory } from '@/core/constants'
import { usePageHub } from '@/core/hub'
import { mount } from '@/testing/mount'
import type { DrawRecord } from './issueRecords'
import { useDrawHistory } from './useDrawHistory'

// Only `usePageHub` is replaced; the mock records its argument, which is how `openPanel` gets at
// the handlers.
vi.mock(import('@/core/hub'), async (original) => ({ ...(await original()), usePageHub: vi.fn() }))

const SSC = 1
const PK10 = 2
const K3 = 3
const categories = {
  [SSC]: LottoCategory.ShiShiCai,
  [PK10]: LottoCategory.KuaiKai,
  [K3]: LottoCategory.Kuai3,
}

interface Asked {
  path: string
  game: number
  answer(reply: unknown, status?: number): Promise<void>
}

/** Every request waits until the test answers it. */
let asked: Asked[] = []
/**
 * Reads `asked` at the time of the call, because tests empty it or assign a new list.
 */
const requests = (path: string) => asked.filter((request) => request.path.includes(path))

beforeEach(() => {
  asked = []
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', (path: string, { body }: RequestInit) => {
    const { GameId, gameId } = JSON.parse(`${body ?? '{}'}`)
    // Stays pending until `answer` is called, so a test decides which of two overlapping loads
    // ends first.
    return new Promise((resolve) => {
      const answer = async (reply: unknown, status = 200) => {
        resolve(
          new Response(JSON.stringify(reply), { status, headers: { 'content-type': 'application/json' } }),
        )
        await vi.waitFor(nextTick)
        // A timer runs after the promise callbacks already queued, which lets the composable store
        // the reply and send follow-up requests first.
        await new Promise((settled) => setTimeout(settled))
      }
      // The body may spell the id either way; a request without one is taken to have it at the end
      // of its path.
      asked.push({ path, game: GameId ?? gameId ?? Number(path.split('/').pop()), answer })
    })
  })
  // Vitest runs a function returned from `beforeEach` as the cleanup after the test.
  return () => {
    vi.restoreAllMocks()
    vi.unstubAllGlobals()
  }
})

/**
 * By default an issue that is drawn and counted. A null `WinningNumber` makes one that still
 * waits, a null `MissJson` one without misses.
 */
const drawn = (serial: number, WinningNumber: string | null = '1,2,3,4,5', MissJson: string | null = '{}') =>
  ({
    SerialNumber: `${serial}`,
    DrawTime: '2024-06-12T09:05:00',
    WinningNumber,
    MissJson,
  }) satisfies DrawRecord

/**
 * Tests pass the records newest first, as the reply has them; the panel turns them round.
 */
const trend = (game: keyof typeof categories, ...drawRecords: DrawRecord[]) => ({
  categoryId: categories[game],
  drawRecords,
})

function openPanel(first = SSC) {
  const game = ref(first)
  const isShown = ref(true)
  let panel = {} as ReturnType<typeof useDrawHistory>
  const Panel = {
    setup() {
      panel = useDrawHistory(() => game.value)
      return () => null
    },
  }
  const Other = () => null
  // `KeepAlive` makes a change of `isShown` deactivate the panel instead of unmounting it, so its
  // state survives and the activation hooks run.
  mount(() => h(KeepAlive, () => h(isShown.value ? Panel : Other)))
  const hub = vi.mocked(usePageHub).mock.lastCall?.[0]
  // The default game is read on every call, so it follows a change of `game`.
  const draw = (SerialNumber: string, LotteryID = game.value) =>
    hub?.on?.ReceiveWinningNumber?.({ LotteryID, SerialNumber })
  return {
    game,
    isShown,
    panel,
    hub,
    draw,
    serials: () => panel.issueRecords.value.map((record) => record.SerialNumber),
  }
}

/**
 * Finds the newest match only: a request to be answered after a later one must be kept in a
 * variable beforehand.
 */
const last = (path: string) => {
  const found = requests(path)
  return found[found.length - 1] as Asked
}

describe('the draws of a game', () => {
  it('are read oldest first, with the family that came with them', async () => {
    const { panel, serials } = openPanel()
    await last('Trend').answer(trend(SSC, drawn(3, null, null), drawn(2), drawn(1)))
    expect(panel.isLoaded.value).toBe(true)
    expect(panel.info.value?.name).toBe('ShiShiCai')
    expect(serials()).toEqual(['1', '2', '3'])
    expect(panel.issueRecords.value[2]).toMatchObject({
      IsNotOpen: true,
      WinningNumber: '',
      DrawTime: '09:05',
    })
  })

  it('never mix with those of a game that was left', async () => {
    const { game, panel, serials } = openPanel()
    // Takes the pending requests out of the list, so that `last` below can only find those of the
    // new game.
    const ofSsc = asked.splice(0)
    game.value = PK10
    await nextTick()
    expect(panel.isLoaded.value).toBe(false)
    await last('Trend').answer(trend(PK10, drawn(7)))
    await last('IssueInfo').answer({ Misses: { Position: [7] } })
    // The replies for the left game come last, when they could overwrite what is already shown.
    for (const request of ofSsc) {
      await request.answer(
        request.path.includes('Trend') ? trend(SSC, drawn(1)) : { Misses: { Position: [1] } },
      )
    }
    expect(panel.info.value?.name).toBe('KuaiKai')
    expect(serials()).toEqual(['7'])
    expect(panel.lastIssueStatistic.value?.Misses).toEqual({ Position: [7] })
  })

  it('are there again when the player comes back before the other game has loaded', async () => {
    const { game, panel, serials } = openPanel()
    await last('Trend').answer(trend(SSC, drawn(1)))
    game.value = PK10
    await nextTick()
    const left = last('Trend')
    game.value = SSC
    await nextTick()
    // Leaving cleared the records, so coming back loads anew and issue 2 is expected, not the
    // earlier issue 1.
    await last('Trend').answer(trend(SSC, drawn(2)))
    await left.answer(trend(PK10, drawn(7)))
    expect([panel.isLoaded.value, panel.info.value?.name, serials()]).toEqual([true, 'ShiShiCai', ['2']])
  })

  it('are none when the server has none of the new game', async () => {
    const { game, panel, serials } = openPanel()
    await last('Trend').answer(trend(SSC, drawn(1)))
    game.value = PK10
    await nextTick()
    await last('Trend').answer(null)
    expect([panel.isLoaded.value, serials()]).toEqual([true, []])
  })

  it('can be asked for again when they did not come', async () => {
    const { panel } = openPanel()
    await last('Trend').answer({}, 502)
    expect([panel.isLoaded.value, panel.hasFailed.value]).toEqual([false, true])
    // Asks again because a failed opening clears `opening`; while one is under way the same call
    // does nothing.
    panel.showDrawHistory()
    await last('Trend').answer(trend(SSC, drawn(1)))
    expect([panel.isLoaded.value, panel.hasFailed.value]).toEqual([true, false])
  })
})

describe('a draw', () => {
  // Issue 1 is drawn and issue 2 waits. `asked` is emptied afterwards, so tests count only what a
  // push or a return causes.
  async function openLoaded() {
    const opened = openPanel()
    await last('Trend').answer(trend(SSC, drawn(2, null, null), drawn(1)))
    asked = []
    return opened
  }

  it('brings the records anew, once, and leaves the known ones as they are', async () => {
    const { draw, panel, serials } = await openLoaded()
    const [known] = panel.issueRecords.value
    // Neither push may load anything: issue 1 already has its numbers, and the next push belongs
    // to another game.
    draw('1')
    draw('2', PK10)
    expect(asked).toEqual([])
    draw('2')
    // The same serial is ignored while its load is under way, hence one request for two pushes.
    draw('2')
    expect(requests('Trend')).toHaveLength(1)
    await last('Trend').answer(trend(SSC, drawn(3, null, null), drawn(2), drawn(1)))
    expect(serials()).toEqual(['1', '2', '3'])
    // Compares identity, not content: an unchanged record has to remain the same object across
    // loads.
    expect(panel.issueRecords.value[0]).toBe(known)
    expect(panel.issueRecords.value[1]?.IsNotOpen).toBe(false)
  })

  it('is asked for again when its load failed', async () => {
    const { draw, panel } = await openLoaded()
    draw('2')
    await last('Trend').answer({}, 502)
    expect(panel.isLoaded.value).toBe(true)
    // Accepted a second time because the end of a load, failed or not, forgets the serial it was
    // for.
    draw('2')
    expect(requests('Trend')).toHaveLength(2)
  })

  it('that came while the panel was hidden is fetched when it is shown again', async () => {
    const { draw, isShown } = await openLoaded()
    isShown.value = false
    await nextTick()
    isShown.value = true
    await nextTick()
    // Coming into view alone is no reason to load; something must have been missed.
    expect(asked).toEqual([])

    isShown.value = false
    await nextTick()
    // While hidden, a push only marks the draws as behind, and the next activation does the
    // loading.
    draw('2')
    expect(asked).toEqual([])
    isShown.value = true
    await nextTick()
    expect(requests('Trend')).toHaveLength(1)
  })

  it('that came while the game was opening is not left out', async () => {
    const { draw, serials } = openPanel()
    draw('2')
    await last('Trend').answer(trend(SSC, drawn(1)))
    // This is a second request, sent by the end of the first load because the push had marked the
    // draws as behind.
    await last('Trend').answer(trend(SSC, drawn(2), drawn(1)))
    expect(serials()).toEqual(['1', '2'])
  })

  it('that came while the hub was away is fetched when it is back', async () => {
    const { hub } = await openLoaded()
    // Sends a request for the statistic too, so only those for the trend are counted.
    hub?.reconnected?.()
    expect(requests('Trend')).toHaveLength(1)
  })
})

it('fills in the misses of the newest issue only while it has none', async () => {
  const { hub, panel } = openPanel()
  const push = (miss: number, GameId = SSC) =>
    hub?.on?.UpdateStatistic?.({ GameId, Misses: { Position: [miss] } })
  // Two issues are loaded, oldest first, so index 1 is the newest.
  const newest = () => panel.issueRecords.value[1]?.MissJson
  await last('Trend').answer(trend(SSC, drawn(2, '1,2,3,4,5', null), drawn(1)))
  push(9, PK10)
  expect(newest()).toBeUndefined()
  push(5)
  // The record keeps 5 because it is filled by now, whereas the statistic takes every push for the
  // game.
  push(6)
  expect(newest()).toEqual({ Position: [5] })
  expect(panel.lastIssueStatistic.value?.Misses).toEqual({ Position: [6] })

  // counted while its draw was on the way, and before the answer to an older question
  const older = last('IssueInfo')
  hub?.on?.ReceiveWinningNumber?.({ LotteryID: SSC, SerialNumber: '3' })
  // Issue 3 is not in the records yet, so the push is kept and applied once the trend reply has
  // brought it.
  push(7)
  await last('Trend').answer(trend(SSC, drawn(3, '1,2,3,4,5', null), drawn(2)))
  // The push has made this question outdated, so its 6 must not replace the 7.
  await older.answer({ Misses: { Position: [6] } })
  expect(newest()).toEqual({ Position: [7] })
  expect(panel.lastIssueStatistic.value?.Misses).toEqual({ Position: [7] })
})

it.each(['{"Position":', 'null', '{"Position":null}'])(
  'counts misses that read %s as none',
  async (misses) => {
    const { panel } = openPanel()
    await last('Trend').answer(trend(SSC, drawn(2, '1,2,3,4,5', misses), drawn(1)))
    // Issue 1 comes first and has the readable `{}`, which stays an empty object; only the
    // unreadable misses of issue 2 become undefined.
    expect(panel.issueRecords.value.map(({ MissJson }) => MissJson)).toEqual([{}, undefined])
  },
)

it('drops the formula numbers of the last game, also when the next one has none', async () => {
  const { game, panel } = openPanel()
  await last('Trend').answer(trend(SSC, drawn(1)))
  await last('FormulaNumber').answer([{ SerialNumber: '2' }])
  expect(panel.formulaRows.value).toHaveLength(1)

  game.value = PK10
  await nextTick()
  // Empty as soon as the game changes, before any reply for the new one.
  expect(panel.formulaRows.value).toEqual([])
  await last('Trend').answer(trend(PK10, drawn(1)))
  await last('FormulaNumber').answer(null)
  expect(panel.formulaRows.value).toEqual([])

  asked = []
  game.value = K3
  await nextTick()
  await last('Trend').answer(trend(K3, drawn(1)))
  // This family has no formula analysis, so not even a request is sent.
  expect(requests('FormulaNumber')).toEqual([])
})
