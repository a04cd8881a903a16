import type { Page } from 'playwright-core'
import { withService } from './withService'
import { median, type Figure } from './figure'
import type { SlowPhone } from './emulateSlowPhone'
import { withPhone } from './withPhone'

const TURNS = 3

/** Users perceive any response within this time as immediate. */
const IMMEDIATE_MS = 200

const WORK = '/work/the-last-ferry-waits'

/**
 * The controls to tap on each visit, in order. Each key of `taps` is the name of the result, and each value
 * is the control's selector.
 */
const VISITS: { as?: string; path: string; taps: Record<string, string> }[] = [
  {
    path: '/',
    taps: {
      'Series on the home page': '[data-testid=home-series]',
      'Channels on the home page': '[data-testid=home-channels]',
      'All on the home page': '[data-testid=home-all]',
      'Collection in the tab bar': '[data-testid=tab-library]',
      'Home in the tab bar': '[data-testid=tab-index]',
      'coins in the header': '[data-testid=header-coins]',
    },
  },
  {
    path: WORK,
    taps: {
      'shorts of a series': '[data-testid=work-tab-shorts]',
      'community of a series': '[data-testid=work-tab-community]',
      'episodes of a series': '[data-testid=work-tab-episodes]',
      'watch a series': '[data-testid=work-play]',
      'open the comments of an episode': '[data-testid=comments-preview]:enabled',
    },
  },
  { as: 'viewer', path: WORK, taps: { 'save a series': '[aria-label="Save series"]' } },
  {
    as: 'viewer',
    path: WORK,
    taps: { 'watch a series': '[data-testid=work-play]', 'like an episode': '[data-testid=watch-like]' },
  },
  {
    as: 'viewer',
    path: '/coins',
    taps: {
      'coin activity': '[data-testid=coins-tab-history]',
      'top up': '[data-testid=coins-tab-charge]',
    },
  },
]

/** Records the time from each touch to the next frame that the browser draws. */
function watchTaps() {
  const answers: number[] = []
  Object.assign(window, { answers })
  const touches = { type: 'event', durationThreshold: 16 }
  new PerformanceObserver(list => {
    for (const { duration } of list.getEntries()) answers.push(duration)
  }).observe(touches)
}

async function tap(page: Page, target: string) {
  const control = page.locator(target).first()
  await control.waitFor()
  // Waits until the page has finished loading and rendering.
  await page.waitForTimeout(1500)
  await page.evaluate('answers.length = 0')
  await control.tap()
  await page.waitForTimeout(800)
  // The browser reports the duration of a touch only after it has drawn the next frame, so this waits for
  // that frame.
  await page.evaluate(() => new Promise(drawn => requestAnimationFrame(() => setTimeout(drawn, 200))))
  return page.evaluate<number>('Math.max(0, ...answers)')
}

const visit =
  ({ path, taps }: (typeof VISITS)[number]) =>
  async ({ page }: SlowPhone) => {
    await page.addInitScript(watchTaps)
    await page.goto(path)
    const answers: [string, number][] = []
    for (const [name, target] of Object.entries(taps)) answers.push([name, await tap(page, target)])
    return answers
  }

/** Measures how quickly the screen responds to the first tap on each main control. */
export const taps = () =>
  withService('web', async (origin): Promise<Figure[]> => {
    const found = new Map<string, number[]>()
    for (let turn = 0; turn < TURNS; turn++) {
      for (const { as, ...one } of VISITS) {
        for (const [name, ms] of await withPhone({ origin, as, start: 'fresh' }, visit(one))) {
          found.set(name, [...(found.get(name) ?? []), ms])
        }
      }
    }
    return [...found].map(([name, all]) => ({ name, value: median(all), unit: 'ms', limit: IMMEDIATE_MS }))
  })
