import type { Links } from './types'

export { href } from './href'

export const opened: string[] = []

const listeners = new Set<(url: string) => void>()
let launch: string | null = null

export const links: Links = {
  open: async url => void opened.push(url),
  initial: async () => launch,
  onOpen: listener => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  toApp: (scheme, page) => `${scheme}://${page}`,
  anchor: () => ({}),
  opensItself: () => false,
}

/** Sets the address that launched the app. */
export const launchBy = (url: string | null) => void (launch = url)

/** Sends an address to the running app. */
export const arrive = (url: string) => listeners.forEach(listener => listener(url))
