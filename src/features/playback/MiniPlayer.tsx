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
  const pageHasVideo = miniPlayerYields(path)
  const isWatchPage = path.startsWith('/watch/')
  const episodeId = target?.episodeId ?? null

  // The page on which the effect below last ran, and the episode that the mini player had there.
  const lastPage = useRef<{ episodeId: string; path: string; isWatchPage: boolean } | null>(null)
  // Closes the mini player when the viewer opens another page with its own video.
  useEffect(() => {
    const previousPage = lastPage.current?.episodeId === episodeId ? lastPage.current : null
    lastPage.current = episodeId === null ? null : { episodeId, path, isWatchPage }
    if (episodeId === null) return
    if (!pageHasVideo) {
      miniPlayerArrival.clear()
      return
    }
    const isOtherPage = previousPage !== null && previousPage.path !== path
    // The bar stays open when the watch page has folded into it and the shorts below that page appear.
    const isBackOnShorts = !isWatchPage && previousPage?.isWatchPage === true
    if (isOtherPage && !isBackOnShorts) miniPlayer.close()
  }, [episodeId, pageHasVideo, isWatchPage, path])

  // On a page with its own video, the bar is shown only once a watch page starts to fold into it.
  if (!target || (pageHasVideo && !arrival)) return null
  return (
    <MiniBar
      key={target.episodeId}
      target={target}
      // While the watch page folds, `path` is still that page's, and only `arrival` knows the page below.
      overTabs={pageHasVideo ? (arrival?.overTabs ?? false) : miniPlayerOverTabs(path)}
      arrival={arrival}
      live={!pageHasVideo}
      arriving={pageHasVideo && isWatchPage}
    />
  )
}
