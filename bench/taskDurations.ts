import type { Page } from 'playwright-core'

interface TraceEvent {
  pid: number
  tid: number
  ph: string
  name: string
  ts: number
  dur?: number
  /** Processor time that the task used, in microseconds. `ts` and `dur` are in microseconds, too. */
  tdur?: number
  args?: { name?: string }
}

/**
 * Returns how much processor time each task on the page's main thread used while `act` ran, in milliseconds.
 * While a task runs, the page can't react or draw. Time that the machine spent on other programs isn't
 * counted.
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
        // Skips events that happened within a longer task, because that task's time includes theirs.
        if (ts < end) return false
        end = ts + dur
        return true
      })
      .map(({ tdur = 0 }) => tdur / 1000)
  })
  // The browser's other pages are empty, so the busiest thread belongs to `page`.
  return pieces.reduce((most, one) => (sum(one) > sum(most) ? one : most), [])
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
