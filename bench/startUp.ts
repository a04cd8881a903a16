import { readdirSync, readFileSync, statSync } from 'node:fs'
import path from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { gzipSync } from 'node:zlib'
import type { Browser } from 'playwright-core'
import { hasHermesCompiler } from '../scripts/prepare.mjs'
import { openBrowser } from '../tests/web/openBrowser'
import { withService } from './withService'
import { countRenders } from './countRenders'
import { median, type Figure } from './figure'
import { emulateSlowPhone } from './emulateSlowPhone'
import { taskDurations } from './taskDurations'

const TURNS = 11

/**
 * The home page counts as complete when nothing has rendered for this long. After the first content, each
 * further shelf follows within a second.
 */
const IDLE_MS = 1500

/**
 * Delay of each response while renders are counted. Without it, a response could arrive during a render, and
 * one render would be missing from the count.
 */
const RESPONSE_DELAY_MS = 1000

/**
 * Tasks that run longer than this delay the page's reaction to touches. Only the time beyond this limit
 * counts as blocked.
 */
const MAX_TASK_MS = 50

const filesBelow = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map(name => path.join(folder, name))
    .filter(file => statSync(file).isFile())

const sizeOf = (folder: string, ending: string, size: (file: string) => number) =>
  filesBelow(folder)
    .filter(file => file.endsWith(ending))
    .reduce((sum, file) => sum + size(file), 0)

interface Visit {
  firstContent: number
  blocked: number
  memory: number
}

async function visit(browser: Browser, url: string): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  const page = await context.newPage()
  const { devtools } = await emulateSlowPhone(page)
  await page.addInitScript(() => {
    const seen = { firstContent: 0 }
    Object.assign(globalThis, { seen })
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-testid="first-content"]')) return
      requestAnimationFrame(() => (seen.firstContent = performance.now()))
      observer.disconnect()
    }).observe(document, { childList: true, subtree: true })
  })
  const pieces = await taskDurations(page, async () => {
    await page.goto(url)
    await page.waitForFunction('seen.firstContent > 0')
    await page.waitForTimeout(300)
  })
  const firstContent = await page.evaluate<number>('seen.firstContent')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  await context.close()
  const blocked = pieces.reduce((sum, piece) => sum + Math.max(0, piece - MAX_TASK_MS), 0)
  return { firstContent, blocked, memory: usedSize }
}

/** Counts how often components render until the home page is complete. */
async function rendersAtStart(url: string) {
  const browser = await openBrowser()
  const counts: number[] = []
  try {
    while (counts.length < 5) {
      const page = await browser.newPage({ viewport: { width: 390, height: 844 } })
      const drawn = await countRenders(page)
      await page.route('**/api/**', async route => {
        await setTimeout(RESPONSE_DELAY_MS)
        await route.continue()
      })
      await page.goto(url)
      await page.getByTestId('first-content').waitFor()
      let count = -1
      for (let next = await drawn(); next !== count; next = await drawn()) {
        count = next
        await page.waitForTimeout(IDLE_MS)
      }
      counts.push(count)
      await page.unrouteAll({ behavior: 'ignoreErrors' })
      await page.close()
    }
  } finally {
    await browser.close()
  }
  // Returns the lowest count, because on a busy machine the same content may need more renders.
  return Math.min(...counts)
}

/**
 * Visits the app and the minimal app with the same libraries in turn, several times, because single visits
 * vary.
 */
async function visits(ours: string, floor: string) {
  const browser = await openBrowser()
  try {
    const runs: { ours: Visit; floor: Visit }[] = []
    for (let turn = 0; turn <= TURNS; turn++) {
      const run = { ours: await visit(browser, ours), floor: await visit(browser, floor) }
      // The first turn only fills caches.
      if (turn > 0) runs.push(run)
    }
    return runs
  } finally {
    await browser.close()
  }
}

/** Measures the app's size and start-up time, mostly as a multiple of the minimal app's values. */
export async function startUp(): Promise<Figure[]> {
  const drawn = await withService('web', rendersAtStart)
  const runs = await withService('web', ours => withService('floor-web', floor => visits(ours, floor)))

  /** Size of the scripts that the HTML page loads directly, compressed. */
  const scripts = (folder: string) =>
    [...readFileSync(`${folder}/index.html`, 'utf8').matchAll(/<script src="([^"]+)"/g)]
      .map(([, file = '']) => gzipSync(readFileSync(folder + file)).length)
      .reduce((sum, size) => sum + size, 0)
  const bytecode = (folder: string) => sizeOf(folder, '.hbc', file => statSync(file).size)
  const middle = (app: 'ours' | 'floor', key: keyof Visit) => median(runs.map(run => run[app][key]))
  const ratio = (name: string, mine: number, least: number, unit: string, limit: number): Figure[] => [
    { name, value: mine, unit },
    { name: `${name}, vs. minimal app`, value: mine / least, unit: '×', limit },
  ]
  const timed = (name: string, key: keyof Visit, unit: string, limit: number, scale = 1) =>
    ratio(name, middle('ours', key) / scale, middle('floor', key) / scale, unit, limit)
  // Compares the two visits of the same turn, because the machine is about equally busy during both.
  const times = median(runs.map(({ ours, floor }) => ours.firstContent / floor.firstContent))
  return [
    { name: 'first series on screen', value: middle('ours', 'firstContent'), unit: 'ms' },
    { name: 'first series on screen, vs. minimal app', value: times, unit: '×', limit: 1.75 },
    ...timed('blocked time', 'blocked', 'ms', 1.8),
    { name: 'renders until the home page is complete', value: drawn, unit: '', limit: 1350 },
    ...timed('script memory', 'memory', 'MB', 2, 1_048_576),
    ...ratio('compressed script', scripts('dist/web') / 1024, scripts('dist/floor-web') / 1024, 'KB', 2.4),
    ...(hasHermesCompiler
      ? ratio(
          'Hermes bytecode',
          bytecode('dist/android') / 1024,
          bytecode('dist/floor-android') / 1024,
          'KB',
          // This limit leaves room for 250 KB of code for the production studio. No screen uses that code, and
          // the app doesn't load it at its start.
          2.25,
        )
      : []),
  ]
}
