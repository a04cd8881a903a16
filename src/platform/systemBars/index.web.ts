import type { SystemBars } from './types'

const ignore = () => {
  // The browser may refuse. Its bars then stay as they are.
}

/**
 * Hides the browser's bars by entering fullscreen mode. The returned function leaves that mode, but only
 * after the browser has entered it.
 */
export const systemBars: SystemBars = {
  hide(onShownAgain) {
    const whenEntered = document.documentElement.requestFullscreen?.()
    whenEntered?.catch(ignore)
    // Browsers leave fullscreen mode when the viewer presses Escape, and don't report that key to the page.
    const handleChange = () => {
      if (!document.fullscreenElement) onShownAgain()
    }
    document.addEventListener('fullscreenchange', handleChange)
    return () => {
      document.removeEventListener('fullscreenchange', handleChange)
      void whenEntered?.then(() => document.exitFullscreen()).catch(ignore)
    }
  },
  setLightButtons: () => {},
}
