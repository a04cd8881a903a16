import type { CDPSession, Page, Route } from 'playwright-core'
import { createService } from '../service/createService'
import { builtApp } from '../service/http/webApp'
import type { Catalog } from '../src/contract/catalog'
import { openBrowser } from '../tests/web/openBrowser'
import type { Figure } from './figure'

/** As many series as the home screen asks for, so that its shelves are as long as they get. */
const WORKS = 60
const PASSES = 6

async function fillCatalog(route: Route) {
  const answer = await route.fetch()
  const body: { data: Catalog } = await answer.json()
  const { works } = body.data
  const more = Array.from({ length: WORKS }, (_, index) => {
    const work = works[index % works.length] as Catalog['works'][number]
    return index < works.length ? work : { ...work, id: `${work.id} ${index}` }
  })
  await route.fulfill({ response: answer, json: { ...body, data: { ...body.data, works: more } } })
}

/** Moves the page as a thumb does, down to its end or back up, and gives the longest gap between two frames. */
const scrollThrough = (page: Page, down: boolean) =>
  page.evaluate(async toEnd => {
    const [scroller] = [...document.querySelectorAll('[data-testid="home-screen"] div')]
      .filter(box => getComputedStyle(box).overflowY === 'auto')
      .sort((a, b) => b.scrollHeight - a.scrollHeight)
    if (!scroller) throw new Error('The home screen does not scroll.')
    let longest = 0
    let last = await new Promise(requestAnimationFrame)
    for (let still = 0; still < 20;) {
      const before = scroller.scrollTop
      scroller.scrollTop += toEnd ? 24 : -24
      const now = await new Promise<number>(requestAnimationFrame)
      longest = Math.max(longest, now - last)
      last = now
      still = scroller.scrollTop === before ? still + 1 : 0
    }
    return longest
  }, down)

async function heapOf(devtools: CDPSession) {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize / 1_048_576
}

/** How smoothly the home screen scrolls on a phone whose processor is four times slower than this one. */
export async function homeScroll(): Promise<Figure[]> {
  const service = await createService({ port: 4600, app: builtApp('dist/web'), onFault: console.error })
  const browser = await openBrowser()
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  await page.route('**/api/catalog?*', fillCatalog)
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.goto(service.url)
  await page.getByTestId('first-content').waitFor()
  await page.waitForTimeout(3000)

  const first = await scrollThrough(page, true)
  await scrollThrough(page, false)
  const before = await heapOf(devtools)
  const later: number[] = []
  for (let pass = 0; pass < PASSES; pass++) later.push(await scrollThrough(page, pass % 2 === 0))
  const growth = (await heapOf(devtools)) - before

  await browser.close()
  await service.close()
  return [
    { name: 'longest frame, first way down', value: first, unit: 'ms', limit: 50 },
    { name: 'longest frame afterwards', value: Math.max(...later), unit: 'ms', limit: 50 },
    { name: 'memory added by scrolling on', value: growth, unit: 'MB', limit: 0.5 },
  ]
}
