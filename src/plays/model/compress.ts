// the package's minified files don't work as workers
import compressorUrl from 'lzma/src/lzma-c.js?url'

/** Texts from this length on are sent compressed. The keys are the levels of compression. */
export const compressFrom = { 4: 1500, 5: 15_000 }

const compressAction = 1
const giveUpAfter = 30_000

interface CompressorMessage {
  action: number
  result?: number[] | null
}

interface Run {
  text: string
  result: Promise<string | null>
  stop(): void
}

let underWay: Run | undefined

/**
 * Compresses a long number text in a worker, because it would freeze the page for a second. Resolves to null if it
 * fails, takes too long, or the web view allows no workers. Calls for the same text share one run, and a new text stops
 * the old run, as each can take seconds on a slow phone.
 */
export function compressNumberText(text: string, level: 4 | 5) {
  if (underWay?.text === text) return underWay.result
  underWay?.stop()
  const run = startRun(text, level)
  underWay = run
  run.result.finally(() => {
    if (underWay === run) underWay = undefined
  })
  return run.result
}

function startRun(text: string, level: 4 | 5): Run {
  let stop = () => {}
  const result = new Promise<string | null>((resolve) => {
    const worker = new Worker(compressorUrl)
    const finish = (bytes?: number[] | null) => {
      clearTimeout(timer)
      worker.terminate()
      resolve(bytes ? toBase64(bytes) : null)
    }
    const timer = setTimeout(finish, giveUpAfter)
    stop = finish
    worker.onerror = () => finish()
    worker.onmessage = ({ data }: MessageEvent<CompressorMessage>) => {
      if (data.action === compressAction) finish(data.result)
    }
    worker.postMessage({ action: compressAction, cbn: 1, data: text, mode: level })
  }).catch(() => null)
  return { text, result, stop }
}

function toBase64(bytes: readonly number[]) {
  let binary = ''
  for (const byte of bytes) binary += String.fromCharCode(byte & 0xff)
  return btoa(binary)
}
