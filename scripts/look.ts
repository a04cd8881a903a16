import { parseArgs } from 'node:util'
import { openBrowser } from '../tests/web/openBrowser'

/** Takes pictures of pages of the running app at phone size: npm run look -- /search /coins --width 360 */
async function main() {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      width: { type: 'string', default: '390' },
      height: { type: 'string', default: '844' },
      origin: { type: 'string', default: 'http://localhost:4400' },
      locale: { type: 'string', default: 'en-US' },
      /** Milliseconds to wait after the page has loaded. */
      wait: { type: 'string', default: '1500' },
      folder: { type: 'string', default: 'dist/pictures' },
    },
  })
  const browser = await openBrowser()
  const context = await browser.newContext({
    viewport: { width: Number(values.width), height: Number(values.height) },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: values.locale,
  })
  /** Without the notice of the measurement, which otherwise lies over every page. */
  await context.addInitScript(() => {
    const choice = { version: '2026-10-31-v1', analytics: true, noticeSeen: true, rule: 'explicit' }
    localStorage.setItem('vorda-secure:mmp-app-analytics', JSON.stringify(choice))
  })
  for (const address of positionals.length ? positionals : ['/']) {
    const page = await context.newPage()
    page.on('console', line => line.type() === 'error' && console.error(line.text()))
    page.on('pageerror', error => console.error(error))
    await page.goto(values.origin + address)
    await page.waitForTimeout(Number(values.wait))
    const name = address.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'home'
    const path = `${values.folder}/${name}-${values.width}.png`
    await page.screenshot({ path })
    console.log(path)
  }
  await browser.close()
}

void main()
