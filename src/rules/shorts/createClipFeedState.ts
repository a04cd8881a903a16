import { createStore } from '../createStore'

export type ClipFeedState = Readonly<{
  /** Index of the page on the screen. */
  page: number
  /**
   * Highest page reached. It decides when more shorts load, because with `page`, scrolling back would cancel
   * the load.
   */
  furthest: number
  paused: boolean
  muted: boolean
}>

type StartOptions = Partial<Pick<ClipFeedState, 'paused' | 'muted'>>

/** State of a feed of shorts. It starts playing with sound, unless the options say otherwise. */
export function createClipFeedState({ paused = false, muted = false }: StartOptions = {}) {
  const { get, set, subscribe } = createStore<ClipFeedState>({
    page: 0,
    furthest: 0,
    paused,
    muted,
  })
  return {
    get,
    subscribe,
    /** Shows another page. Its short plays even if the one before was paused. */
    showPage(page: number): void {
      const state = get()
      if (page !== state.page)
        set({ ...state, page, furthest: Math.max(state.furthest, page), paused: false })
    },
    pause: (): void => set({ ...get(), paused: true }),
    togglePlay: (): void => set({ ...get(), paused: !get().paused }),
    toggleSound: (): void => set({ ...get(), muted: !get().muted }),
  }
}
