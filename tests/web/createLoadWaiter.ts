import type { Page, Request } from 'playwright-core'

/**
 * Leaves out the requests that save the watch position. The player sends one while its page closes, and the
 * browser doesn't always report the end of such a request.
 */
const isAwaited = (url: string) =>
  (url.includes('/api/') && !url.includes('/api/me/progress/')) || url.endsWith('.js')

/**
 * Returns a function that waits until the page's code and all API responses have arrived and the page has
 * rendered them.
 */
export function createLoadWaiter(page: Page) {
  const calls = new Set<Request>()
  page.on('request', call => isAwaited(call.url()) && calls.add(call))
  page.on('requestfinished', call => calls.delete(call))
  page.on('requestfailed', call => calls.delete(call))
  return async () => {
    do {
      await page.waitForFunction(() =>
        [...document.querySelectorAll<HTMLElement>('body > div')].some(part => part.innerText),
      )
      await page.evaluate(() => new Promise<void>(idle => requestIdleCallback(() => idle())))
    } while (calls.size)
  }
}
