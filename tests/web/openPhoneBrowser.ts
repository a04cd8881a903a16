import type { Page } from 'playwright-core'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { enlargeText } from './enlargeText'
import { openBrowser } from './openBrowser'

export interface PhoneBrowserOptions {
  origin: string
  width?: number
  height?: number
  locale?: string
  /** Leaves room for the status bar and for a navigation bar with three buttons. */
  systemBars?: boolean
  /** Role of the sample account to sign in. */
  as?: string
  /** Starting state to which the service is reset first. */
  start?: string
  scale?: number
  timezoneId?: string
  /** Text size relative to the default, such as 1.5. */
  textScale?: number
  /** False to show the prompts about measurement and notifications, which cover the pages. */
  promptsAnswered?: boolean
}

const ANSWERS = {
  'mmp-app-analytics': { version: '2026-10-31-v1', analytics: true, noticeSeen: true, rule: 'explicit' },
  vorda_push_prompt: { asked: 1, lastAskedAt: 0, done: true },
}
const ANSWERED = Object.entries(ANSWERS).map(([key, answer]) => ({
  name: `vorda-secure:${key}`,
  value: JSON.stringify(answer),
}))

/** Opens a phone-sized browser for the app at `origin`. */
export async function openPhoneBrowser({
  origin,
  systemBars = false,
  as,
  start,
  locale = 'en-US',
  timezoneId,
  textScale = 1,
  promptsAnswered = true,
  ...size
}: PhoneBrowserOptions) {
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
    storageState: promptsAnswered
      ? { cookies: [], origins: [{ origin, localStorage: ANSWERED }] }
      : undefined,
  })
  // In milliseconds. Long enough for a busy machine.
  context.setDefaultTimeout(120_000)
  if (textScale !== 1) await enlargeText(context, textScale)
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
    if (systemBars) {
      const devtools = await context.newCDPSession(page)
      await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 24, bottom: 48 } })
    }
    return page
  }
  return { newPage, context, close: () => browser.close() }
}
