import { startTransition, useDeferredValue, useEffect, useRef, useState, useSyncExternalStore } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useRefreshMarkedOnFocus } from '@/client/load/useRefreshMarkedOnFocus'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { theme, web } from '@/design/theme'
import { useFirstContentShown } from '@/features/engagement/firstContent'
import { HomePrompts } from '@/features/engagement/HomePrompts'
import { AppFooter } from '@/features/support/AppFooter'
import { createDeferredViewport } from '@/rules/catalog/createDeferredViewport'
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
import { useBannerVisibility } from '../parts/home/useBannerVisibility'
import { useContinueWatching } from '../parts/home/useContinueWatching'
import { useDeferredAccessibility } from '../parts/home/useDeferredAccessibility'
import { useHomeContent } from '../parts/home/useHomeContent'
import { useHomeViews } from '../parts/home/useHomeViews'
import { GenrePanel } from '../parts/series/GenrePanel'
import { useHomeCatalog } from '../useHomeCatalog'

const VIEWS = ['all', 'series', 'channels'] as const

/** The header gets a solid background once the page is scrolled further than this, in points. */
const SCROLLED_PT = 8

/**
 * Approximate number of shelves in the window before scrolling. Header and hero are 560 points high, and a
 * shelf 250.
 */
const shelvesInSight = (height: number) => Math.max(1, Math.ceil((height - 560) / 250))

/** The home screen, with views for all shelves, the series catalog and the channels. */
export function HomeScreen() {
  const { locale } = useVorda()
  const { height } = useWindowDimensions()
  const catalog = useHomeCatalog()
  const started = useContinueWatching()
  const { views, change } = useHomeViews()
  /**
   * Deferred, so that the chips react to a tap at once. The last view stays until the new one has rendered.
   */
  const shown = useDeferredValue(views)
  const { visible, onScrollOffset, onBannerLayout } = useBannerVisibility()
  const [now] = useState(() => new Date())
  const [seed, setSeed] = useState(newShuffleSeed)
  const [refreshes, setRefreshes] = useState(0)
  const [solid, setSolid] = useState(false)
  const filled = useHeaderBackgroundFade(solid)
  const [paused, setPaused] = useState(false)
  const [released, setReleased] = useState(false)
  /**
   * Picture of the work in the middle of the hero. While it is undefined, `HeroLight` loads nothing, so that
   * the hero's own picture loads first.
   */
  const [art] = useState(() => createStore<string | null | undefined>(undefined))
  const [viewport] = useState(() => createDeferredViewport(height, shelvesInSight(height)))
  const offset = useRef(0)
  useDeferredAccessibility(viewport)
  useRefreshMarkedOnFocus()

  useEffect(() => viewport.move(offset.current, height), [viewport, height])

  const content = useHomeContent(catalog.data)
  const [first] = content.heroes
  const release = () => startTransition(() => setReleased(true))

  function scrolled(y: number) {
    onScrollOffset(y)
    offset.current = y
    viewport.move(y, height)
    setSolid(y > SCROLLED_PT)
    if (y > SCROLLED_PT) {
      release()
      viewport.allowAll()
    }
  }

  function dragged(dragging: boolean) {
    setPaused(dragging)
    viewport.allowAll()
  }

  const { reload } = catalog
  const { reload: reloadStarted } = started
  async function readAgain() {
    setRefreshes(count => count + 1)
    await Promise.all([reload(), reloadStarted()])
  }

  function refresh() {
    void readAgain()
    setSeed(newShuffleSeed())
  }

  return (
    <DeferredViewport value={viewport}>
      <ConsumerPage
        testID="home-screen"
        refreshing={catalog.loading && catalog.data !== null && !catalog.stale}
        onRefresh={refresh}
        onScrollOffset={scrolled}
        onDrag={dragged}
        solidHeader={solid}
        stickyHeaderIndices={STICKY_HEADER_INDICES}
        view={shown.view === 'all' ? undefined : `${shown.view} ${shown.filterResets}`}
        backdrop={
          <HeroLight art={art} first={first && workArtwork(first, true)} dim={shown.view !== 'all'} />
        }
      >
        <View>
          <Animated.View style={[styles.fill, filled]} />
          <HomeSectionChips
            label={message(locale, 'home.sectionsLabel')}
            chips={VIEWS.map(value => ({ value, text: phrase(homeWords[value], locale) }))}
            value={views.view}
            overPicture={shown.view === 'all' && !solid}
            onPick={view => change({ view })}
          />
        </View>
        {shown.view === 'all' && (
          <HomeAllView
            catalog={catalog}
            onRetry={readAgain}
            content={content}
            started={started}
            visible={visible}
            paused={paused}
            onArt={art.set}
            onDrawn={release}
            onBannerLayout={onBannerLayout}
            mayLoadPictures={released}
            refresh={refreshes}
            seed={seed}
            now={now}
          />
        )}
        {shown.view === 'channels' && (
          <ChannelsPanel
            sort={shown.channelSort}
            onSort={channelSort => change({ channelSort })}
            refresh={refreshes}
          />
        )}
        {shown.view === 'series' && (
          <GenrePanel
            key={shown.filterResets}
            initialTag={shown.filters.tag}
            initialGenre={shown.filters.genre}
            query={shown.filters.q}
            catalog={catalog}
            sort={shown.seriesSort}
            onSort={seriesSort => change({ seriesSort })}
          />
        )}
        {(catalog.data || catalog.error) && <Footer />}
      </ConsumerPage>
      {views.view !== 'all' && <HomeBackHandler onBack={() => change({ view: 'all' })} />}
      <HomePrompts started={started.items[0] ?? null} />
    </DeferredViewport>
  )
}

interface HeroLightProps extends Pick<HomeAmbientProps, 'dim'> {
  /**
   * The picture in the middle of the hero. Null if that work has none, undefined until the hero has reported
   * it.
   */
  art: Store<string | null | undefined>
  /** Picture of the first featured work, used when `art` is null; undefined without a hero. */
  first: string | null | undefined
}

/**
 * The light behind the hero. It is a separate component, so that a new picture does not re-render the whole
 * screen.
 */
function HeroLight({ art, first, dim }: HeroLightProps) {
  const shown = useSyncExternalStore(art.subscribe, art.get, art.get)
  const known = first !== undefined && shown !== undefined
  return <HomeAmbient uri={known ? (shown ?? first) : null} dim={dim} />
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
