import type { AppActivity } from './types'

export function createAppActivity(active = true) {
  const listeners = new Set<(active: boolean) => void>()
  return {
    isActive: () => active,
    onChange: (listener: (active: boolean) => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    onForeground(listener: () => void) {
      return this.onChange(isActive => isActive && listener())
    },
    /** Sends the app to the background or brings it back. */
    change(next: boolean) {
      active = next
      listeners.forEach(listener => listener(next))
    },
  } satisfies AppActivity & { change(next: boolean): void }
}

export const appActivity = createAppActivity()
