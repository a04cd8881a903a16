import type { BackButton } from './types'

const listeners: (() => boolean)[] = []

export const backButton: BackButton = {
  onPress(listener) {
    listeners.push(listener)
    return () => void listeners.splice(listeners.indexOf(listener), 1)
  },
  onBrowserBack: () => () => {},
  askBeforeReload: () => () => {},
}

/** Calls the newest listener first. Returns true if a listener handled the press. */
export const pressBack = () => listeners.toReversed().some(listener => listener())
