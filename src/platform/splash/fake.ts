import type { Splash } from './types'

let kept = false

export const splash = {
  get shown() {
    return kept
  },
  keep: () => void (kept = true),
  hide: () => void (kept = false),
} satisfies Splash & { shown: boolean }
