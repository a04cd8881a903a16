import type { SharedValue } from 'react-native-reanimated'
import { createStore } from '@/rules/createStore'

/** A page that is folding into the mini player. */
export interface MiniPlayerArrival {
  /** True when the page below shows the tab bar. */
  overTabs: boolean
  /** From 0, the full page, to 1, the bar. */
  progress: SharedValue<number>
  /** The value of `progress` from which the bar fades in. */
  showFrom: number
}

const arrival = createStore<MiniPlayerArrival | null>(null)

export const miniPlayerArrives = (next: MiniPlayerArrival) => arrival.set(next)

/** Stores which page is folding into the mini player, until the viewer is on a page without its own video. */
export const miniPlayerArrival = {
  get: arrival.get,
  clear: () => arrival.set(null),
  subscribe: arrival.subscribe,
}
