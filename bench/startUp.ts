import { readdirSync, readFileSync, statSync } from 'node:fs'
import path from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Browser } from 'playwright-core'
import { createService } from '../service/createService'
import { builtApp } from '../service/http/webApp'
import { openBrowser } from '../tests/web/openBrowser'
import { median, type Figure } from './figure'

const TURNS = 7

/** The app beside the smallest app that uses the same base libraries; single runs scatter, so they take turns. */
const APPS = { ours: 'web', floor: 'floor-web' }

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

/** Opens the address as a phone would whose processor is four times slower than this one. */
async function visit(browser: Browser, url: string): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.addInitScript(() => {
    const seen = { firstContent: 0, blocked: 0 }
    Object.assign(globalThis, { seen })
    new PerformanceObserver(list => {
      for (const { duration } of list.getEntries()) seen.blocked += duration - 50
    }).observe({ type: 'longtask', buffered: true })
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-testid="first-content"]')) return
      requestAnimationFrame(() => (seen.firstContent = performance.now()))
      observer.disconnect()
    }).observe(document, { childList: true, subtree: true })
  })
  await page.goto(url)
  await page.waitForFunction('seen.firstContent > 0')
  await page.waitForTimeout(300)
  const seen = await page.evaluate<{ firstContent: number; blocked: number }>('seen')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  await context.close()
  return { ...seen, memory: usedSize }
}

async function visits(folder: string, browser: Browser) {
  const service = await createService({ port: 4500, app: builtApp(folder), onFault: console.error })
  return { turn: () => visit(browser, service.url), close: service.close }
}

/** Each figure of the app as a multiple of the floor's. */
export async function startUp(): Promise<Figure[]> {
  const browser = await openBrowser()
  const ours = await visits(`dist/${APPS.ours}`, browser)
  const floor = await visits(`dist/${APPS.floor}`, browser)
  const runs: { ours: Visit; floor: Visit }[] = []
  for (let turn = 0; turn <= TURNS; turn++) {
    const run = { ours: await ours.turn(), floor: await floor.turn() }
    /** The first turn fills caches. */
    if (turn > 0) runs.push(run)
  }
  await Promise.all([ours.close(), floor.close(), browser.close()])

  /** What the page itself asks for. */
  const scripts = (folder: string) =>
    [...readFileSync(`${folder}/index.html`, 'utf8').matchAll(/<script src="([^"]+)"/g)]
      .map(([, file = '']) => gzipSync(readFileSync(folder + file)).length)
      .reduce((sum, size) => sum + size, 0)
  const bytecode = (folder: string) => sizeOf(folder, '.hbc', file => statSync(file).size)
  const ratio = (name: string, mine: number, least: number, unit: string, limit: number): Figure[] => [
    { name, value: mine, unit },
    { name: `${name}, beside the floor`, value: mine / least, unit: '×', limit },
  ]
  const timed = (name: string, key: keyof Visit, unit: string, limit: number, scale = 1) =>
    ratio(
      name,
      median(runs.map(run => run.ours[key])) / scale,
      median(runs.map(run => run.floor[key])) / scale,
      unit,
      limit,
    )
  return [
    ...timed('first series on screen', 'firstContent', 'ms', 1.6),
    ...timed('blocked time', 'blocked', 'ms', 1.8),
    ...timed('script memory', 'memory', 'MB', 2, 1_048_576),
    ...ratio('compressed script', scripts('dist/web') / 1024, scripts('dist/floor-web') / 1024, 'KB', 2.4),
    ...ratio(
      'Hermes bytecode',
      bytecode('dist/android') / 1024,
      bytecode('dist/floor-android') / 1024,
      'KB',
      2.2,
    ),
  ]
}
