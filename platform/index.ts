import { fileURLToPath } from 'node:url'
import {
  defaultAllowedOrigins,
  type Plugin,
  type PreviewServer,
  runnerImport,
  type ViteDevServer,
} from 'vite'

/** The client's tables may import styles, which a server can't use. */
const noStyles: Plugin = {
  name: 'no-styles',
  enforce: 'pre',
  resolveId: (source) => (source.endsWith('.css') ? '\0no-styles' : undefined),
  load: (id) => (id === '\0no-styles' ? '' : undefined),
}

/**
 * Puts the stand-in for the platform's server into Vite's development and preview servers. The same server
 * under its two names, localhost and 127.0.0.1, is two lines to the client.
 */
export function platform(): Plugin {
  async function mount({ config, httpServer, middlewares }: ViteDevServer | PreviewServer) {
    const { module } = await runnerImport<typeof import('./server')>(
      fileURLToPath(new URL('./server.ts', import.meta.url)),
      { resolve: { alias: config.resolve.alias }, plugins: [noStyles] },
    )
    const server = module.createPlatform()
    middlewares.use(server.handle)
    httpServer?.on('upgrade', server.upgrade)
    httpServer?.on('close', server.stop)
  }

  return {
    name: 'platform',
    apply: () => !process.env.VITEST,
    config: ({ server }) => ({
      server: {
        host: server?.host ?? '127.0.0.1',
        cors: { origin: defaultAllowedOrigins, credentials: true },
      },
    }),
    configureServer: mount,
    configurePreviewServer: mount,
  }
}
