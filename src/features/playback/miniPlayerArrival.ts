import type { SharedValue } from 'react-native-reanimated'

/** A page that is folding into the mini player. */
export interface MiniPlayerArrival {
  /** The page below shows the tab bar. */
  overTabs: boolean
  /** From 0, the full page, to 1, the bar. */
  progress: SharedValue<number>
  /** The progress from which the bar fades in. */
  showFrom: number
}

const listeners = new Set<() => void>()
let arrival: MiniPlayerArrival | null = null

function change(next: MiniPlayerArrival | null) {
  arrival = next
  for (const listener of listeners) listener()
}

export const miniPlayerArrives = (next: MiniPlayerArrival) => change(next)

/** Read by the bar, which clears it once it has arrived. */
export const miniPlayerArrival = {
  get: () => arrival,
  clear: () => change(null),
  subscribe(listener: () => void): () => void {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}
