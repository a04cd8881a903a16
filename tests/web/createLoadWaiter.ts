import type { Page, Request } from 'playwright-core'

/** Returns a function that waits until all API responses have arrived and the page has rendered them. */
export function createLoadWaiter(page: Page) {
  const calls = new Set<Request>()
  page.on('request', call => call.url().includes('/api/') && calls.add(call))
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
