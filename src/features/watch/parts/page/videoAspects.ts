import { useSyncExternalStore } from 'react'
import type { VideoPlayer, VideoTrack } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/**
 * Aspect ratios (width / height) of videos. The episodes of a work have the same key, because most have the
 * same ratio. The next episode then opens in the right size.
 */
const aspects = createStore<Readonly<Record<string, number>>>({})

/** The aspect ratio that most episodes have, as they are made for phones. */
export const PORTRAIT_ASPECT = 9 / 16

/**
 * Returns the aspect ratio that is stored under this name, or null until a video with this name has loaded.
 */
export const useKnownAspect = (name: string): number | null =>
  useSyncExternalStore(aspects.subscribe, () => aspects.get()[name] ?? null)

/**
 * Stores the aspect ratio of the player's video when it loads or changes. Returns the unsubscribe function.
 */
export function observeAspect(player: VideoPlayer, name: string): () => void {
  function storeAspect(track: VideoTrack | null) {
    const aspect = track ? track.size.width / track.size.height : 0
    // Without a track the stored ratio stays, so the page does not jump while a video is loaded again.
    if (!Number.isFinite(aspect) || aspect <= 0 || aspect === aspects.get()[name]) return
    aspects.set({ ...aspects.get(), [name]: aspect })
  }
  storeAspect(player.videoTrack)
  const subscription = player.addListener('videoTrackChange', ({ videoTrack }) => storeAspect(videoTrack))
  return () => subscription.remove()
}
