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
    // Browsers leave fullscreen mode when the viewer presses Escape, and don't report that key to the page.
    const handleChange = () => {
      if (!document.fullscreenElement) onShownAgain()
    }
    // Until the browser has entered fullscreen mode, it may still report the end of an earlier one.
    whenEntered?.then(() => document.addEventListener('fullscreenchange', handleChange)).catch(ignore)
    return () => {
      const leave = () => {
        document.removeEventListener('fullscreenchange', handleChange)
        return document.exitFullscreen()
      }
      whenEntered?.then(leave).catch(ignore)
    }
  },
  setLightButtons: () => {},
}
