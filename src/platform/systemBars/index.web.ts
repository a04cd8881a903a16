import type { SystemBars } from './types'

const ignore = () => {
  // The browser may refuse. Its bars then stay as they are.
}

/**
 * Hides the browser's bars by entering fullscreen mode. This takes a while, so leaving fullscreen mode waits
 * until it is done.
 */
export const systemBars: SystemBars = {
  hide() {
    const gone = document.documentElement.requestFullscreen?.()
    gone?.catch(ignore)
    return () => void gone?.then(() => document.exitFullscreen()).catch(ignore)
  },
  setLightButtons: () => {},
}
