import type { SystemBars } from './types'

let hides = 0

export const systemBars = {
  get hidden() {
    return hides > 0
  },
  hide() {
    hides++
    return () => void hides--
  },
  setLightButtons: () => {},
} satisfies SystemBars & { hidden: boolean }
