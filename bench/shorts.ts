import type { Page } from 'playwright-core'
import { withService } from './withService'
import { median, type Figure } from './figure'
import { measureMemory } from './measureMemory'
import type { SlowPhone } from './emulateSlowPhone'
import { withPhone } from './withPhone'

const FIRST_SWIPES = 10
const SWIPES = 100
/** The swipes change direction after this many, because the sample feed has fewer shorts than `SWIPES`. */
const SWIPES_PER_DIRECTION = 20
/** Pause after each swipe, in which the neighbouring shorts load. */
const PAUSE_MS = 500

function countVideos() {
  const create = document.createElement.bind(document)
  let videosMade = 0
  document.createElement = (name: string, options?: ElementCreationOptions) => {
    if (name === 'video') Object.assign(window, { videosMade: ++videosMade })
    return create(name, options)
  }
}

/**
 * Swipes to the next or previous short. Returns the milliseconds from the end of the swipe until the video
 * plays.
 */
const swipe = (page: Page, down: boolean) =>
  page.evaluate(async forward => {
    const pager = document.querySelector('[data-testid="clips-pager"]')
    if (!pager) throw new Error('There are no shorts.')
    const from = pager.scrollTop
    const way = forward ? pager.clientHeight : -pager.clientHeight
    let still = 0
    for (let step = 1; step <= 12; step++) {
      pager.scrollTop = from + (way * step) / 12
      still = performance.now()
      await new Promise(requestAnimationFrame)
    }
    while (performance.now() - still < 10_000) {
      const shown = [...document.querySelectorAll('[data-testid="clip-page"]')].find(
        clip => Math.abs(clip.getBoundingClientRect().top) < 2,
      )
      const video = shown?.querySelector('video')
      const poster = shown?.firstElementChild?.querySelector('img')
      if (video && !video.paused && video.readyState >= video.HAVE_CURRENT_DATA && !poster) {
        return performance.now() - still
      }
      await new Promise(requestAnimationFrame)
    }
    throw new Error('The short does not play.')
  }, down)

async function visit(phone: SlowPhone): Promise<Figure[]> {
  const { page } = phone
  await page.addInitScript(countVideos)
  await page.goto('/clips')
  await page.getByTestId('clip-page').first().waitFor()
  await page.waitForTimeout(3000)
  // Browsers play sound only after the first touch.
  await page.getByTestId('clip-tap').first().tap()
  await page.waitForTimeout(2000)

  const waits: number[] = []
  async function swipeTo(count: number) {
    while (waits.length < count) {
      waits.push(await swipe(page, waits.length % (2 * SWIPES_PER_DIRECTION) < SWIPES_PER_DIRECTION))
      await page.waitForTimeout(PAUSE_MS)
    }
  }
  await swipeTo(FIRST_SWIPES)
  const players = await page.evaluate(() => Number(Reflect.get(window, 'videosMade')))
  const memory = await measureMemory(phone)
  await swipeTo(SWIPES)
  const growth = (await measureMemory(phone)) - memory
  return [
    { name: 'end of a swipe until the next short plays', value: median(waits), unit: 'ms', limit: 100 },
    { name: 'video players after 10 swipes', value: players, unit: '', limit: 3 },
    { name: 'memory added by 90 more swipes', value: growth, unit: 'MB', limit: 1 },
  ]
}

/** Measures how quickly shorts play after a swipe, and the memory and players that they use. */
export const shorts = () => withService('web', origin => withPhone({ origin }, visit))
