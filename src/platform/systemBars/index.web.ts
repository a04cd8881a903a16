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
    const whenEntered = document.documentElement.requestFullscreen?.()
    whenEntered?.catch(ignore)
    return () => void whenEntered?.then(() => document.exitFullscreen()).catch(ignore)
  },
  setLightButtons: () => {},
}
