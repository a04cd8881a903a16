import type { Page, Route } from 'playwright-core'
import { createService } from '../service/createService'
import { builtApp } from '../service/http/webApp'
import type { CommentPage } from '../src/contract/comments'
import { openPhone } from '../tests/web/openPhone'
import { median, type Figure } from './figure'
import { memoryOf } from './memoryOf'
import { scrollThrough } from './scrollThrough'

const TURNS = 3
const COMMENTS = 100

/** Answers with as many comments as a popular episode has, page by page. */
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

/** From the tap on an episode to its picture in motion. */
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

/** The watch page and a long talk below it, on a phone whose processor is four times slower than this one. */
export async function watching(): Promise<Figure[]> {
  const service = await createService({ port: 4602, app: builtApp('dist/web'), onFault: console.error })
  const waits: number[] = []
  const frames: number[] = []
  const memories: number[] = []
  for (let turn = 0; turn < TURNS; turn++) {
    /** Another phone each time, or the series would go on where the last one stopped. */
    const phone = await openPhone({ origin: service.url })
    await phone.context.route('**/comments?*', fillComments)
    const page = await phone.newPage()
    const devtools = await phone.context.newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    await page.goto('/work/the-last-ferry-waits')
    waits.push(await timeToMotion(page))
    await page.getByTestId('comments-preview').tap()
    await page.getByTestId('comment').first().waitFor()
    await page.waitForTimeout(1000)
    const memory = await memoryOf(devtools)
    frames.push(await scrollThrough(page, 'comments-sheet', true))
    memories.push((await memoryOf(devtools)) - memory)
    await phone.close()
  }
  await service.close()
  return [
    { name: 'from the tap to the first moving frame', value: median(waits), unit: 'ms', limit: 2000 },
    { name: `longest frame through ${COMMENTS} comments`, value: median(frames), unit: 'ms', limit: 250 },
    { name: 'memory added by them', value: median(memories), unit: 'MB' },
  ]
}
