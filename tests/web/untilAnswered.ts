import type { Page, Request } from 'playwright-core'

/** Waits, each time it is called, until a page has its answers and has drawn them. */
export function untilAnswered(page: Page) {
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
