import { StyleSheet, Text, View, type LayoutRectangle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import type { HomeContent } from '@/rules/catalog/homeContent'
import { homeResumeEpisodes } from '@/rules/catalog/homeHeroAction'
import { HomeHero, type HomeHeroProps } from '../../HomeHero'
import type { HomeCatalog } from '../../useHomeCatalog'
import { HomeFeed } from './HomeFeed'
import { HomeLoadMessage } from './HomeLoadMessage'
import type { useContinueWatching } from './useContinueWatching'

interface HomeAllViewProps extends Pick<HomeHeroProps, 'visible' | 'held' | 'onArt' | 'onDrawn'> {
  catalog: HomeCatalog
  onRetry: () => Promise<void>
  content: HomeContent
  continueWatching: ReturnType<typeof useContinueWatching>
  onBannerLayout: (place: LayoutRectangle) => void
  /** True when the pictures below the hero may load. */
  mayLoadPictures: boolean
  refresh: number
  seed: number
  now: Date
}

/** The "all" view of the home screen: the hero and the shelves below it. */
export function HomeAllView({
  catalog,
  onRetry,
  content,
  continueWatching,
  visible,
  held,
  onArt,
  onDrawn,
  onBannerLayout,
  mayLoadPictures,
  refresh,
  seed,
  now,
}: HomeAllViewProps) {
  const { locale } = useVorda()
  const { data, error, loading, expectsAccount } = catalog
  const hasHeroes = content.heroes.length > 0
  // True while the shelves may not load their pictures, because the hero's first one is still loading.
  const waitsForHero = hasHeroes && !mayLoadPictures
  // True while unfinished videos load or are expected. The page then reserves space for them.
  const waitsForContinueWatching = continueWatching.waiting || expectsAccount
  const isEmpty = data && !loading && !error && !hasHeroes && content.works.length === 0
  return (
    <>
      <HomeLoadMessage catalog={catalog} onRetry={onRetry} />
      <View
        testID={hasHeroes ? 'first-content' : undefined}
        onLayout={({ nativeEvent }) => onBannerLayout(nativeEvent.layout)}
      >
        <HomeHero
          works={content.heroes}
          resume={homeResumeEpisodes(continueWatching.items)}
          visible={visible}
          held={held}
          onArt={onArt}
          onDrawn={onDrawn}
        />
      </View>
      {(data || error) && (
        <HomeFeed
          content={content}
          unfinishedVideos={continueWatching.items}
          waiting={waitsForContinueWatching}
          deferred={waitsForHero}
          refresh={refresh}
          seed={seed}
          now={now}
        />
      )}
      {isEmpty && <Text style={styles.empty}>{message(locale, 'home.emptyTitle')}</Text>}
    </>
  )
}

const styles = StyleSheet.create({
  empty: { ...appText.body, color: web.text2, textAlign: 'center', padding: theme.space[40] },
})
