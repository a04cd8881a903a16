import { tapGuard } from '../tapGuard'
import type { Links } from './types'

export type { Links } from './types'
export { href } from './href'

// Browsers follow links even if they have `aria-disabled`.
addEventListener('click', event => {
  if (event.target instanceof Element && event.target.closest('a[aria-disabled=true]')) event.preventDefault()
})

export const links: Links = {
  async open(url) {
    tapGuard.contentChanged('otherApp')
    window.open(url, '_blank', 'noopener')
  },
  /** The router reads the address from the browser itself. */
  initial: async () => null,
  onOpen: () => () => {},
  /** Browsers can't open the app's URL scheme, so this is the page's web address. */
  appUrl: (_, page) => `${location.origin}/${page}`,
  hrefProps: page => ({ href: page }),
  leaveToBrowser: event => {
    const click: object = event.nativeEvent
    if (click instanceof MouseEvent && (click.ctrlKey || click.metaKey || click.shiftKey)) return true
    event.preventDefault()
    return false
  },
}
