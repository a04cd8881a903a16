import { createStore } from '../createStore'

export type ClipViewing = Readonly<{
  /** The page on the screen. */
  page: number
  /** Going back must not give up a page that is on its way. */
  furthest: number
  paused: boolean
  muted: boolean
}>

/** What a viewer does in a feed of shorts. It begins playing with sound, or as they had left the one before. */
export function createClipViewing({ paused = false, muted = false }: Partial<ClipViewing> = {}) {
  const { get, set, subscribe } = createStore<ClipViewing>({
    page: 0,
    furthest: 0,
    paused,
    muted,
  })
  return {
    get,
    subscribe,
    /** Each short plays as it comes. */
    turnTo(page: number): void {
      const now = get()
      if (page !== now.page) set({ ...now, page, furthest: Math.max(now.furthest, page), paused: false })
    },
    pause: (): void => set({ ...get(), paused: true }),
    togglePlay: (): void => set({ ...get(), paused: !get().paused }),
    toggleSound: (): void => set({ ...get(), muted: !get().muted }),
  }
}
