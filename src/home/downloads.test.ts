/*
 * Checks which link downloadAddresses gives for the server's entries. The line is set before each
 * test, and the user info that a test opens is closed after it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { setApiProxy } from '@/core/server/line'
import { openUserInfo } from '@/testing/userInfo'
import { downloadAddresses } from './downloads'

let close = () => {}
beforeEach(() => setApiProxy('https://line.test'))
afterEach(() => close())

// The folder is the merchant code in lower case while the file keeps its own, so Ab12 gives
// /d/ab12/Ab12.apk.
test.each([
  [
    'a whole address before a file',
    { AndroidAPPUrl: 'https://x.test/a.apk', AndroidAPPFile: 'b.apk' },
    'https://x.test/a.apk',
  ],
  [
    'a file in the folder of the operator',
    { AndroidAPPFile: 'Ab12.apk' },
    'https://line.test/d/ab12/Ab12.apk',
  ],
  ['no address where there is none', { AndroidAPPUrl: '' }, undefined],
  ['no address that would run', { AndroidAPPUrl: 'javascript:alert(1)' }, undefined],
])('a program has %s', (_, config, address) => {
  close = openUserInfo({ merchantCode: 'Ab12' })
  expect(downloadAddresses(config).androidUrl).toBe(address)
})

test('a file has no address before the operator is known', () => {
  close = openUserInfo()
  expect(downloadAddresses({ AFKPcFile: 'auto.zip' }).AFKPcUrl).toBeUndefined()
})

// A path is put behind the address of the line. The second entry gives nothing because it contains
// .plist.
test.each([
  ['/IOSDownload', 'https://line.test/IOSDownload'],
  ['itms-services://?url=https://x.test/app.plist', undefined],
])('the app for iOS at %s is offered at %s', (IOSPlistPath, address) => {
  close = openUserInfo()
  expect(downloadAddresses({ IOSPlistPath }).iosUrl).toBe(address)
})
