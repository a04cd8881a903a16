import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { message } from '@/copy/message'
import { appColumn, appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { linkProps } from '@/design/navigation/linkProps'
import { LoadState } from '@/design/pieces/LoadState'
import { theme, web } from '@/design/theme'
import { useColumnWidth } from '@/design/useColumnWidth'
import { useTitleLines } from '@/design/useLargeText'
import { postTextPlain } from '@/rules/channels/postTextRuns'
import { episodePostsOf } from '@/rules/channels/workPosts'
import { AdultMark } from './AdultMark'
import { PostPrice } from './PostPrice'
import { shortDay } from './postTime'
import { usePostCopy } from './usePostCopy'
import { useAllWorkPosts } from './useAllWorkPosts'

interface EpisodeStoriesProps {
  workId: string
  episodeId: string
  workSlug?: string
}

const MAX_CARDS = 3
const MAX_CARD_WIDTH = 240
const CARD_GAP = theme.space[8]

/** The channel's posts about the episode that is playing, as a row of cards. */
export const EpisodeStories = (props: EpisodeStoriesProps) => (
  <EpisodeStoryList key={`${props.workId}:${props.episodeId}`} {...props} />
)

function EpisodeStoryList({ workId, episodeId, workSlug }: EpisodeStoriesProps) {
  const copy = usePostCopy()
  const columnWidth = useColumnWidth()
  const isColumnNarrower = useWindowDimensions().width > appColumn.maxWidth
  const width = isColumnNarrower
    ? // All cards fit, as the column would cut off the last one in the middle of the window.
      (columnWidth - (MAX_CARDS - 1) * CARD_GAP) / MAX_CARDS
    : // Less than the page's width, so that the next card is partly visible.
      Math.min(MAX_CARD_WIDTH, Math.round(columnWidth * 0.72))
  const state = useAllWorkPosts(workId)
  const stories = episodePostsOf(state.data ?? [], episodeId)
  if (stories.length === 0) {
    if (!state.loading && !state.error) return null
    return (
      <View style={styles.section}>
        <KSectionHead title={copy.storiesHead} titleLines={2} />
        <LoadState state={state} />
      </View>
    )
  }
  return (
    <View style={styles.section}>
      <KSectionHead
        title={copy.storiesHead}
        titleLines={2}
        count={stories.length}
        more={
          workSlug
            ? { href: `/work/${encodeURIComponent(workSlug)}?tab=posts`, label: copy.seeAll }
            : undefined
        }
      />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.rail}
        contentContainerStyle={styles.cards}
      >
        {stories.slice(0, MAX_CARDS).map(post => (
          <StoryCard key={post.id} post={post} width={width} />
        ))}
      </ScrollView>
    </View>
  )
}

function StoryCard({ post, width }: { post: PublicChannelPost; width: number }) {
  const titleLines = useTitleLines(1)
  const { locale } = useVorda()
  const copy = usePostCopy()
  const { id, adult, coinPrice, createdAt } = post
  const title = postTextPlain(post.title || copy.postKind)
  const price = coinPrice ? copy.coins(coinPrice) : message(locale, 'attendance.resumeFree')
  return (
    <Pressable
      accessibilityLabel={[title, price, ...(adult ? [copy.adultOnly] : [])].join(', ')}
      {...linkProps(`/post/${encodeURIComponent(id)}`)}
      style={({ pressed }) => [{ width }, pressed && styles.pressed]}
    >
      <KCard outline>
        <View style={styles.head}>
          <AdultMark adult={adult} />
          <Text numberOfLines={titleLines} style={styles.title}>
            {title}
          </Text>
          <PostPrice coin={coinPrice} />
        </View>
        <Text numberOfLines={1} style={styles.meta}>
          {`${copy.postKind} · ${shortDay(createdAt, locale)}`}
        </Text>
      </KCard>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  section: { gap: theme.space[12], paddingHorizontal: web.gutter },
  /** Cancels the page's padding, so that the cards scroll up to the screen's edges. */
  rail: { marginHorizontal: -web.gutter },
  cards: { gap: CARD_GAP, paddingHorizontal: web.gutter },
  pressed: { opacity: 0.85 },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  title: { ...appText.labelMedium, flex: 1, color: web.text1 },
  meta: { ...appText.caption, marginTop: theme.space[4], color: web.text3 },
})
