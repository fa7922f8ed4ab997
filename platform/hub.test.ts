// @vitest-environment node
import { HttpTransportType, HubConnectionBuilder, LogLevel } from '@microsoft/signalr'
import { expect, it, vi } from 'vitest'
import { servePlatform } from './testing'

/**
 * One server serves both runs of the test below, so each run has to close its own connections.
 */
const platform = servePlatform()

/**
 * Without a user name the token is empty, so the hub sees a visitor. WebSockets skip negotiation
 * and go straight to the upgrade, while long polling needs it for its connection id.
 */
async function connect(transport: HttpTransportType, userName?: string) {
  const token = userName ? (await platform.control.signIn(userName)).Token.access_token : ''
  const connection = new HubConnectionBuilder()
    .withUrl(`${platform.origin}/Hub`, {
      transport,
      skipNegotiation: transport === HttpTransportType.WebSockets,
      accessTokenFactory: () => token,
    })
    .configureLogging(LogLevel.None)
    .build()
  const pushes: unknown[] = []
  connection.on('ReceiveWinningNumber', (payload) => pushes.push(payload))
  await connection.start()
  return { connection, pushes }
}

it.each([
  ['WebSockets', HttpTransportType.WebSockets],
  ['long polling', HttpTransportType.LongPolling],
])('serves calls, groups and players over %s', async (_, transport) => {
  const { control } = platform
  const player = await connect(transport, 'playerone')
  const visitor = await connect(transport)

  await player.connection.invoke('Join', 12, 0)
  await visitor.connection.invoke('MultiJoin', [11, 12], null)
  // Takes the visitor out of game 12 again, so the push to that group must not reach him.
  await visitor.connection.invoke('MultiJoin', null, [12])
  // The hub's error text names the unknown method, and the match looks for that name.
  await expect(player.connection.invoke('NoSuchMethod')).rejects.toThrow('NoSuchMethod')

  await control.push('ReceiveWinningNumber', 'of game 12', { group: 'game 12' })
  await control.push('ReceiveWinningNumber', 'for playerone', { userName: 'playerone' })
  await control.push('ReceiveWinningNumber', 'for all')
  // Pushes reach the clients some time after they are sent, so the lists are checked until they
  // are complete.
  await vi.waitFor(() => {
    expect(player.pushes).toEqual(['of game 12', 'for playerone', 'for all'])
    expect(visitor.pushes).toEqual(['for all'])
  })

  // The listener is set before the drop, or the close could pass unnoticed.
  const closed = new Promise((resolve) => player.connection.onclose(resolve))
  await control.dropHub()
  await closed
  await player.connection.start()
  await player.connection.stop()
  await visitor.connection.stop()
})
