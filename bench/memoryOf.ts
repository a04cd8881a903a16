import type { CDPSession } from 'playwright-core'

/** What the scripts of a page hold, in megabytes. */
export async function memoryOf(devtools: CDPSession) {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize / 1_048_576
}
