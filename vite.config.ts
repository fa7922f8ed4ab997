import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { platform } from './platform/index.ts'

export default defineConfig({
  plugins: [vue(), platform()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: { environment: 'happy-dom', include: ['{src,platform}/**/*.test.ts'] },
})
