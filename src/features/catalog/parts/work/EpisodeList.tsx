import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import type { WorkDetail } from '@/contract/works'
import { message } from '@/copy/message'
import { appLine, appSpace } from '@/design/appStyles'
import { goTo } from '@/design/navigation/goTo'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { ClipGridSkeleton } from '@/design/skeleton/ClipGridSkeleton'
import { useArrival } from '@/design/skeleton/useArrival'
import { theme } from '@/design/theme'
import { useColumnWidth } from '@/design/useColumnWidth'
import { EpisodePosts } from '@/features/channels/EpisodePosts'
import {
  filterEpisodeList,
  inSortOrder,
  type EpisodeListFilter,
  type ListSort,
} from '@/rules/catalog/episodeListFilter'
import { SPECIALS_GRID, videoCardWidth } from '@/rules/catalog/videoGrid'
import { episodePath, videoPath } from '@/rules/catalog/workPaths'
import type { Trailer, WorkSections } from '@/rules/catalog/workSections'
import { workWords } from '@/rules/catalog/workWords'
import { episodePostsOf } from '@/rules/channels/workPosts'
import { contentAdult, contentAgeLocked, contentThumbnail } from '@/rules/episodes/ageLock'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { phrase } from '@/rules/phrase'
import { EPISODE_ROW_HEIGHT, EpisodeRow } from './EpisodeRow'
import { VirtualizedRows } from './VirtualizedRows'
import { SpecialCard } from './SpecialCard'
import { TrailerFeature } from './TrailerFeature'

export interface EpisodeListProps {
  detail: WorkDetail
  sections: WorkSections
  /** Load states of the videos and specials; null for a draft, which loads nothing. */
  reads: { videos: LoadResult<unknown>; specials: LoadResult<unknown> } | null
  posts: readonly PublicChannelPost[]
  postsLoading: boolean
  /** Shown for videos that have no picture of their own. */
  backdrop: string | null
  filter: EpisodeListFilter
  sort: ListSort
}

/** The trailer, episodes and specials of a work that match `filter`. */
export function EpisodeList({
  detail,
  sections,
  reads,
  posts,
  postsLoading,
  backdrop,
  filter,
  sort,
}: EpisodeListProps) {
  const { work } = detail
  const { locale } = useVorda()
  const width = videoCardWidth(SPECIALS_GRID, useColumnWidth())
  const { videoSpecials } = sections
  const draft = reads === null
  const items = filterEpisodeList(sections, filter, sort)
  // True when the posts loaded after the list was first rendered. They then fade in.
  const postsArrived = useArrival(!postsLoading)
  const trailer = filter === 'all' || filter === 'main' ? sections.trailer : null
  // The "All" list has a fixed order.
  const specialsSort = filter === 'special' ? sort : 'asc'
  const includesSpecials = filter === 'all' || filter === 'special'
  const waiting = reads !== null && [reads.videos, reads.specials].some(read => read.loading && !read.data)
  const hasOtherVideos = sections.trailer !== null || videoSpecials.length > 0
  const isEmpty = items.length === 0 && !hasOtherVideos && !waiting

  /** Creators see the pictures of their own drafts even when viewers must verify their age. */
  const thumbnailOf = (video: Trailer['item'] | (typeof videoSpecials)[number]) =>
    draft ? video.thumbnailUrl || backdrop : contentThumbnail(video, work.rating, backdrop)

  /** In the "All" list, the posts about an episode appear below that episode. */
  function renderPostsAbout({ id }: { id: string }) {
    const episodePosts = filter === 'all' ? episodePostsOf(posts, id) : []
    return episodePosts.length > 0 && <EpisodePosts posts={episodePosts} reveal={postsArrived} />
  }

  return (
    <View>
      {trailer && (
        <TrailerFeature
          title={
            trailer.item.title ||
            (trailer.kind === 'episode'
              ? contentTerm('trailer', locale)
              : message(locale, 'workDetail.mainTrailer'))
          }
          work={work.title}
          seconds={trailer.item.durationSeconds}
          image={thumbnailOf(trailer.item)}
          disabled={draft}
          onPress={() =>
            goTo(trailer.kind === 'episode' ? episodePath(trailer.item) : videoPath(trailer.item, work))
          }
        />
      )}
      {trailer?.kind === 'episode' && renderPostsAbout(trailer.item)}
      {items.length > 0 && (
        <View style={!trailer && styles.ruled}>
          <VirtualizedRows
            items={items}
            rowHeight={EPISODE_ROW_HEIGHT}
            renderRow={item => (
              <Fragment key={item.id}>
                <EpisodeRow item={item} rating={work.rating} draft={draft} />
                {renderPostsAbout(item)}
              </Fragment>
            )}
          />
        </View>
      )}
      {isEmpty && <EmptyShowcase art="episodes" title={phrase(workWords.noEpisodes, locale)} />}
      {includesSpecials && reads && (
        <LoadState
          state={reads.specials}
          skeleton={
            !reads.specials.data && (
              <ClipGridSkeleton count={2} columns={2} ratio={9 / 16} gap={appSpace.card} />
            )
          }
        />
      )}
      {includesSpecials && videoSpecials.length > 0 && (
        <View style={[styles.grid, items.length > 0 && styles.below]}>
          {inSortOrder(videoSpecials, specialsSort).map(video => (
            <SpecialCard
              key={video.id}
              title={video.title}
              seconds={video.durationSeconds}
              image={thumbnailOf(video)}
              adult={contentAdult(video, work.rating)}
              ageLocked={!draft && contentAgeLocked(video, work.rating)}
              width={width}
              disabled={draft}
              onPress={() => goTo(videoPath(video, work))}
            />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  ruled: { borderTopWidth: appLine.width, borderTopColor: appLine.color },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: SPECIALS_GRID.gap,
    rowGap: SPECIALS_GRID.rowGap,
  },
  below: { marginTop: theme.space[8] },
})
