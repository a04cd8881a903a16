import type { Locator, Page } from 'playwright-core'

const middleOf = ({ x, y, width, height }: { x: number; y: number; width: number; height: number }) => ({
  x: x + width / 2,
  y: y + height / 2,
})

async function aimAt(target: Locator) {
  await target.scrollIntoViewIfNeeded()
  const box = await target.boundingBox()
  if (!box) throw new Error('Nothing to tap')
  const page = target.page()
  const input = await page.context().newCDPSession(page)
  return { input, ...middleOf(box) }
}

/** Nobody sees what has come up, and taps it on purpose, any sooner. */
export const look = (page: Page) => page.waitForTimeout(400)

/** Two taps that follow at once, however busy the machine: `dblclick` waits until the first was drawn. */
export async function doubleTap(target: Locator) {
  const { input, x, y } = await aimAt(target)
  const at = { x, y, button: 'left' as const }
  const taps = [1, 2].flatMap(clickCount =>
    (['mousePressed', 'mouseReleased'] as const).map(type => ({ ...at, type, clickCount })),
  )
  await Promise.all(taps.map(step => input.send('Input.dispatchMouseEvent', step)))
  await input.detach()
}

/** Two taps of a finger, the second so much later, and on the same place unless it has a target of its own. */
export async function tapTwice(target: Locator, msBetween: number, second = target) {
  const { input, x, y } = await aimAt(target)
  const other = await second.boundingBox()
  const places = [{ x, y }, second === target || !other ? { x, y } : middleOf(other)]
  const first = Date.now() / 1000
  for (const [index, place] of places.entries()) {
    const timestamp = first + (index * msBetween) / 1000
    await input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place], timestamp })
    await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
    /** What the first has caused is drawn by the time of the second, and the next tap is none of this pair. */
    await target.page().waitForTimeout(index === 0 ? msBetween : 500)
  }
  await input.detach()
}

/** Taps two things with a finger that waits for nothing to be drawn. */
export async function tapInHaste(first: Locator, msBetween: number, second: Locator) {
  const { input, ...place } = await aimAt(first)
  const next = await aimAt(second)
  const tap = ({ x, y }: { x: number; y: number }) =>
    Promise.all([
      input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] }),
      input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
    ])
  const tapped = tap(place)
  await first.page().waitForTimeout(msBetween)
  await Promise.all([tapped, tap(next)])
}
