import { startTransition, useDeferredValue, useState, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useRefreshMarkedOnFocus } from '@/client/load/useRefreshMarkedOnFocus'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { theme, web } from '@/design/theme'
import { useFirstContentShown } from '@/features/engagement/firstContent'
import { HomePrompts } from '@/features/engagement/HomePrompts'
import { AppFooter } from '@/features/support/AppFooter'
import { homeWords } from '@/rules/catalog/homeWords'
import { newShuffleSeed } from '@/rules/catalog/shuffledRow'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { createStore, type Store } from '@/rules/createStore'
import { phrase } from '@/rules/phrase'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { useHeaderBackgroundFade } from '@/frame/useHeaderBackgroundFade'
import { ChannelsPanel } from '../parts/channels/ChannelsPanel'
import { HomeBackHandler } from '../parts/home/HomeBackHandler'
import { DeferredViewport } from '../parts/home/DeferredViewport'
import { HomeAllView } from '../parts/home/HomeAllView'
import { HomeAmbient, type HomeAmbientProps } from '../parts/home/HomeAmbient'
import { HomeSectionChips } from '../parts/home/HomeSectionChips'
import { useContinueWatching } from '../parts/home/useContinueWatching'
import { useHomeContent } from '../parts/home/useHomeContent'
import { useHomeScroll } from '../parts/home/useHomeScroll'
import { useHomeViews } from '../parts/home/useHomeViews'
import { GenrePanel } from '../parts/series/GenrePanel'
import { useHomeCatalog } from '../useHomeCatalog'

const VIEWS = ['all', 'series', 'channels'] as const

/** The home screen, with views for all shelves, the series catalog and the channels. */
export function HomeScreen() {
  const { locale } = useVorda()
  const catalog = useHomeCatalog()
  const continueWatching = useContinueWatching()
  const { viewState, changeView } = useHomeViews()
  // Deferred, so that the chips react to a tap at once. The last view stays until the new one has rendered.
  const shownState = useDeferredValue(viewState)
  // `refresh` needn't renew `now`. Works that have come out since then have a `latestEpisode` in the reloaded
  // catalog, so the shelves sort them as released anyway.
  const [now] = useState(() => new Date())
  const [seed, setSeed] = useState(newShuffleSeed)
  const [refreshes, setRefreshes] = useState(0)
  // True once the shelves may load their pictures: the hero's first one has loaded or takes too long, or the
  // viewer has scrolled.
  const [mayLoadPictures, setMayLoadPictures] = useState(false)
  const allowPictures = () => startTransition(() => setMayLoadPictures(true))
  const { viewport, isHeroVisible, isScrolled, isDragging, onBannerLayout, handleScroll, handleDrag } =
    useHomeScroll({ onScrolled: allowPictures })
  const fillStyle = useHeaderBackgroundFade(isScrolled)
  // Picture of the work in the middle of the hero. While it is undefined, `HeroLight` loads nothing, so that
  // the hero's own picture loads first.
  const [artStore] = useState(() => createStore<string | null | undefined>(undefined))
  useRefreshMarkedOnFocus()

  const content = useHomeContent(catalog.data)
  const [firstHero] = content.heroes
  const firstWidePicture = firstHero && workArtwork(firstHero, true)

  const { reload } = catalog
  const { reload: reloadContinueWatching } = continueWatching
  async function reloadAll() {
    setRefreshes(count => count + 1)
    await Promise.all([reload(), reloadContinueWatching()])
  }

  function refresh() {
    void reloadAll()
    setSeed(newShuffleSeed())
  }

  return (
    <DeferredViewport value={viewport}>
      <ConsumerPage
        testID="home-screen"
        refreshing={catalog.loading && catalog.data !== null && !catalog.stale}
        onRefresh={refresh}
        onScrollOffset={handleScroll}
        onDrag={handleDrag}
        solidHeader={isScrolled}
        stickyHeaderIndices={STICKY_HEADER_INDICES}
        view={shownState.view === 'all' ? undefined : `${shownState.view} ${shownState.filterResets}`}
        backdrop={
          <HeroLight artStore={artStore} firstPicture={firstWidePicture} dim={shownState.view !== 'all'} />
        }
      >
        <View>
          <Animated.View style={[styles.fill, fillStyle]} />
          <HomeSectionChips
            label={message(locale, 'home.sectionsLabel')}
            chips={VIEWS.map(value => ({ value, text: phrase(homeWords[value], locale) }))}
            value={viewState.view}
            overPicture={shownState.view === 'all' && !isScrolled}
            onPick={view => changeView({ view })}
          />
        </View>
        {shownState.view === 'all' && (
          <HomeAllView
            catalog={catalog}
            onRetry={reloadAll}
            content={content}
            continueWatching={continueWatching}
            visible={isHeroVisible}
            held={isDragging}
            onArt={artStore.set}
            onDrawn={allowPictures}
            onBannerLayout={onBannerLayout}
            mayLoadPictures={mayLoadPictures}
            refresh={refreshes}
            seed={seed}
            now={now}
          />
        )}
        {shownState.view === 'channels' && (
          <ChannelsPanel
            sort={shownState.channelSort}
            onSort={channelSort => changeView({ channelSort })}
            refresh={refreshes}
          />
        )}
        {shownState.view === 'series' && (
          <GenrePanel
            key={shownState.filterResets}
            initialTag={shownState.filters.tag}
            initialGenre={shownState.filters.genre}
            query={shownState.filters.q}
            catalog={catalog}
            sort={shownState.seriesSort}
            onSort={seriesSort => changeView({ seriesSort })}
          />
        )}
        {(catalog.data || catalog.error) && <Footer />}
      </ConsumerPage>
      {viewState.view !== 'all' && <HomeBackHandler onBack={() => changeView({ view: 'all' })} />}
      <HomePrompts started={continueWatching.items[0] ?? null} />
    </DeferredViewport>
  )
}

interface HeroLightProps extends Pick<HomeAmbientProps, 'dim'> {
  /**
   * The picture in the middle of the hero. Null if that work has none, undefined until the hero has reported
   * it.
   */
  artStore: Store<string | null | undefined>
  /** Picture of the first featured work, used when `artStore` has null; undefined without a hero. */
  firstPicture: string | null | undefined
}

/**
 * The light behind the hero. It is a separate component, so that a new picture does not re-render the whole
 * screen.
 */
function HeroLight({ artStore, firstPicture, dim }: HeroLightProps) {
  const heroPicture = useSyncExternalStore(artStore.subscribe, artStore.get, artStore.get)
  const isKnown = firstPicture !== undefined && heroPicture !== undefined
  return <HomeAmbient uri={isKnown ? (heroPicture ?? firstPicture) : null} dim={dim} />
}

const Footer = () => useFirstContentShown() && <AppFooter />

/** Index of the row of view chips, which stays at the top. */
const STICKY_HEADER_INDICES = [0]

const styles = StyleSheet.create({
  /**
   * Background of the view chips. It ends a little below them, so that scrolled content doesn't touch the
   * mark of the selected chip.
   */
  fill: {
    ...StyleSheet.absoluteFill,
    bottom: -theme.space[8],
    backgroundColor: web.canvas,
    pointerEvents: 'none',
  },
})
