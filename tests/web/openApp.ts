import type { Page } from 'playwright-core'
import { createService } from '../../service/createService'
import { builtApp } from '../../service/http/webApp'
import { openBrowser } from './openBrowser'

/** A built app on a phone-sized page of its own service. Whatever the page or the service complains of is kept. */
export async function openApp(folder = 'dist/web') {
  const complaints: string[] = []
  const service = await createService({
    port: 4800,
    app: builtApp(folder),
    onFault: fault => complaints.push(String(fault)),
  })
  const browser = await openBrowser()
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'en-US',
  })

  /** The notice of the measurement would lie over what a test wants to press. */
  await context.addInitScript(() => {
    const choice = { version: '2026-10-31-v1', analytics: true, noticeSeen: true, rule: 'explicit' }
    localStorage.setItem('vorda-secure:mmp-app-analytics', JSON.stringify(choice))
  })

  async function visit(path: string): Promise<Page> {
    const page = await context.newPage()
    page.on('pageerror', error => complaints.push(String(error)))
    page.on('console', line => line.type() === 'error' && complaints.push(line.text()))
    await page.goto(service.url + path)
    return page
  }
  const close = async () => {
    await browser.close()
    await service.close()
  }
  return { visit, complaints, service, close }
}
