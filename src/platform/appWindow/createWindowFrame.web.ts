import { setInert } from '../screenReader/focusCandidates.web'

const WINDOW_STYLE = 'position:fixed;inset:0;z-index:9999;display:flex;flex-direction:column;outline:none'

/** Open windows, the newest last. The rest of the page is inert, except for live regions. */
const openWindows: HTMLElement[] = []
const closingWindows = new WeakSet<Element>()

function makeOthersInert() {
  const newest = openWindows.at(-1)
  for (const element of document.body.children) {
    if (element.ariaLive) continue
    setInert(element, closingWindows.has(element) || (newest !== undefined && element !== newest))
    // A closing window is hidden from screen readers, but its panel can still be tapped.
    if (closingWindows.has(element)) element.removeAttribute('inert')
  }
}

/** Creates the full-screen element of a window over the page, and the functions that show and hide it. */
export function createWindowFrame(label = '') {
  const element = document.createElement('div')
  element.style.cssText = WINDOW_STYLE
  element.tabIndex = -1
  element.role = 'dialog'
  element.ariaModal = 'true'
  element.ariaLabel = label || null
  // The last focused element of the window, which gets the focus when the window is shown again.
  let lastFocused: HTMLElement = element
  element.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement) lastFocused = target
  })

  return {
    element,
    ref: { current: element },
    attach() {
      document.body.append(element)
      return () => element.remove()
    },
    hide: () => void (element.style.visibility = 'hidden'),
    /** Shows the window. Returns the function to call when it starts to close. */
    show() {
      element.style.visibility = ''
      element.style.pointerEvents = ''
      closingWindows.delete(element)
      openWindows.push(element)
      makeOthersInert()
      if (!element.contains(document.activeElement))
        (lastFocused.isConnected ? lastFocused : element).focus({ preventScroll: true })
      return () => {
        closingWindows.add(element)
        // Taps beside the panel of a closing window reach the page below.
        element.style.pointerEvents = 'none'
        openWindows.splice(openWindows.indexOf(element), 1)
        makeOthersInert()
      }
    },
  }
}
