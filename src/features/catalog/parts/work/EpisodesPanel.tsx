import { Fragment } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { Load } from '@/client/useLoad'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import type { PublicChannelPost } from '@/contract/posts'
import type { WorkDetail } from '@/contract/works'
import { appLine, appSpace } from '@/design/appStyles'
import { goTo } from '@/design/navigation/goTo'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { ClipGridSkeleton } from '@/design/skeleton/ClipGridSkeleton'
import { theme, web } from '@/design/theme'
import { EpisodePosts } from '@/features/channels/EpisodePosts'
import { WorkPostRows } from '@/features/channels/WorkPostRows'
import { contentAdult, contentAgeLocked, contentThumbnail } from '@/rules/episodes/ageLock'
import {
  choiceInEffect,
  chosenItems,
  sorted,
  type EpisodeChoice,
  type ListSort,
} from '@/rules/catalog/episodeChoice'
import { SPECIALS_GRID, videoCardWidth } from '@/rules/catalog/videoGrid'
import { episodePath, videoPath } from '@/rules/catalog/workPaths'
import type { Trailer, WorkSections } from '@/rules/catalog/workSections'
import { workWords } from '@/rules/catalog/workWords'
import { episodePostsOf } from '@/rules/channels/workPosts'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { phrase } from '@/rules/phrase'
import { EpisodeChips } from './EpisodeChips'
import { EPISODE_ROW_HEIGHT, EpisodeRow } from './EpisodeRow'
import { RowBlocks } from './RowBlocks'
import { SpecialCard } from './SpecialCard'
import { TrailerFeature } from './TrailerFeature'

export interface EpisodeView {
  chosen: EpisodeChoice
  sort: ListSort
}

interface EpisodesPanelProps {
  detail: WorkDetail
  sections: WorkSections
  /** Of the videos and the specials; null for a draft, which brings its own. */
  reads: { videos: Load<unknown>; specials: Load<unknown> } | null
  posts: readonly PublicChannelPost[]
  /** They came after the page was drawn. */
  postsArrived: boolean
  /** Stands in for a video without a picture. */
  backdrop: string | null
  view: EpisodeView
  onView: (view: EpisodeView) => void
}

export function EpisodesPanel({
  detail,
  sections,
  reads,
  posts,
  postsArrived,
  backdrop,
  view,
  onView,
}: EpisodesPanelProps) {
  const { work } = detail
  const { locale } = useVorda()
  const width = videoCardWidth(SPECIALS_GRID, useWindowDimensions().width - 2 * web.gutter)
  const { main, specialCount, allCount, videoSpecials } = sections
  const draft = reads === null
  const counts = { all: allCount, main: main.length, special: specialCount, post: posts.length }
  const choice = choiceInEffect(view.chosen, counts)
  const items = chosenItems(sections, choice, view.sort)
  const trailer = choice === 'all' || choice === 'main' ? sections.trailer : null
  const withSpecials = choice === 'all' || choice === 'special'
  const waiting = reads !== null && [reads.videos, reads.specials].some(read => read.loading && !read.data)
  const nothing = items.length === 0 && !sections.trailer && videoSpecials.length === 0 && !waiting

  const thumbnailOf = (video: Trailer['item'] | (typeof videoSpecials)[number]) =>
    draft ? video.thumbnailUrl || backdrop : contentThumbnail(video, work.rating, backdrop)

  /** Under All, what was written on an episode stands below it. */
  function postsOn({ id }: { id: string }) {
    const about = choice === 'all' ? episodePostsOf(posts, id) : []
    return about.length > 0 && <EpisodePosts posts={about} reveal={postsArrived} />
  }

  return (
    <View style={styles.panel}>
      {!draft && (main.length > 0 || specialCount > 0 || posts.length > 0) && (
        <EpisodeChips
          chip={choice}
          sort={view.sort}
          counts={counts}
          onChip={chosen => onView({ chosen, sort: 'asc' })}
          onSort={sort => onView({ ...view, sort })}
        />
      )}
      {choice === 'post' ? (
        <WorkPostRows posts={sorted(posts, view.sort)} detail={detail} />
      ) : (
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
          {trailer?.kind === 'episode' && postsOn(trailer.item)}
          {items.length > 0 && (
            <View style={!trailer && styles.ruled}>
              <RowBlocks
                items={items}
                rowHeight={EPISODE_ROW_HEIGHT}
                renderRow={item => (
                  <Fragment key={item.id}>
                    <EpisodeRow item={item} rating={work.rating} draft={draft} />
                    {postsOn(item)}
                  </Fragment>
                )}
              />
            </View>
          )}
          {nothing && <EmptyShowcase art="episodes" title={phrase(workWords.noEpisodes, locale)} />}
          {withSpecials && reads && (
            <LoadState
              state={reads.specials}
              skeleton={
                !reads.specials.data && (
                  <ClipGridSkeleton
                    count={2}
                    columns={2}
                    ratio={0.5625}
                    inset={web.gutter}
                    gap={appSpace.card}
                  />
                )
              }
            />
          )}
          {withSpecials && videoSpecials.length > 0 && (
            <View style={[styles.grid, items.length > 0 && styles.below]}>
              {sorted(videoSpecials, choice === 'special' ? view.sort : 'asc').map(video => (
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
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { gap: theme.space[16] },
  ruled: { borderTopWidth: appLine.width, borderTopColor: appLine.color },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: SPECIALS_GRID.gap,
    rowGap: SPECIALS_GRID.rowGap,
  },
  below: { marginTop: theme.space[8] },
})
