import { usePathname } from 'expo-router'
import { useEffect, useRef, useSyncExternalStore } from 'react'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { miniPlayerOverTabs, miniPlayerYields } from '@/rules/playback/miniPlayerPlaces'
import { miniPlayerArrival } from './miniPlayerArrival'
import { MiniBar } from './parts/mini/MiniBar'

/** Floats over every page while an episode is parked. It gives way to pages that play a video of their own. */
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

  /** Where the bar came to rest, which is past the fold. */
  const landed = useRef<{ episodeId: string; path: string } | null>(null)
  useEffect(() => {
    if (episodeId === null || landed.current?.episodeId !== episodeId) landed.current = null
    if (episodeId === null) return
    if (!yields) miniPlayerArrival.clear()
    else if (landed.current && landed.current.path !== path) miniPlayer.close()
    if (!yields || !folding) landed.current = { episodeId, path }
  }, [episodeId, yields, folding, path])

  if (!target || (yields && !arrival)) return null
  return (
    <MiniBar
      key={target.episodeId}
      target={target}
      overTabs={yields ? (arrival?.overTabs ?? false) : miniPlayerOverTabs(path)}
      arrival={arrival}
      live={!yields}
      rests={yields && !folding}
    />
  )
}
