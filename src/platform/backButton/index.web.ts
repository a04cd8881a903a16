import type { BackButton } from './types'

const listeners: (() => boolean)[] = []

/** The newest listener comes first, as on the phone. */
function hear({ key }: KeyboardEvent) {
  if (key === 'Escape') listeners.toReversed().some(listener => listener())
}

/**
 * A keyboard's Escape does here what the phone's button does there. Modal windows close when the key
 * comes up and keep it from the window object, so a page hears only what none of them took.
 */
export const backButton: BackButton = {
  onPress(listener) {
    if (!listeners.length) window.addEventListener('keyup', hear)
    listeners.push(listener)
    return () => {
      listeners.splice(listeners.indexOf(listener), 1)
      if (!listeners.length) window.removeEventListener('keyup', hear)
    }
  },
  onBrowserBack(path, listener) {
    /** Some browsers have no such object yet; there a page is left unasked. */
    const history = 'navigation' in window ? window.navigation : null
    function hold(event: NavigateEvent) {
      const isBack = event.destination.index < (history?.currentEntry?.index ?? 0)
      if (event.navigationType !== 'traverse' || !isBack || !event.cancelable) return
      /** The app has gone back to this page by itself, and the address follows. */
      if (new URL(event.destination.url).pathname === path) return
      event.preventDefault()
      /** A step that begins within this one would come on top of it. */
      setTimeout(listener)
    }
    history?.addEventListener('navigate', hold)
    return () => history?.removeEventListener('navigate', hold)
  },
  askBeforeReload() {
    /** Each holder has its own, since a browser keeps one and the same listener only once. */
    const ask = (event: BeforeUnloadEvent) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  },
}
