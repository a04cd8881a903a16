import { usePathname } from 'expo-router'
import { useEffect, useRef, useSyncExternalStore } from 'react'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { miniPlayerOverTabs, miniPlayerYields } from '@/rules/playback/miniPlayerPlaces'
import { miniPlayerArrival } from './miniPlayerArrival'
import { MiniBar } from './parts/mini/MiniBar'

/** The mini player: continues an episode over other pages, except those that play their own video. */
export function MiniPlayer() {
  const path = usePathname()
  const target = useSyncExternalStore(miniPlayer.subscribe, miniPlayer.get, miniPlayer.get)
  const arrival = useSyncExternalStore(
    miniPlayerArrival.subscribe,
    miniPlayerArrival.get,
    miniPlayerArrival.get,
  )
  const yields = miniPlayerYields(path)
  const isWatchPage = path.startsWith('/watch/')
  const episodeId = target?.episodeId ?? null

  /**
   * The episode and path when the effect below last ran. The effect compares them to close the mini player
   * when the viewer opens another video.
   */
  const lastRun = useRef<{ episodeId: string; path: string; isWatchPage: boolean } | null>(null)
  useEffect(() => {
    const last = lastRun.current?.episodeId === episodeId ? lastRun.current : null
    lastRun.current = episodeId === null ? null : { episodeId, path, isWatchPage }
    if (episodeId === null) return
    if (!yields) miniPlayerArrival.clear()
    else if (last && last.path !== path && (isWatchPage || !last.isWatchPage)) miniPlayer.close()
  }, [episodeId, yields, isWatchPage, path])

  if (!target || (yields && !arrival)) return null
  return (
    <MiniBar
      key={target.episodeId}
      target={target}
      overTabs={yields ? (arrival?.overTabs ?? false) : miniPlayerOverTabs(path)}
      arrival={arrival}
      live={!yields}
      arriving={yields && isWatchPage}
    />
  )
}
