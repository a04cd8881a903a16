import { tapGuard } from '../tapGuard'
import type { Links } from './types'

export type { Links } from './types'
export { href } from './href'

/** A browser knows no disabled anchors. */
addEventListener('click', event => {
  if (event.target instanceof Element && event.target.closest('a[aria-disabled=true]')) event.preventDefault()
})

export const links: Links = {
  async open(url) {
    tapGuard.changed('otherApp')
    window.open(url, '_blank', 'noopener')
  },
  /** The router reads the page's own address. */
  initial: async () => null,
  onOpen: () => () => {},
  /** Nothing else answers to the scheme here. */
  toApp: (_, page) => `${location.origin}/${page}`,
  anchor: page => ({ href: page }),
  opensItself: event => {
    const click: object = event.nativeEvent
    if (click instanceof MouseEvent && (click.ctrlKey || click.metaKey || click.shiftKey)) return true
    event.preventDefault()
    return false
  },
}
