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

/** The newest listener hears a press first; the answer tells whether one kept it. */
export const pressBack = () => listeners.toReversed().some(listener => listener())
