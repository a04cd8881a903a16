import type { Links } from './types'

export type { Links } from './types'
export { href } from './href'

export const links: Links = {
  open: async url => void window.open(url, '_blank', 'noopener'),
  /** The router reads the page's own address. */
  initial: async () => null,
  onOpen: () => () => {},
  /** Nothing else answers to the scheme here. */
  toApp: (_, page) => `${location.origin}/${page}`,
}
