/** Level with the windows of the kind that fades in, so that the newest of both kinds is on top. */
const LOOK = 'position:fixed;inset:0;z-index:9999;display:flex;flex-direction:column;outline:none'

/** The newest last; nothing but that one can be reached, and what is read aloud still is. */
const shown: HTMLElement[] = []

function keepToNewest() {
  const newest = shown.at(-1)
  for (const element of document.body.children) {
    element.toggleAttribute('inert', newest !== undefined && element !== newest && !element.ariaLive)
  }
}

/** The element of one window over the page. */
export function createFrame() {
  const element = document.createElement('div')
  element.style.cssText = LOOK
  element.tabIndex = -1
  element.role = 'dialog'
  element.ariaModal = 'true'
  let opener: Element | null = null

  return {
    element,
    attach() {
      opener = document.activeElement
      document.body.append(element)
      return () => element.remove()
    },
    hide: () => void (element.style.visibility = 'hidden'),
    show() {
      element.style.visibility = ''
      shown.push(element)
      keepToNewest()
      if (!element.contains(document.activeElement)) element.focus()
      return () => {
        shown.splice(shown.indexOf(element), 1)
        keepToNewest()
      }
    },
    giveFocusBack() {
      if (opener instanceof HTMLElement && opener.isConnected) opener.focus({ preventScroll: true })
    },
  }
}
