import type { Page } from 'playwright-core'

interface TraceEvent {
  pid: number
  tid: number
  ph: string
  name: string
  ts: number
  dur?: number
  /** Processor time, in microseconds as all others. */
  tdur?: number
  args?: { name?: string }
}

/**
 * The milliseconds of processor time that each piece of the page's work takes while something is done with it. A page
 * answers nothing and draws nothing before such a piece has ended. When the machine is busy with something else does
 * not count.
 */
export async function workOf(page: Page, act: () => Promise<unknown>): Promise<number[]> {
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
        /** Anything else is part of the piece before. */
        if (ts < end) return false
        end = ts + dur
        return true
      })
      .map(({ tdur = 0 }) => tdur / 1000)
  })
  /** Other pages of the browser stand empty. */
  return pieces.reduce((most, one) => (sum(one) > sum(most) ? one : most), [])
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
