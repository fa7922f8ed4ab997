/*
 * Configures both the Vite build and the Vitest runs, which share the plugins and the `@` alias.
 * The build starts from four HTML pages, and the project's own plugins receive the documents,
 * routes and common pages they work on as paths.
 */
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { chunks } from './build/chunks.ts'
import { downloadSize } from './build/downloadSize.ts'
import { fileManifest } from './build/fileManifest.ts'
import { include } from './build/include.ts'
import { pageFiles } from './build/pageFiles.ts'
import { platform } from './platform/index.ts'

/**
 * Resolves against the folder of this config, not the working directory, so the command may be
 * started from elsewhere.
 */
const file = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/**
 * `main.html` and `src/app/routes.ts` are each named in several places below; moving one means
 * changing them all.
 */
export default defineConfig({
  // the phone shell serves the files from a folder of its own
  base: './',
  plugins: [
    vue(),
    include(),
    chunks({
      documents: ['index.html', 'main.html'],
      routes: 'src/app/routes.ts',
      commonPages: [
        'src/login/LoginPage.vue',
        'src/home/HomePage.vue',
        'src/lottery/lobby/DrawLobby.vue',
        'src/betting/BetPage.vue',
        'src/agent/players/PlayerPage.vue',
      ],
    }),
    pageFiles({ document: 'main.html', routes: 'src/app/routes.ts', script: 'src/app/pageFiles.html' }),
    fileManifest('files.json'),
    downloadSize('the login page', /LoginPage|signalr/),
    platform(),
  ],
  // all components are written with `setup`, which takes less of Vue
  define: { __VUE_OPTIONS_API__: false },
  resolve: { alias: { '@': file('./src') } },
  build: {
    target: ['chrome66', 'safari12'],
    rolldownOptions: {
      input: ['index.html', 'main.html', 'hop.html', 'speedtest.html'].map((page) => file(page)),
    },
  },
  test: {
    testTimeout: 120_000,
    environment: 'happy-dom',
    setupFiles: 'src/testing/financialDay.ts',
    include: ['{src,platform,build}/**/*.test.ts'],
  },
})
