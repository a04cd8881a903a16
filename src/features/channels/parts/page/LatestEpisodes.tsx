import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { CatalogWorkCard, CreatorDetail } from '@/contract/catalog'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { KThumb } from '@/design/kit/KThumb'
import { goTo } from '@/design/navigation/goTo'
import { LoadState } from '@/design/pieces/LoadState'
import { ClipGridSkeleton } from '@/design/skeleton/ClipGridSkeleton'
import { Reveal } from '@/design/skeleton/Reveal'
import { theme, web } from '@/design/theme'
import { useColumnWidth } from '@/design/useColumnWidth'
import { useLargeScreen } from '@/design/useLargeScreen'
import { useTitleLines } from '@/design/useLargeText'
import { isAdultRating } from '@/rules/auth/ageRules'
import { cardThumbnail } from '@/rules/catalog/cardThumbnail'
import { clockLabel } from '@/rules/catalog/clockLabel'
import {
  recentVideoHref,
  recentVideoKey,
  recentVideos,
  type WorkWithVideo,
} from '@/rules/catalog/recentVideos'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { channelWords } from '@/rules/channels/channelWords'
import { watchItemTitle } from '@/rules/episodes/watchOrder'
import { phrase } from '@/rules/phrase'
import { ChannelSection } from '../ChannelSection'

const MAX_EPISODES = 8

/** The newest videos of a channel, at most one from each series. */
export function LatestEpisodes({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  const { id, episodeCount } = channel
  const read = useRead<'catalog'>(
    `/api/catalog?channelId=${encodeURIComponent(id)}&limit=100&locale=${locale}`,
  )
  const title = phrase(channelWords.latest, locale)
  if (read.error) {
    return (
      <ChannelSection title={title}>
        <LoadState state={read} />
      </ChannelSection>
    )
  }
  const items = recentVideos(read.data?.works ?? [], MAX_EPISODES)
  const showsSkeleton = read.loading && !read.data && episodeCount > 0
  if (items.length === 0 && !showsSkeleton) return null
  return (
    <ChannelSection title={title}>
      <Reveal ready={!showsSkeleton} skeleton={<ClipGridSkeleton count={2} columns={1} ratio={9 / 16} />}>
        <View style={styles.grid}>
          {items.map(item => (
            <LatestEpisodeCard key={recentVideoKey(item.episode)} {...item} />
          ))}
        </View>
      </Reveal>
    </ChannelSection>
  )
}

function LatestEpisodeCard({ work, episode }: WorkWithVideo<CatalogWorkCard>) {
  const titleLines = useTitleLines(1)
  const { locale } = useVorda()
  const columnWidth = useColumnWidth()
  const width = useLargeScreen() ? (columnWidth - web.gap) / 2 : columnWidth
  const title = watchItemTitle(episode, locale)
  const widePicture = workArtwork(work, true)
  const { durationSeconds } = episode
  const adultLabel = isAdultRating(work.rating) ? message(locale, 'homeShelves.adultsOnly') : undefined
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([work.title, title, adultLabel])}
      onPress={() => goTo(recentVideoHref(work, episode))}
      style={{ width }}
    >
      <KThumb
        ratio="wide"
        image={cardThumbnail(episode, widePicture)}
        fallback={work.title}
        time={durationSeconds > 0 ? clockLabel(durationSeconds) : undefined}
        ageLabel={adultLabel}
        layout={{ width }}
      />
      <Text numberOfLines={titleLines} style={styles.title}>
        {title}
      </Text>
      <Text numberOfLines={titleLines} style={styles.work}>
        {work.title}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: web.gap, rowGap: theme.space[20] },
  title: { ...appText.labelMedium, color: web.text1, marginTop: appSpace.caption },
  work: { ...appText.caption, color: web.text3, marginTop: theme.space[2] },
})
