import type { BackButton } from './types'

const listeners: (() => boolean)[] = []

/** Calls the newest listener first, like `BackHandler` on a phone. */
function handleKeyUp({ key }: KeyboardEvent) {
  if (key === 'Escape') listeners.toReversed().some(listener => listener())
}

/** In browsers, the Escape key replaces the back button. */
export const backButton: BackButton = {
  onPress(listener) {
    if (!listeners.length) window.addEventListener('keyup', handleKeyUp)
    listeners.push(listener)
    return () => {
      listeners.splice(listeners.indexOf(listener), 1)
      if (!listeners.length) window.removeEventListener('keyup', handleKeyUp)
    }
  },
  onBrowserBack(path, listener) {
    // Browsers without the Navigation API leave the page without calling `listener`.
    const navigation = 'navigation' in window ? window.navigation : null
    /** Stops the browser from going back, and calls `listener` instead. */
    function handleNavigate(event: NavigateEvent) {
      const isBack = event.destination.index < (navigation?.currentEntry?.index ?? 0)
      if (event.navigationType !== 'traverse' || !isBack || !event.cancelable) return
      // The router also goes back when it closes a page that was opened from the page at `path`. That must
      // not be stopped.
      if (new URL(event.destination.url).pathname === path) return
      event.preventDefault()
      // `listener` navigates too, so it has to wait until this event has ended.
      setTimeout(listener)
    }
    navigation?.addEventListener('navigate', handleNavigate)
    return () => navigation?.removeEventListener('navigate', handleNavigate)
  },
  askBeforeReload() {
    /** A new function for each caller, as `addEventListener` adds the same function only once. */
    const ask = (event: BeforeUnloadEvent) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  },
}
