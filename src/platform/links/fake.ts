import type { Links } from './types'

export { href } from './href'

export const openedUrls: string[] = []

const listeners = new Set<(url: string) => void>()
let initialUrl: string | null = null

export const links: Links = {
  open: async url => void openedUrls.push(url),
  initial: async () => initialUrl,
  onOpen: listener => {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  appUrl: (scheme, page) => `${scheme}://${page}`,
  hrefProps: () => ({}),
  leaveToBrowser: () => false,
}

export const setInitialUrl = (url: string | null) => void (initialUrl = url)

/** Sends an address to the running app. */
export const receiveLink = (url: string) => listeners.forEach(listener => listener(url))
