import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page, Request } from 'playwright-core'
import { posts, series } from '../../service/content/catalog'
import { openApp } from './openApp'
import { createLoadWaiter } from './createLoadWaiter'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ as: 'viewer', start: 'support-replied' })
})
after(() => app.close())

const [work] = series
const [free, locked] = [0, 40].map(price => work?.episodes.find(episode => episode.price === price))

/** The main pages, each with a text from its main content. */
const PAGES: [address: string, content: string][] = [
  ['/', 'Latest episodes'],
  ['/?view=series', 'Popular'],
  ['/search', 'Find by keyword'],
  ['/clips', 'Share'],
  ['/library', 'My collection'],
  [`/work/${work?.slug}`, 'Community'],
  [`/watch/${free?.id}`, 'From episode 1'],
  [`/watch/${locked?.id}`, 'From episode 1'],
  ['/coins', 'Daily attendance'],
  ['/my', 'Sign out'],
  ['/creator/lantern-row', 'Featured series'],
  [`/post/${posts[0]?.id}`, 'Lantern Row'],
  ['/notification-inbox', 'Comments'],
  ['/support', 'Contact support'],
]

const REFUSAL = { error: { code: 'REQUEST_FAILED', message: 'The service refuses this call for now.' } }

const TABS = 4

/** Calls `look` for each item, in several browser tabs at the same time. */
async function runInTabs<One>(all: readonly One[], look: (one: One, tab: Tab) => Promise<void>) {
  const waiting = [...all]
  const lookThrough = async () => {
    const page = await app.visit('/service')
    const answered = createLoadWaiter(page)
    const open = async (address: string) => {
      await page.goto(app.service.url + address)
      await answered()
    }
    for (let one = waiting.shift(); one !== undefined; one = waiting.shift()) await look(one, { page, open })
  }
  await Promise.all(Array.from({ length: TABS }, lookThrough))
}

interface Tab {
  page: Page
  open: (address: string) => Promise<void>
}

/** Returns a map from each API URL that the main pages load to the pages that load it. */
async function findRequests() {
  const readings = new Map<string, Set<(typeof PAGES)[number]>>()
  await runInTabs(PAGES, async (main, { page, open }) => {
    const note = (call: Request) => {
      const url = call.url()
      if (call.resourceType() !== 'fetch' || !url.includes('/api/')) return
      readings.set(url, (readings.get(url) ?? new Set()).add(main))
    }
    page.on('request', note)
    await open(main[0])
    page.off('request', note)
  })
  return readings
}

/** Presses all retry buttons. Returns true once nothing loads any more and `content` is visible. */
function isComplete(content: string) {
  const parts = document.querySelectorAll<HTMLElement>('[aria-busy=true], [role=button], button')
  const shown = [...parts].filter(part => part.checkVisibility())
  const again = shown.filter(part => /^(Try again|Retry playback|Reload|Refresh)$/.test(part.innerText))
  for (const button of again) button.click()
  const isBusy = shown.some(part => part.ariaBusy === 'true')
  return again.length === 0 && !isBusy && document.documentElement.innerText.includes(content)
}

test('when one of its requests fails, each main page still shows its content, if necessary after a retry', async () => {
  app.allowError('status of 500')
  app.allowError('ERR_FAILED')
  // A request that most pages make is tested on only one of them.
  const trials = [...(await findRequests())].flatMap(([reading, pages]) =>
    [...pages].slice(0, pages.size > 4 ? 1 : 4).map(([address, content]) => ({ reading, address, content })),
  )
  await runInTabs(trials, async ({ reading, address, content }, { page, open }) => {
    const failures = ['refused', 'lost']
    await page.route(reading, route => {
      const failure = failures.shift()
      if (!failure) return route.continue()
      return failure === 'refused' ? route.fulfill({ status: 500, json: REFUSAL }) : route.abort()
    })
    await open(address)
    await page
      .waitForFunction(isComplete, content, { polling: 500 })
      .catch(() => assert.fail(`${address} stays without its content after ${reading} has failed`))
    await page.unroute(reading)
  })
})
