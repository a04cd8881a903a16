import type { Browser, Route } from 'playwright-core'
import type { Catalog } from '../src/contract/catalog'
import { openBrowser } from '../tests/web/openBrowser'
import { withService } from './withService'
import { median, type Figure } from './figure'
import { measureMemory } from './measureMemory'
import { scrollThrough } from './scrollThrough'
import { emulateSlowPhone } from './emulateSlowPhone'

const TURNS = 5
/** Number of measured scrolls. They follow a first scroll down and up, which renders all shelves. */
const PASSES = 4
/** As many series as the home page requests, so that its shelves have their full length. */
const WORKS = 60

async function fillCatalog(route: Route) {
  const answer = await route.fetch()
  const body: { data: Catalog } = await answer.json()
  const works = Array.from({ length: WORKS }, (_, index) => {
    const work = body.data.works[index % body.data.works.length] as Catalog['works'][number]
    return { ...work, id: `${work.id} ${index}` }
  })
  await route.fulfill({ response: answer, json: { ...body, data: { ...body.data, works } } })
}

async function visit(browser: Browser, url: string) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  await page.route('**/api/catalog?*', fillCatalog)
  const phone = await emulateSlowPhone(page)
  await page.goto(url)
  await page.getByTestId('first-content').waitFor()
  await page.waitForTimeout(3000)

  const first = await scrollThrough(page, 'home-screen', true)
  await scrollThrough(page, 'home-screen', false)
  const memory = await measureMemory(phone)
  const later: number[] = []
  for (let pass = 0; pass < PASSES; pass++)
    later.push(await scrollThrough(page, 'home-screen', pass % 2 === 0))
  const growth = (await measureMemory(phone)) - memory
  await context.close()
  // A median ignores a single delay caused by the machine, but not a fault of the app, which delays every
  // scroll.
  return { first, later: median(later), growth }
}

/** Measures how smoothly the home page scrolls when it is full. */
export const homeScroll = () =>
  withService('web', async (url): Promise<Figure[]> => {
    const browser = await openBrowser()
    const visits: Awaited<ReturnType<typeof visit>>[] = []
    try {
      while (visits.length < TURNS) visits.push(await visit(browser, url))
    } finally {
      await browser.close()
    }
    const middle = (key: keyof (typeof visits)[number]) => median(visits.map(one => one[key]))
    return [
      { name: 'longest task on the first scroll', value: middle('first'), unit: 'ms', limit: 45 },
      { name: 'longest task on later scrolls', value: middle('later'), unit: 'ms', limit: 45 },
      { name: 'memory added by later scrolls', value: middle('growth'), unit: 'MB', limit: 0.5 },
    ]
  })
