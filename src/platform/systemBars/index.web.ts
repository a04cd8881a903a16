import type { SystemBars } from './types'

export type { SystemBars } from './types'

const ignore = () => {
  // The browser has the last word: then its bars stay.
}

/** The bars around a page are the browser's own. */
export const systemBars: SystemBars = {
  hide() {
    document.documentElement.requestFullscreen?.().catch(ignore)
    return () => {
      if (document.fullscreenElement) document.exitFullscreen().catch(ignore)
    }
  },
}
