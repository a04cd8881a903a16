import type { Locator } from 'playwright-core'

/** Two taps that follow at once, however busy the machine: `dblclick` waits until the first was drawn. */
export async function doubleTap(target: Locator) {
  await target.scrollIntoViewIfNeeded()
  const box = await target.boundingBox()
  if (!box) throw new Error('Nothing to tap')
  const page = target.page()
  const input = await page.context().newCDPSession(page)
  const at = { x: box.x + box.width / 2, y: box.y + box.height / 2, button: 'left' as const, clickCount: 1 }
  const steps = ['mousePressed', 'mouseReleased', 'mousePressed', 'mouseReleased'] as const
  await Promise.all(steps.map(type => input.send('Input.dispatchMouseEvent', { ...at, type })))
  await input.detach()
}
