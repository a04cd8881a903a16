import type { BrowserContext } from 'playwright-core'

/**
 * Simulates the phone's text size setting, which browsers lack: enlarges all text and sets the app's
 * `fontScale`.
 */
export async function enlargeText(context: BrowserContext, factor: number) {
  await context.route('**/*.js', async route => {
    const response = await route.fetch()
    const script = await response.text()
    await route.fulfill({ response, body: script.replaceAll('fontScale:1', `fontScale:${factor}`) })
  })
  await context.addInitScript(times => {
    const { insertRule } = CSSStyleSheet.prototype
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      const larger = rule.replace(
        /(font-size|line-height):\s*([\d.]+)px/g,
        (_, name, size) => `${name}:${Number(size) * times}px`,
      )
      return insertRule.call(this, larger, index)
    }

    const enlarged = new WeakMap<Element, Record<string, string>>()
    new MutationObserver(changes => {
      const nodes = changes.flatMap(({ target, addedNodes }) => [target, ...addedNodes])
      const elements = nodes.filter(node => node instanceof HTMLElement)
      for (const element of elements.flatMap(one => [
        one,
        ...one.querySelectorAll<HTMLElement>('[style*="px"]:not(svg *)'),
      ])) {
        const done = enlarged.get(element) ?? {}
        for (const name of ['font-size', 'line-height']) {
          const size = element.style.getPropertyValue(name)
          if (!size.endsWith('px') || size === done[name]) continue
          element.style.setProperty(name, `${parseFloat(size) * times}px`)
          done[name] = element.style.getPropertyValue(name)
          enlarged.set(element, done)
        }
      }
    }).observe(document, { subtree: true, childList: true, attributeFilter: ['style'] })
  }, factor)
}
