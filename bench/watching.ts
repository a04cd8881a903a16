import type { Page, Route } from 'playwright-core'
import type { CommentPage } from '../src/contract/comments'
import { withService } from './withService'
import { median, type Figure } from './figure'
import { measureMemory } from './measureMemory'
import { scrollThrough } from './scrollThrough'
import type { SlowPhone } from './emulateSlowPhone'
import { withPhone } from './withPhone'

const TURNS = 3
const COMMENTS = 100

/** Responds with as many comments as a popular episode has, page by page. */
async function fillComments(route: Route) {
  const asked = new URL(route.request().url()).searchParams
  if (route.request().method() !== 'GET' || asked.get('parentId')) return route.continue()
  const offset = Number(asked.get('offset') ?? 0)
  const answer = await route.fetch({
    url: route
      .request()
      .url()
      .replace(/offset=\d+/, 'offset=0'),
  })
  const body: { data: CommentPage } = await answer.json()
  if (!body.data.items.length) return route.fulfill({ response: answer })
  const items = Array.from({ length: Math.min(20, COMMENTS - offset) }, (_, index) => {
    const comment = body.data.items[index % body.data.items.length] as CommentPage['items'][number]
    return { ...comment, id: crypto.randomUUID() }
  })
  const nextOffset = offset + items.length < COMMENTS ? offset + items.length : null
  await route.fulfill({ response: answer, json: { ...body, data: { ...body.data, items, nextOffset } } })
}

/** Returns the milliseconds between the tap on an episode and the first movement of its video. */
async function timeToMotion(page: Page) {
  const tap = page.getByTestId('work-play')
  await tap.waitFor()
  await page.waitForTimeout(1000)
  const begun = await page.evaluate(() => performance.now())
  await tap.tap()
  const moving = await page.waitForFunction(() => {
    const video = [...document.querySelectorAll('video')].find(one => !one.paused && one.currentTime > 0)
    return video && performance.now()
  })
  return Number(await moving.jsonValue()) - begun
}

async function visit({ page, ...phone }: SlowPhone) {
  await page.context().route('**/comments?*', fillComments)
  await page.goto('/work/the-last-ferry-waits')
  const wait = await timeToMotion(page)
  await page.getByTestId('comments-preview').tap()
  await page.getByTestId('comment').first().waitFor()
  await page.waitForTimeout(1000)
  const memory = await measureMemory({ page, ...phone })
  const work = await scrollThrough(page, 'comments-sheet', true)
  return { wait, work, memory: (await measureMemory({ page, ...phone })) - memory }
}

/** Measures opening an episode and scrolling through its comments. */
export const watching = () =>
  withService('web', async (origin): Promise<Figure[]> => {
    const visits: Awaited<ReturnType<typeof visit>>[] = []
    // Each visit needs a new phone. On the same phone, the series would continue where the last visit
    // stopped.
    while (visits.length < TURNS) visits.push(await withPhone({ origin }, visit))
    const middle = (key: keyof (typeof visits)[number]) => median(visits.map(one => one[key]))
    return [
      { name: 'tap on an episode until it plays', value: middle('wait'), unit: 'ms', limit: 2000 },
      { name: `longest task scrolling ${COMMENTS} comments`, value: middle('work'), unit: 'ms', limit: 250 },
      { name: 'memory added by the comments', value: middle('memory'), unit: 'MB' },
    ]
  })
