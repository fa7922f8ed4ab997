/*
 * Lets the first page load, gets the settings and lines from the session or the platform, and
 * tests the lines once. A timer that renews itself then repeats the test at the set interval.
 * Settings and lines live in the store, where hub messages update them, and each round reads them
 * from there again.
 */
import { onMounted, onScopeDispose } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { usePageHub } from '@/core/hub'
import { getApiProxy, setApiProxy } from '@/core/server/line'
import { postForm } from '@/core/server/request'
import { store } from '@/core/store'
import type { SpeedTestConfig, SpeedTestLine } from '@/core/store/userinfo'
import { wait } from '@/core/timing/wait'
import { tellFailure } from '@/ui/forms/tellFailure'
import { type SpeedTestSetup, useSpeedTest } from './speedTest'

const { session, keys } = AppStorage

const MINUTE = 60_000
const SWITCH_CHECK = 1000
/**
 * Compared with a figure, which is a fifth of the response time, so it stands for about 2.5
 * seconds.
 */
const FAST_ENOUGH = 501
/** Milliseconds for the first page to load, which would distort the measurement. */
const REST = 3000

async function loadSetup(): Promise<SpeedTestSetup> {
  const wenSiteURLSetting = session.get<SpeedTestConfig>(keys.SPEED_TEST_CONFIG)
  const WebSiteUrlList = session.get<SpeedTestLine[]>(keys.SPEED_TEST_URL_LIST)
  // Both parts are needed; if one is missing or the list is empty, the platform is asked.
  if (wenSiteURLSetting && WebSiteUrlList?.length) return { wenSiteURLSetting, WebSiteUrlList }
  return postForm<SpeedTestSetup>('/api/SpeedTest/Init/', {}, { timeout: 5000 })
}

/** Tests the lines in the background and switches to a faster one if the platform allows it. */
export function useAutoSpeedTest() {
  const { WebSiteUrlList, testUrl, testNewList } = useSpeedTest()
  let timer: ReturnType<typeof setTimeout> | undefined

  const config = () => store.state.userinfo.speedTestConfig

  function switchLine() {
    const [best] = WebSiteUrlList.value
    // Loaded lines sort first, so if the top one hasn't loaded, none has yet.
    if (!best?.loadSuccess || !config().EnableSwitchURL) return
    const isFast = best.speed_ms !== undefined && best.speed_ms < FAST_ENOUGH
    if (isFast && best.WebSiteUrl !== getApiProxy()) setApiProxy(best.WebSiteUrl)
  }

  /** Repeats itself while there is an interval and a login. */
  function autoSpeedTesting() {
    const minutes = config().IntervalInMinute
    // Written as a negation so that a missing interval, which compares as false, stops here too.
    if (!(minutes > 0) || !store.state.userinfo.isLogin) return
    clearTimeout(timer)
    timer = setTimeout(() => {
      testUrl(config().URLList)
      // The test isn't awaited: the switch is decided after one second among the lines that have
      // answered by then.
      setTimeout(switchLine, SWITCH_CHECK)
      // Checks interval and login again, so the chain ends here after a logout or once the
      // interval is 0.
      autoSpeedTesting()
    }, minutes * MINUTE)
  }

  onMounted(async () => {
    await wait(REST)
    try {
      const { wenSiteURLSetting, WebSiteUrlList: list } = await loadSetup()
      if (wenSiteURLSetting && list) {
        store.dispatch('SPEED_TEST_CONFIG', wenSiteURLSetting)
        store.dispatch('SPEED_TEST_URL_LIST', list)
      }
      if (list) testNewList(list)
    } catch (error) {
      tellFailure(error, `网路连线错误，请稍后再试，谢谢!(${getApiProxy() ?? ''})`)
    }
    // Also reached when the setup failed; the interval already in the store then decides.
    autoSpeedTesting()
  })

  usePageHub({
    on: {
      WebSiteURLConfig(pushed) {
        if (!pushed) return
        // Must be read before the dispatch. At 0 the chain has stopped and needs a new start,
        // while a running chain picks up the new interval in its next round.
        const isIdle = config().IntervalInMinute === 0
        store.dispatch('SPEED_TEST_CONFIG', pushed)
        if (isIdle) autoSpeedTesting()
      },
      WebSiteURLList(pushed) {
        if (pushed) store.dispatch('SPEED_TEST_URL_LIST', pushed)
      },
    },
  })

  onScopeDispose(() => clearTimeout(timer))
}
