import { expect, test, vi } from 'vitest'

const ADDRESS = 'http://localhost/main.html?bind=SECRET#/WeChatLogin?code=SECRET'

test('reports contain neither the token nor the codes in an address', async () => {
  const reports: string[] = []
  vi.stubEnv('VITE_INSTRUMENTATION_KEY', '00000000-0000-0000-0000-000000000000')
  vi.stubGlobal('XMLHttpRequest', undefined)
  vi.stubGlobal('fetch', async (target: RequestInfo, sent?: RequestInit) => {
    const request = new Request(target, sent)
    if (request.url.endsWith('/track')) reports.push(await request.text())
    return new Response('')
  })
  navigator.sendBeacon = (target, body) => Boolean(fetch(target, { method: 'POST', body }))
  localStorage.setItem('APP_NAME', 'Shell')
  localStorage.setItem('DEVICE_UUID', 'phone')
  window.location.href = ADDRESS

  const { startTelemetry, trackEvent, trackPageView } = await import('./telemetry')
  startTelemetry()
  trackPageView('the page')
  trackEvent('the event', { urls: [ADDRESS] })
  await vi.dynamicImportSettled()
  const headers = { Authorization: 'Bearer SECRET' }
  await fetch('http://localhost/api/call?code=SECRET', { method: 'POST', headers, body: 'SECRET' })
  await fetch('http://localhost/api/AccountCenter/CheckPassword/SECRET%2F%3F', { method: 'POST' })
  window.onerror?.('the mistake', ADDRESS, 1, 1)

  await vi.waitFor(() => {
    window.dispatchEvent(new Event('pagehide'))
    const sent = reports.join()
    for (const item of ['the page', 'the event', '/api/call', '/CheckPassword/', 'the mistake'])
      expect(sent).toContain(item)
  })
  expect(reports.join()).not.toContain('SECRET')
  expect(reports.join()).toContain('"deviceUUID":"phone"')
  expect(reports.join()).toContain('"ai.operation.name":"Shell"')
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})
