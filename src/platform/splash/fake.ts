import type { Splash } from './types'

let isShown = false

export const splash = {
  get shown() {
    return isShown
  },
  keep: () => void (isShown = true),
  hide: () => void (isShown = false),
} satisfies Splash & { shown: boolean }
