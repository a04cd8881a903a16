import { router } from 'expo-router'
import { startTransition, useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useWorkSpecials, useWorkVideos } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appType } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { KThumb } from '@/design/kit/KThumb'
import { LoadState } from '@/design/pieces/LoadState'
import { useLoadedAfterContent } from '@/design/skeleton/useLoadedAfterContent'
import { theme, web } from '@/design/theme'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { href } from '@/platform/links'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { episodePostsOf } from '@/rules/channels/workPosts'
import { isUpcomingAccess } from '@/rules/episodes/accessLabels'
import { contentAdult, contentThumbnail } from '@/rules/episodes/ageLock'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { watchListEntries, type WatchListEntry } from '@/rules/playback/watchListEntries'
import { watchListTexts } from '@/rules/playback/watchListTexts'
import { watchPath } from '@/rules/watch/watchPath'
import { ListCopy } from './parts/ListCopy'

interface WatchEpisodeListProps {
  detail: WorkDetail
  /** Id of the episode or video that this page shows. */
  currentId: string
}

/** Number of rows that are visible below a player at first. The other rows are rendered afterwards. */
const FIRST_ROWS = 5

/** All episodes and videos of a work. Pressing one plays it on this page. */
export function WatchEpisodeList({ detail, currentId }: WatchEpisodeListProps) {
  const { locale } = useVorda()
  const { work } = detail
  const [latestFirst, setLatestFirst] = useState(false)
  const videos = useWorkVideos(work.id)
  const specials = useWorkSpecials(work.id)
  const { posts } = useWorkPosts(work.id)
  // True when the trailer loads after the episodes. It is then shown below them, so that they don't move.
  const trailersLast = useLoadedAfterContent(work.id, videos.loading)
  const entries = watchListEntries(
    detail,
    latestFirst,
    videos.data ?? undefined,
    specials.data ?? undefined,
    latestFirst || trailersLast,
  )
  const total = entries.length
  // The first render contains only the visible rows, so that the list appears sooner.
  const [showsAll, setShowsAll] = useState(false)
  useEffect(() => startTransition(() => setShowsAll(true)), [])
  const firstSpecialIndex = entries.findIndex(entry => entry.section)
  /** Posts belong to episodes, not to trailers or other videos. */
  const postCountOf = ({ item, video }: WatchListEntry) => (video ? 0 : episodePostsOf(posts, item.id).length)

  return (
    <View style={styles.list}>
      <View style={styles.head}>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {work.title}
          {total > 0 && (
            <Text style={styles.total}>{`  ${message(locale, 'watch.listTotal', { total })}`}</Text>
          )}
        </Text>
        <KChips accessibilityLabel={message(locale, 'watch.episodeOrder')}>
          <KChip pressed={latestFirst} onPress={() => setLatestFirst(true)}>
            {message(locale, 'watch.latestFirst')}
          </KChip>
          <KChip pressed={!latestFirst} onPress={() => setLatestFirst(false)}>
            {message(locale, 'watch.fromEpisodeOne')}
          </KChip>
        </KChips>
        <LoadState state={videos} skeleton={null} />
        <LoadState state={specials} skeleton={null} />
      </View>
      {entries.slice(0, showsAll ? total : FIRST_ROWS).map((entry, index) => (
        <View key={entry.item.id}>
          {index === firstSpecialIndex && (
            <Text accessibilityRole="header" style={styles.section}>
              {contentTerm('specials', locale)}
            </Text>
          )}
          <Row entry={entry} work={work} current={entry.item.id === currentId} posts={postCountOf(entry)} />
        </View>
      ))}
    </View>
  )
}

interface RowProps {
  entry: WatchListEntry
  work: WorkDetail['work']
  current: boolean
  posts: number
}

function Row({ entry, work, current, posts }: RowProps) {
  const { locale } = useVorda()
  const { item, after, video } = entry
  // True for a special that is listed below its episode.
  const isBelowEpisode = after !== null
  const { spoken, ...texts } = watchListTexts(entry, posts, locale)
  const upcoming = !video && isUpcomingAccess(item.access.state)
  const disabled = current || upcoming
  const adult = contentAdult(item, work.rating) ? message(locale, 'contentRating.adultLabel') : undefined
  const watchedSeconds = video ? 0 : item.progressSeconds
  const { durationSeconds } = item

  function open() {
    const specialPath = `/watch/video/${encodeURIComponent(item.id)}?work=${encodeURIComponent(work.slug)}`
    router.replace(href(video ? specialPath : watchPath(item.id)))
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([spoken, adult])}
      {...ariaState({ selected: current, disabled }, 'aria-current')}
      disabled={disabled}
      onPress={open}
      style={({ pressed }) => [
        styles.row,
        isBelowEpisode && styles.indented,
        current && styles.current,
        upcoming && !current && styles.upcoming,
        pressed && styles.pressed,
      ]}
    >
      <KThumb
        ratio="wide"
        size="s"
        image={contentThumbnail(item, work.rating, work.heroUrl)}
        // The title replaces a missing picture, except for the current item, whose picture has a play icon
        // over it.
        fallback={current ? undefined : item.title}
        ageLabel={adult}
        time={clockLabel(durationSeconds)}
        progress={
          watchedSeconds > 0 && durationSeconds > 0
            ? Math.min(1, watchedSeconds / durationSeconds)
            : undefined
        }
        layout={styles.thumb}
      >
        {current && (
          <View style={styles.playing}>
            <Icon name="playerPlay" size={24} color={web.text1} filled />
          </View>
        )}
      </KThumb>
      <ListCopy {...texts} posts={posts} access={video ? null : item.access} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  list: { gap: theme.space[4] },
  head: { gap: theme.space[12], paddingHorizontal: web.gutter, paddingBottom: theme.space[4] },
  title: { ...appType.subtitle, color: web.text1 },
  total: { ...appType.label, color: web.text3 },
  section: {
    ...appType.subtitle,
    color: web.text1,
    paddingHorizontal: web.gutter,
    paddingTop: theme.space[16],
    paddingBottom: theme.space[8],
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    paddingHorizontal: web.gutter,
    paddingVertical: theme.space[8],
  },
  indented: {
    marginLeft: theme.space[24],
    paddingLeft: theme.space[12],
    borderLeftWidth: 2,
    borderLeftColor: web.line,
  },
  current: { backgroundColor: web.surface2 },
  upcoming: { opacity: 0.55 },
  pressed: { opacity: 0.7 },
  thumb: { width: 120 },
  playing: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.media,
    backgroundColor: web.scrimHalf,
    pointerEvents: 'none',
  },
})
