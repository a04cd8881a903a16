import type { SystemBars } from './types'

const ignore = () => {
  // The browser may refuse. Its bars then stay as they are.
}

/**
 * Hides the browser's bars with its fullscreen mode. Entering it takes a while, and leaving it has to wait
 * for that.
 */
export const systemBars: SystemBars = {
  hide() {
    const gone = document.documentElement.requestFullscreen?.()
    gone?.catch(ignore)
    return () => void gone?.then(() => document.exitFullscreen()).catch(ignore)
  },
  setLightButtons: () => {},
}
