import type { SystemBars } from './types'

const ignore = () => {
  // The browser may refuse. Its bars then stay as they are.
}

/**
 * Hides the browser's bars by entering fullscreen mode. The returned function leaves that mode, but only
 * after the browser has entered it.
 */
export const systemBars: SystemBars = {
  hide() {
    const gone = document.documentElement.requestFullscreen?.()
    gone?.catch(ignore)
    return () => void gone?.then(() => document.exitFullscreen()).catch(ignore)
  },
  setLightButtons: () => {},
}
