import { hide } from '../screenReader/focusPath.web'

const LOOK = 'position:fixed;inset:0;z-index:9999;display:flex;flex-direction:column;outline:none'

/** The newest last; nothing but that one can be reached, and what is read aloud still is. */
const shown: HTMLElement[] = []
/** On their way out. */
const leaving = new WeakSet<Element>()

function keepToNewest() {
  const newest = shown.at(-1)
  for (const element of document.body.children) {
    if (element.ariaLive) continue
    hide(element, leaving.has(element) || (newest !== undefined && element !== newest))
    /** Its panel still takes the taps that fall on it. */
    if (leaving.has(element)) element.removeAttribute('inert')
  }
}

/** The element of one window over the page. */
export function createFrame(label = '') {
  const element = document.createElement('div')
  element.style.cssText = LOOK
  element.tabIndex = -1
  element.role = 'dialog'
  element.ariaModal = 'true'
  element.ariaLabel = label || null
  /** Whoever comes back to its page goes on from where they left. */
  let left: HTMLElement = element
  element.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement) left = target
  })

  return {
    element,
    ref: { current: element },
    attach() {
      document.body.append(element)
      return () => element.remove()
    },
    hide: () => void (element.style.visibility = 'hidden'),
    show() {
      element.style.visibility = ''
      element.style.pointerEvents = ''
      leaving.delete(element)
      shown.push(element)
      keepToNewest()
      if (!element.contains(document.activeElement))
        (left.isConnected ? left : element).focus({ preventScroll: true })
      return () => {
        leaving.add(element)
        /** Whoever taps the page beside its panel means the page. */
        element.style.pointerEvents = 'none'
        shown.splice(shown.indexOf(element), 1)
        keepToNewest()
      }
    },
  }
}
