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
  const folding = path.startsWith('/watch/')
  const episodeId = target?.episodeId ?? null

  /**
   * The episode and path when the effect below last ran. The effect compares them to close the mini player
   * when the viewer opens another video. `folds` is true if the path was that of a watch page, which folds
   * into the mini player.
   */
  const place = useRef<{ episodeId: string; path: string; folds: boolean } | null>(null)
  useEffect(() => {
    const last = place.current?.episodeId === episodeId ? place.current : null
    place.current = episodeId === null ? null : { episodeId, path, folds: folding }
    if (episodeId === null) return
    if (!yields) miniPlayerArrival.clear()
    else if (last && last.path !== path && (folding || !last.folds)) miniPlayer.close()
  }, [episodeId, yields, folding, path])

  if (!target || (yields && !arrival)) return null
  return (
    <MiniBar
      key={target.episodeId}
      target={target}
      overTabs={yields ? (arrival?.overTabs ?? false) : miniPlayerOverTabs(path)}
      arrival={arrival}
      live={!yields}
      arriving={yields && folding}
    />
  )
}
