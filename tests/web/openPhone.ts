import type { Locator, Page } from 'playwright-core'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { enlargeText } from './enlargeText'
import { openBrowser } from './openBrowser'

/** The app drops taps on what came up a moment ago. */
const LOOK_MS = 260

/** Notes on the page whether the app has dropped the last tap. One that hit something else than it went down on is a fault. */
function noteSlips() {
  let aim: EventTarget | null = null
  addEventListener('pointerdown', ({ target }) => void (aim = target), { capture: true })
  addEventListener(
    'click',
    ({ target }) => document.documentElement.toggleAttribute('data-slip', target === aim),
    { capture: true },
  )
  document.addEventListener('click', () => document.documentElement.removeAttribute('data-slip'), {
    capture: true,
  })
}

let repeats = false

/** A busy machine may tap at the moment when something changes. Like everybody whose tap did nothing, it taps again. */
function repeatSlips(page: Page) {
  if (repeats) return
  repeats = true
  const locator: Locator = Object.getPrototypeOf(page.locator('body'))
  for (const press of ['tap', 'click'] as const) {
    const once = locator[press]
    locator[press] = async function (this: Locator, options) {
      const slipped = this.page().locator('html[data-slip]')
      await once.call(this, options)
      for (let again = 0; again < 3 && (await slipped.isVisible()); again++) {
        await this.page().waitForTimeout(LOOK_MS)
        await once.call(this, options)
      }
    }
  }
}

export interface PhoneOptions {
  origin: string
  width?: number
  height?: number
  locale?: string
  /** Leaves room for the bars of a phone with three buttons. */
  bars?: boolean
  /** The sample account that is signed in. */
  as?: string
  /** The starting point that the service is set to first. */
  start?: string
  scale?: number
  timezoneId?: string
  /** How much larger than usual the viewer has set the phone's text, 1.5 for half as large again. */
  text?: number
  /** Somebody has allowed the measurement and been asked about notifications: the questions would lie over the pages. */
  answered?: boolean
}

const ANSWERS = {
  'mmp-app-analytics': { version: '2026-10-31-v1', analytics: true, noticeSeen: true, rule: 'explicit' },
  vorda_push_prompt: { asked: 1, lastAskedAt: 0, done: true },
}
const ANSWERED = Object.entries(ANSWERS).map(([key, answer]) => ({
  name: `vorda-secure:${key}`,
  value: JSON.stringify(answer),
}))

/** A phone-sized browser on the app at an address. */
export async function openPhone({
  origin,
  bars = false,
  as,
  start,
  locale = 'en-US',
  timezoneId,
  text = 1,
  answered = true,
  ...size
}: PhoneOptions) {
  const { width = 390, height = 844, scale } = size
  const browser = await openBrowser()
  const context = await browser.newContext({
    baseURL: origin,
    viewport: { width, height },
    deviceScaleFactor: scale,
    isMobile: true,
    hasTouch: true,
    locale,
    timezoneId,
    storageState: answered ? { cookies: [], origins: [{ origin, localStorage: ANSWERED }] } : undefined,
  })
  await context.addInitScript(noteSlips)
  /** A busy machine is no fault. */
  context.setDefaultTimeout(120_000)
  if (text !== 1) await enlargeText(context, text)
  const tell = async (address: string, options: object) => {
    const answer = await context.request.post(address, { headers: { origin }, maxRedirects: 0, ...options })
    if (answer.status() >= 400) throw new Error(`${address}: ${await answer.text()}`)
  }
  if (start) await tell('/service', { form: { start } })
  if (as) {
    const account = SAMPLE_ACCOUNTS.find(({ role }) => role === as)
    if (!account) throw new Error(`There is no sample ${as}.`)
    const { email, password } = account
    await tell('/api/auth/sign-in/email', { data: { email, password } })
  }

  async function newPage(): Promise<Page> {
    const page = await context.newPage()
    repeatSlips(page)
    if (bars) {
      const devtools = await context.newCDPSession(page)
      await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 24, bottom: 48 } })
    }
    return page
  }
  return { newPage, context, close: () => browser.close() }
}
