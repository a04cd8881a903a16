import type { Page } from 'playwright-core'

/** What `exercise` takes on the phone that all figures speak of: one of the cheaper ones. */
const PHONE_MS = 120

/** As long as anything may take; a measurement that waits longer never ends. */
const PATIENCE_MS = 45_000

/** Does what an app does while it starts, and gives the milliseconds: new functions, small objects, short texts. */
function exercise() {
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

/** Fails with a word on what never came, where a browser would be asked in vain for ever. */
export async function inTime<T>(what: string, work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new Error(`${what} did not end in ${PATIENCE_MS / 1000} s.`)), PATIENCE_MS)
  })
  try {
    return await Promise.race([work, late])
  } finally {
    clearTimeout(timer)
  }
}

/**
 * Slows an empty page down to the speed of one and the same phone, so that figures do not depend on the machine or on
 * what else it does.
 */
export async function slowPhone(page: Page) {
  page.context().setDefaultTimeout(PATIENCE_MS)
  const devtools = await page.context().newCDPSession(page)
  const rate = Math.max(1, PHONE_MS / (await page.evaluate(exercise)))
  /** What the exercise leaves behind is not the app's. */
  await devtools.send('HeapProfiler.collectGarbage')
  const setRate = (to: number) => devtools.send('Emulation.setCPUThrottlingRate', { rate: to })
  await setRate(rate)
  return {
    page,
    devtools,
    /** For what belongs to the measurement and not to the app. */
    async atFullSpeed<T>(work: () => Promise<T>) {
      await setRate(1)
      const result = await work()
      await setRate(rate)
      return result
    },
  }
}

export type SlowPhone = Awaited<ReturnType<typeof slowPhone>>
