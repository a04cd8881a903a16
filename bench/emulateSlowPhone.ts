import type { Page } from 'playwright-core'

/** Duration of `runReferenceWork` on the cheap phone whose speed is emulated. */
const PHONE_MS = 120

/** Time limit for each step. Without one, some failed measurements would never end. */
const TIMEOUT_MS = 45_000

/**
 * Does typical work of a starting app: compiles functions, and creates objects and strings. Returns the
 * median duration in milliseconds.
 */
function runReferenceWork() {
  const rounds = Array.from({ length: 7 }, () => {
    const begun = performance.now()
    for (let script = 0; script < 60; script++) {
      const parts = Array.from(
        { length: 40 },
        (_, n) =>
          `function f${n}(a) { const o = { x: a, y: [a, "${Math.random()}"], z: { a } }; return Object.keys(o).map(k => String(o[k])).join("") + a }`,
      )
      const calls = parts.map((_, n) => `f${n}`).join()
      new Function(`${parts.join('\n')}; let s = ''; for (const f of [${calls}]) s += f(s.length)`)()
    }
    return performance.now() - begun
  })
  return rounds.sort((a, b) => a - b)[3] ?? NaN
}

/**
 * Rejects if `work` takes longer than `TIMEOUT_MS`, because some browser commands never end by themselves.
 * `what` names the work in the error message.
 */
export async function withTimeout<T>(what: string, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new Error(`${what} took longer than ${TIMEOUT_MS / 1000} s.`)), TIMEOUT_MS)
  })
  try {
    return await Promise.race([work, late])
  } finally {
    clearTimeout(timer)
  }
}

/**
 * Slows a page down to the speed of a cheap phone, so that the results don't depend on the speed of this
 * machine. The page must still be empty.
 */
export async function emulateSlowPhone(page: Page) {
  page.context().setDefaultTimeout(TIMEOUT_MS)
  const devtools = await page.context().newCDPSession(page)
  const rate = Math.max(1, PHONE_MS / (await page.evaluate(runReferenceWork)))
  // Frees the memory that `runReferenceWork` has used.
  await devtools.send('HeapProfiler.collectGarbage')
  const setRate = (to: number) => devtools.send('Emulation.setCPUThrottlingRate', { rate: to })
  await setRate(rate)
  return {
    page,
    devtools,
    /** Runs the measurement's own work without slowing it down. The app's work must not run in here. */
    async atFullSpeed<T>(work: () => Promise<T>) {
      await setRate(1)
      const result = await work()
      await setRate(rate)
      return result
    },
  }
}

export type SlowPhone = Awaited<ReturnType<typeof emulateSlowPhone>>
