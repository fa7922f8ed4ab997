/*
 * Times how long each line takes to deliver an image and keeps a reactive list of the results,
 * fastest first. `testUrl` replaces the list, can open the connections with a decoy round, and
 * then times all lines in parallel; each result goes into its own row, and the computed list sorts
 * itself again. The shared pass number tells results of a replaced test from current ones.
 */
import { computed, ref } from 'vue'
import { rawStorage } from '@/core/device/storage'
import { isOrigin } from '@/core/server/address'
import { trackEvent } from '@/core/server/telemetry'
import type { SpeedTestConfig, SpeedTestLine } from '@/core/store/userinfo'
import { wait } from '@/core/timing/wait'

/** The reply of `/api/SpeedTest/Init/`. */
export interface SpeedTestSetup {
  wenSiteURLSetting?: SpeedTestConfig
  WebSiteUrlList?: SpeedTestLine[] | null
}

export interface TestedLine extends SpeedTestLine {
  /**
   * False for a failed line and also for one still under test; `testDone` tells the two apart.
   */
  loadSuccess: boolean
  testDone: boolean
  /** A fifth of the response time in milliseconds; -1 after a failure. */
  speed_ms?: number
  speed_str: string
  speed_class: string
}

const LevelList = [
  { speed: 50, class: 'fast', text: '极速' },
  { speed: 100, class: 'soso', text: '顺畅' },
  { speed: 500, class: 'slow', text: '拥挤' },
] as const

const TIME_LIMIT = 5000
const DECOY_LIMIT = 2000

export function linkLevel(figure: number) {
  // The limits are inclusive, so 50 is fast and 51 is not. An answer after 4000 ms has the figure
  // 800, beyond every limit, and falls back to the last level.
  return LevelList.find(({ speed }) => figure <= speed) ?? LevelList[2]
}

/** Whether a line delivers its test image. */
export function loadTestImage(line: string, name = 'speedTest', limit?: number) {
  return new Promise<boolean>((resolve) => {
    const image = new Image()
    // Without a limit there is no timer, and the promise waits for the image's own load or error
    // event.
    const timer = limit && setTimeout(() => end(false), limit)
    function end(loaded: boolean) {
      clearTimeout(timer)
      // Once the outcome is settled, a late event must not call `end` again.
      image.onload = image.onerror = null
      // Makes the browser drop a request that is still running when the limit is reached.
      if (!loaded) image.removeAttribute('src')
      resolve(loaded)
    }
    image.onload = () => end(true)
    image.onerror = () => end(false)
    // The random query keeps a cached copy from answering in place of the line.
    image.src = `${line}/images/${name}.jpg?${Math.random()}`
  })
}

/** The lines stored at an earlier start. */
export const storedLines = () =>
  rawStorage
    .get('SPEED_TEST_URL')
    .split(',')
    .map((WebSiteUrl, ID): SpeedTestLine => ({ ID, WebSiteUrl }))

function untested({ ID, WebSiteUrl, DisplayUrl }: SpeedTestLine): TestedLine {
  const state = { loadSuccess: false, testDone: false, speed_str: '载入', speed_class: '' }
  return { ID, WebSiteUrl, DisplayUrl, ...state }
}

function byFigure(a: TestedLine, b: TestedLine) {
  // Two loaded lines compare by figure, and a loaded line goes before one that isn't. Two lines
  // without an answer compare as 0 and keep their order, because the sort is stable.
  if (a.loadSuccess && b.loadSuccess) return (a.speed_ms ?? 0) - (b.speed_ms ?? 0)
  return Number(b.loadSuccess) - Number(a.loadSuccess)
}

const device = () => ({ device_uuid: rawStorage.get('DEVICE_UUID') })

/** Measures the platform's lines and sorts them by speed. */
export function useSpeedTest(lineLoaded: (origin: string) => void = () => {}) {
  const lines = ref<TestedLine[]>([])
  // Sorts a copy, since `sort` works in place and would change the source of this computed value.
  const WebSiteUrlList = computed(() => [...lines.value].sort(byFigure))
  let pass = 0
  let HasUploadSpeedtestResult = false

  function SendSpeedtestResult() {
    if (HasUploadSpeedtestResult) return
    HasUploadSpeedtestResult = true
    trackEvent(`预设线路测速 ${rawStorage.get('APP_NAME')}`, {
      result: WebSiteUrlList.value.map(({ WebSiteUrl, speed_ms }) => ({
        url: WebSiteUrl,
        duration: speed_ms,
      })),
      ...device(),
      app_version: rawStorage.get('APP_VERSION'),
      bundle_version: rawStorage.get('BUNDLE_VERSION'),
    })
  }

  async function time(line: TestedLine, mine: number) {
    const startTime = Date.now()
    const loaded = await loadTestImage(line.WebSiteUrl, 'speedTest', TIME_LIMIT)
    // A newer test has replaced the list, so this answer must reach neither the callback nor the
    // telemetry.
    if (mine !== pass) return
    line.testDone = true
    line.loadSuccess = loaded
    if (loaded) {
      // 1234 ms gives 246. The minimum of 1 keeps an answer within 5 ms from getting the figure 0.
      line.speed_ms = Math.max(1, Math.floor((Date.now() - startTime) / 5))
      const level = linkLevel(line.speed_ms)
      line.speed_str = level.text
      line.speed_class = level.class
      lineLoaded(line.WebSiteUrl)
    } else {
      line.speed_ms = -1
      line.speed_str = '失败'
    }
    // Runs after each answer, but holds only once the last line has loaded. If some lines load and
    // others fail, neither event is sent here, and the result goes out only when a caller uses
    // `SendSpeedtestResult`.
    if (lines.value.every(({ loadSuccess }) => loadSuccess)) SendSpeedtestResult()
    if (lines.value.every(({ testDone, loadSuccess }) => testDone && !loadSuccess)) {
      trackEvent('測速失敗', { urls: lines.value.map(({ WebSiteUrl }) => WebSiteUrl), ...device() })
    }
  }

  /** Requests images that don't exist, to open the connections before the measurement; takes two seconds at most. */
  function decoyRound() {
    const failures = lines.value.map(async ({ WebSiteUrl }) => {
      // Failing is the expected outcome and ends the wait for this line. If the image loads after
      // all, the added wait makes the round last its full two seconds.
      if (await loadTestImage(WebSiteUrl, 'speedTestfake', TIME_LIMIT)) await wait(DECOY_LIMIT)
    })
    return Promise.race([Promise.all(failures), wait(DECOY_LIMIT)])
  }

  /** Tests a list of lines and ignores the remaining answers of an earlier test. */
  async function testUrl(list: SpeedTestLine[], decoy = false) {
    const mine = ++pass
    HasUploadSpeedtestResult = false
    lines.value = list.filter(({ WebSiteUrl }) => isOrigin(WebSiteUrl)).map(untested)
    if (decoy) await decoyRound()
    // Another test may have begun during the decoy round. The rows are read back from
    // `lines.value` because only writes through the reactive objects make the sorted list follow.
    if (mine === pass) await Promise.all(lines.value.map((line) => time(line, mine)))
  }

  /** Tests new lines from the platform and stores them for the next start. */
  function testNewList(list: SpeedTestLine[]) {
    const origins = list.map(({ WebSiteUrl }) => WebSiteUrl).filter(isOrigin)
    // A list without a usable origin leaves the stored lines as they are, so the next start still
    // has something to test.
    if (origins.length) rawStorage.set('SPEED_TEST_URL', origins.join(','))
    return testUrl(list, true)
  }

  return { WebSiteUrlList, testUrl, testNewList, SendSpeedtestResult }
}
