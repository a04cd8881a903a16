import type { SystemBars } from './types'

const ignore = () => {
  // The browser has the last word: then its bars stay as they are.
}

/** The bars around a page are the browser's own. They take a while to go, and only then can they come back. */
export const systemBars: SystemBars = {
  hide() {
    const gone = document.documentElement.requestFullscreen?.()
    gone?.catch(ignore)
    return () => void gone?.then(() => document.exitFullscreen()).catch(ignore)
  },
  lighten: () => {},
}
