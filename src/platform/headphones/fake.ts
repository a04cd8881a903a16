import type { Headphones } from './types'

const listeners = new Set<() => void>()

export const headphones: Headphones = {
  onPause(listener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

export const disconnectHeadphones = () => [...listeners].forEach(listener => listener())
