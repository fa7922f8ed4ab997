/*
 * Drives the version check with a scripted phone shell and a queue of HTTP replies, then looks at
 * the visible state, the alerts and the stored line. Tests go through `runGate`, which installs
 * the shell and the replies, loads a fresh gate and starts the check with three answered lines.
 * Each request takes the next reply, so their order decides which line gets which answer.
 */
import { beforeEach, expect, type Mock, test, vi } from 'vitest'
import type { NativeShell } from '@/core/device/nativeShell'
import { rawStorage } from '@/core/device/storage'

const version = (versionId: string) => ({ versionId, buildId: `build-${versionId}` })

/** A fake phone shell. */
function scriptedShell(liveUpdate: Partial<NativeShell['liveUpdate']> = {}) {
  // By default the shell's calls succeed and there is no update. A test passes just the
  // `liveUpdate` methods that should behave differently.
  return {
    isNative: true,
    alert: vi.fn(async () => {}),
    exit: vi.fn(),
    lookUpHost: async () => '10.0.0.1',
    liveUpdate: {
      configure: vi.fn(async () => {}),
      currentVersion: async () => version('1'),
      check: async () => ({ available: false, build: 0 }),
      download: async () => version('1'),
      reload: vi.fn(async () => {}),
      ...liveUpdate,
    },
  } as unknown as NativeShell
}

const reply = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status })
const lines = ['https://a.test', 'https://b.test', 'https://c.test']

let noUpdateNeeded: Mock<() => void>

async function runGate(shell: NativeShell, answers: Response[], appVersion = '1.2.0') {
  // The gate keeps its visible state and the current bundle at module level. Without the reset,
  // the import below would return the module with what the previous test left in it.
  vi.resetModules()
  window.nativeShell = shell
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => answers.shift()),
  )
  const gate = await import('./versionGate')
  // The check takes lines off the array as it asks them, so it gets a copy and `lines` stays whole
  // for the next test.
  await gate.checkAppInfo({ answeredLines: [...lines], appVersion, liveUpdateOff: false })
  return gate
}

beforeEach(() => {
  localStorage.clear()
  // The alert for a lost connection ends with the last five characters, "A1B2C".
  rawStorage.set('DEVICE_UUID', '000-A1B2C')
  noUpdateNeeded = vi.fn()
  window.addEventListener('CodePushNoNeedToUpdate', noUpdateNeeded)
  // Vitest runs the returned function as the cleanup after each test.
  return () => {
    window.removeEventListener('CodePushNoNeedToUpdate', noUpdateNeeded)
    vi.unstubAllGlobals()
    delete window.nativeShell
  }
})

test('lines that fail are passed over; the one that answers serves the live update', async () => {
  const shell = scriptedShell()
  // One reply per line: an error status, a body of null, and a usable answer. That makes the third
  // line the one that is stored and passed to the live update.
  const answers = [
    reply('', 500),
    reply(null),
    reply({ CordovaAppVersion: '1.2.0', CodePushCheckEnable: true }),
  ]
  const { versionBlock } = await runGate(shell, answers)
  expect(rawStorage.get('API_PROXY')).toBe('https://c.test')
  expect(shell.liveUpdate.configure).toBeCalledWith('https://c.test')
  expect(versionBlock).toMatchObject({
    version: 'app版本:v1.2.0 页面版本:build-1',
    chcpmsg: '已为最新版本',
    showsLines: true,
  })
  expect(noUpdateNeeded).toBeCalledTimes(1)
})

test('another required app version ends the app', async () => {
  const shell = scriptedShell()
  // The versions are compared as strings and any difference ends the app, so an older required
  // version would do the same as 1.3.0 does here against 1.2.0.
  const { versionBlock } = await runGate(shell, [
    reply({ CordovaAppVersion: '1.3.0', CodePushCheckEnable: true }),
  ])
  expect(shell.alert).toBeCalledWith('请立即更新', 'APP已有新版本，请卸载并重新安装新版本!', '确认')
  expect(shell.exit).toBeCalled()
  expect(versionBlock.showsLines).toBe(false)
})

test('when no line answers the app ends with the status and the device', async () => {
  const shell = scriptedShell()
  // After the third failure no line is left, and the gate waits two real seconds for a late one
  // before it gives up. The status starts empty for each line, so the message shows the 502 of the
  // last one.
  await runGate(shell, [reply(null), reply(null), reply('', 502)])
  expect(shell.alert).toBeCalledWith('请检查网路状态', '网路连线错误，请稍后再试，谢谢!(502-A1B2C)', '确认')
})

test('maintenance has a page of its own, and the app stays', async () => {
  const shell = scriptedShell()
  const replace = vi.spyOn(window.location, 'replace').mockImplementation(() => {})
  // The run isn't awaited; the next line polls until the redirect has been requested.
  runGate(shell, [reply({ OfflineEndTime: '06:00' }, 503)])
  await vi.waitFor(() => expect(replace).toBeCalledWith('hop.html#/Offline?EndTime=06%3A00'))
  expect(shell.alert).not.toBeCalled()
  replace.mockRestore()
})

test('an update must be taken before the lines show, and a failed download can be tried again', async () => {
  // Three downloads in turn: one is rejected, one reports version 2 and one reports version 1. The
  // running bundle is version 1, so the second counts as a failure as well, and only the third
  // leads to the reload.
  const download = vi
    .fn<NativeShell['liveUpdate']['download']>()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(version('2'))
    .mockImplementationOnce(async (progress) => {
      progress(40)
      return version('1')
    })
  const shell = scriptedShell({ download, check: async () => ({ available: true, build: 9 }) })
  const gate = await runGate(shell, [reply({ CodePushCheckEnable: true })])
  const { versionBlock, syncBundleUpdate } = gate
  expect(versionBlock).toMatchObject({
    chcpmsg: '检查到新版本，建议更新',
    canFetchUpdate: true,
    showsLines: false,
  })

  // Both kinds of failure offer the update again, so the same call can be repeated without another
  // check.
  for (let failure = 0; failure < 2; failure++) {
    await syncBundleUpdate()
    expect(versionBlock).toMatchObject({ chcpmsg: '更新版本失敗', canFetchUpdate: true })
    expect(shell.liveUpdate.reload).not.toBeCalled()
  }
  await syncBundleUpdate()
  expect(shell.liveUpdate.reload).toBeCalled()
})

test('a failed check can be repeated', async () => {
  // The first result is used up by the check inside `runGate`, the other two by the explicit calls
  // below. No result and a thrown error must both leave the check repeatable.
  const check = vi
    .fn<NativeShell['liveUpdate']['check']>()
    .mockResolvedValueOnce(undefined)
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ available: true, build: 8251554 })
  const gate = await runGate(scriptedShell({ check }), [reply({ CodePushCheckEnable: true })])
  expect(gate.versionBlock).toMatchObject({ chcpmsg: '检查更新失败', canCheckUpdate: true })
  await gate.checkBundleUpdate()
  expect(gate.versionBlock.canCheckUpdate).toBe(true)
  await gate.checkBundleUpdate()
  // The shell reports this build as available, yet no update is offered: the gate treats the
  // withdrawn build from the settings like having the latest version and shows the lines.
  expect(gate.versionBlock).toMatchObject({
    chcpmsg: '已为最新版本',
    canCheckUpdate: false,
    showsLines: true,
  })
})
