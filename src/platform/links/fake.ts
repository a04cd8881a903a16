import type { Links } from './types'

export type { Links } from './types'
export { href } from './href'

export const opened: string[] = []

export const links: Links = {
  open: async url => void opened.push(url),
  initial: async () => null,
  onOpen: () => () => {},
}
