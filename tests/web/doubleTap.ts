import type { Locator, Page } from 'playwright-core'

const middleOf = ({ x, y, width, height }: { x: number; y: number; width: number; height: number }) => ({
  x: x + width / 2,
  y: y + height / 2,
})

async function aimAt(target: Locator) {
  const page = target.page()
  // Like `click`, waits until a button is enabled.
  const enabled = target.and(page.locator(':not([aria-disabled=true])'))
  await enabled.scrollIntoViewIfNeeded()
  const box = await enabled.boundingBox()
  if (!box) throw new Error('Nothing to tap')
  const input = await page.context().newCDPSession(page)
  return { input, ...middleOf(box) }
}

/**
 * Waits as long as a viewer needs to notice new content. Before that, the app ignores taps on the content.
 */
export const look = (page: Page) => page.waitForTimeout(400)

/** Clicks twice at once, unlike `dblclick`, which lets the page render after the first click. */
export async function doubleTap(target: Locator) {
  const { input, x, y } = await aimAt(target)
  const at = { x, y, button: 'left' as const }
  const taps = [1, 2].flatMap(clickCount =>
    (['mousePressed', 'mouseReleased'] as const).map(type => ({ ...at, type, clickCount })),
  )
  await Promise.all(taps.map(step => input.send('Input.dispatchMouseEvent', step)))
  await input.detach()
}

/** Taps twice with a finger. The second tap hits `second`, by default the same element. */
export async function tapTwice(target: Locator, msBetween: number, second = target) {
  const { input, x, y } = await aimAt(target)
  const other = await second.boundingBox()
  const places = [{ x, y }, second === target || !other ? { x, y } : middleOf(other)]
  const first = Date.now() / 1000
  for (const [index, place] of places.entries()) {
    const timestamp = first + (index * msBetween) / 1000
    await input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place], timestamp })
    await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
    // The page can render between the two taps. The longer wait after the second tap keeps the test's next
    // tap from counting as part of this double tap.
    await target.page().waitForTimeout(index === 0 ? msBetween : 500)
  }
  await input.detach()
}

/** Taps two elements without waiting for the page to react. */
export async function tapWithoutWaiting(first: Locator, msBetween: number, second: Locator) {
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
