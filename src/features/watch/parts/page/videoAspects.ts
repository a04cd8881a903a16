import { useSyncExternalStore } from 'react'
import type { VideoPlayer, VideoTrack } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/** Width over height, by name. The episodes of a work mostly share a shape, so the next one opens in it. */
const known = createStore<Readonly<Record<string, number>>>({})

/** Most works are made for phones. */
export const PORTRAIT_ASPECT = 9 / 16

/** The shape of the videos of that name, or null until one has been seen. */
export const useKnownAspect = (name: string): number | null =>
  useSyncExternalStore(known.subscribe, () => known.get()[name] ?? null)

/** Learns the shape of a player's video until the answer is called. */
export function learnAspect(player: VideoPlayer, name: string): () => void {
  function learn(track: VideoTrack | null) {
    const aspect = track ? track.size.width / track.size.height : 0
    /** The same video comes back after a reload, and the page must not jump meanwhile. */
    if (!Number.isFinite(aspect) || aspect <= 0 || aspect === known.get()[name]) return
    known.set({ ...known.get(), [name]: aspect })
  }
  learn(player.videoTrack)
  const subscription = player.addListener('videoTrackChange', ({ videoTrack }) => learn(videoTrack))
  return () => subscription.remove()
}
