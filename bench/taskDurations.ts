import type { Page } from 'playwright-core'

interface TraceEvent {
  pid: number
  tid: number
  ph: string
  name: string
  ts: number
  dur?: number
  /** Processor time in microseconds, like the other times. */
  tdur?: number
  args?: { name?: string }
}

/**
 * Returns the processor time of each task on the page's main thread while `act` runs, in milliseconds. The
 * page can't react or draw during a task. Time in which the machine does other work isn't included.
 */
export async function taskDurations(page: Page, act: () => Promise<unknown>): Promise<number[]> {
  const browser = page.context().browser()
  if (!browser) throw new Error('The page belongs to no browser.')
  await browser.startTracing(page, { categories: ['toplevel'] })
  await act()
  const trace = await browser.stopTracing()
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(trace.toString())
  const mains = traceEvents.filter(
    ({ name, args }) => name === 'thread_name' && args?.name === 'CrRendererMain',
  )
  const pieces = mains.map(({ pid, tid }) => {
    let end = 0
    return traceEvents
      .filter(event => event.pid === pid && event.tid === tid && event.ph === 'X')
      .sort((a, b) => a.ts - b.ts || (b.dur ?? 0) - (a.dur ?? 0))
      .filter(({ ts, dur = 0 }) => {
        /** Events within a task are part of it. */
        if (ts < end) return false
        end = ts + dur
        return true
      })
      .map(({ tdur = 0 }) => tdur / 1000)
  })
  /** The other pages of the browser are empty, so the busiest thread is that of `page`. */
  return pieces.reduce((most, one) => (sum(one) > sum(most) ? one : most), [])
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
