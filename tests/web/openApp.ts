import assert from 'node:assert/strict'
import { afterEach } from 'node:test'
import type { Page } from 'playwright-core'
import { createService } from '../../service/createService'
import { builtApp } from '../../service/http/webApp'
import { openPhoneBrowser, type PhoneBrowserOptions } from './openPhoneBrowser'

const PICTURES = 'dist/pictures'

export const APP_FOLDER = 'dist/web'
export const GALLERY_FOLDER = 'dist/gallery-web'

const EXPECTED_ERRORS = [
  // The service refuses requests that are still under way when the viewer signs out.
  'status of 409',
  // `setNetworkConditions` has dropped a response.
  'ERR_CONTENT_LENGTH_MISMATCH',
]

const visited: Page[] = []
const loggedErrors: string[] = []
const allowedErrors: string[] = []

// Fails a test after an unexpected error of a page or the service. If a test fails, saves a screenshot of
// each page.
afterEach(async test => {
  const failed = 'passed' in test && !test.passed
  const name = test.name.replace(/\W+/g, '-').slice(0, 60)
  for (const [index, page] of visited.splice(0).entries()) {
    if (page.isClosed()) continue
    if (failed) await page.screenshot({ path: `${PICTURES}/failed-${name}-${index}.png` })
    await page.close()
  }
  const expected = [...EXPECTED_ERRORS, ...allowedErrors.splice(0)]
  const told = loggedErrors.splice(0).filter(line => !expected.some(text => line.includes(text)))
  if (!failed) assert.deepEqual(told, [])
})

interface AppOptions extends Omit<PhoneBrowserOptions, 'origin'> {
  folder?: string
}

/** Starts a service that serves a built app, and a phone-sized browser. */
export async function openApp({ folder = APP_FOLDER, ...phoneOptions }: AppOptions = {}) {
  let served = builtApp(folder)
  const service = await createService({
    port: 4800,
    app: { serve: (...call) => served.serve(...call) },
    onFault: fault => loggedErrors.push(String(fault)),
  })
  const phone = await openPhoneBrowser({ origin: service.url, ...phoneOptions })

  async function visit(path: string): Promise<Page> {
    const page = await phone.newPage()
    visited.push(page)
    const complain = (text: string) => loggedErrors.push(`${new URL(page.url()).pathname}: ${text}`)
    page.on('pageerror', error => complain(String(error)))
    page.on('console', line => line.type() === 'error' && complain(line.text()))
    await page.goto(path)
    return page
  }
  /** Serves the app in the folder `other` to pages that load from now on. The service stays the same. */
  const serveApp = (other: string) => void (served = builtApp(other))
  /** Errors that contain `text` no longer fail the test. Call this before causing them. */
  const allowError = (text: string) => void allowedErrors.push(text)
  const close = async () => {
    await phone.close()
    await service.close()
  }
  return { visit, serveApp, allowError, service, close }
}
