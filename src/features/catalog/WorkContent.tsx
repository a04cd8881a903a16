import { use, useDeferredValue, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { useWorkSpecials, useWorkVideos } from '@/client/reads'
import { useRead, type LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { PublicWorkSpecial, PublicWorkVideo, WorkDetail } from '@/contract/works'
import { communityTabCount, workCommentCount } from '@/copy/labels'
import { appColumn } from '@/design/appStyles'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { theme, web } from '@/design/theme'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { WorkCommunity } from '@/features/comments/WorkCommunity'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { workSections, type WorkSections } from '@/rules/catalog/workSections'
import { activeWorkTab, workTabs, type WorkTab } from '@/rules/catalog/workTabs'
import { workWords } from '@/rules/catalog/workWords'
import { phrase } from '@/rules/phrase'
import { EpisodesPanel, type EpisodeListOptions } from './parts/work/EpisodesPanel'
import { ShortsPanel } from './parts/work/ShortsPanel'
import { WorkBackdrop } from './parts/work/WorkBackdrop'
import { WorkHero } from './parts/work/WorkHero'
import { WorkPoster } from './parts/work/WorkPoster'
import { WORK_TAB_BAR_HEIGHT, WorkTabBar } from './parts/work/WorkTabBar'
import { WorkScrollContext } from './parts/work/workScroll'
import { PosterZoomTarget } from './PosterZoomTarget'

interface WorkContentProps {
  detail: WorkDetail
  /** The videos of a draft. When set, the page sends no requests and its links do nothing. */
  preview?: readonly PublicWorkVideo[]
  previewSpecials?: readonly PublicWorkSpecial[]
  /** Opens the page with the posts selected instead of the episodes. */
  postsFirst?: boolean
  /** True while the picture of the card that opened the page covers the poster. */
  underStandIn?: boolean
  onPosterDrawn?: () => void
  zoomElsewhere?: boolean
}

function workPictures(work: WorkDetail['work'], draft: boolean) {
  if (!draft) return { poster: workArtwork(work), backdrop: workArtwork(work, true) }
  return {
    poster: work.posterUrl || work.heroUrl || null,
    backdrop: work.heroUrl || work.posterUrl || null,
  }
}

/** The trailers of a work, and the specials that are not in its episode list. */
function otherVideos(videos: readonly PublicWorkVideo[] | null, { videoSpecials }: WorkSections) {
  const trailers = (videos ?? []).filter(({ kind }) => kind === 'TRAILER')
  return [
    ...trailers.map(({ id, title }) => ({ id, title, kind: 'TRAILER' as const })),
    ...videoSpecials.map(({ id, title }) => ({ id, title, kind: 'SPECIAL' as const })),
  ]
}

/** A space as wide as a digit, which keeps the tabs in place until the count has loaded. */
const COUNT_PLACEHOLDER = '\u2007'
const countPlaceholder = ({ data, loading }: LoadResult<unknown>) =>
  loading && !data ? COUNT_PLACEHOLDER : undefined

/**
 * Returns the number of comments on a work. Call `reportCount` with a newer number, which then counts until
 * `comments` reloads. Without a `workId`, no request is sent.
 */
function useCommentCount(workId: string | null) {
  // Only the number of comments is needed here, so the request asks for a single one.
  const comments = useRead<'publicWorkComments'>(
    workId === null ? null : `/api/beta/works/${encodeURIComponent(workId)}/public-comments?limit=1`,
  )
  const [report, setReport] = useState<{ count: number; replaces: typeof comments.data }>()
  const loadedCount = comments.data && workCommentCount(comments.data)
  return {
    comments,
    commentCount: report?.replaces === comments.data ? report.count : loadedCount,
    reportCount: (count: number) => setReport({ count, replaces: comments.data }),
  }
}

/** The content of a work's page: poster and description, then tabs for episodes, shorts and comments. */
export function WorkContent({
  detail,
  preview,
  previewSpecials = [],
  postsFirst = false,
  underStandIn = false,
  onPosterDrawn,
  zoomElsewhere = false,
}: WorkContentProps) {
  const { locale } = useVorda()
  const { work } = detail
  const draft = preview !== undefined
  // Null for a draft, for which the reads below load nothing.
  const publicWorkId = draft ? null : work.id
  const videosRead = useWorkVideos(publicWorkId)
  const specialsRead = useWorkSpecials(publicWorkId)
  const { posts, loading: postsLoading } = useWorkPosts(publicWorkId)
  const { comments, commentCount, reportCount } = useCommentCount(publicWorkId)
  const videos = draft ? preview : videosRead.data
  const specials = draft ? previewSpecials : specialsRead.data
  const sections = workSections(detail, { videos, specials, draft })

  const [requestedTab, setRequestedTab] = useState<WorkTab | null>(null)
  const [listOptions, setListOptions] = useState<EpisodeListOptions>({
    filter: postsFirst ? 'post' : 'all',
    sort: 'asc',
  })
  const scroll = use(WorkScrollContext)
  const contentTop = useSharedValue(0)
  const heroHeight = useSharedValue<number | null>(null)
  const tabsTop = useDerivedValue(() => {
    const height = heroHeight.get()
    return height === null ? null : contentTop.get() + height
  })
  const { poster, backdrop } = workPictures(work, draft)

  const panels: Record<WorkTab, ReactNode> = {
    episodes: (
      <EpisodesPanel
        detail={detail}
        sections={sections}
        reads={draft ? null : { videos: videosRead, specials: specialsRead }}
        posts={posts}
        postsLoading={postsLoading}
        backdrop={backdrop}
        options={listOptions}
        onOptions={setListOptions}
      />
    ),
    shorts: (
      <ShortsPanel
        work={work}
        shorts={videos && sections.shorts}
        read={draft ? null : videosRead}
        poster={poster}
      />
    ),
    community: draft ? (
      <EmptyShowcase art="comments" title={phrase(workWords.commentsWillOpen, locale)} />
    ) : (
      <WorkCommunity
        workId={work.id}
        workSlug={work.slug}
        creator={detail.creator}
        episodes={detail.episodes}
        specials={detail.specials ?? []}
        shorts={sections.shorts}
        others={otherVideos(videos, sections)}
        onCount={reportCount}
      />
    ),
  }
  const tabs = workTabs(sections, posts.length > 0)
  const activeTab = activeWorkTab(sections, tabs, requestedTab)
  // Deferred, so that the tabs react to a tap at once and the panel renders after them.
  const shownTab = useDeferredValue(activeTab)

  return (
    <View onLayout={event => contentTop.set(event.nativeEvent.layout.y)}>
      {backdrop && <WorkBackdrop art={backdrop} />}
      <View style={styles.hero} onLayout={event => heroHeight.set(event.nativeEvent.layout.height)}>
        <WorkHero
          detail={detail}
          sections={sections}
          draft={draft}
          poster={
            <PosterZoomTarget elsewhere={zoomElsewhere}>
              <WorkPoster detail={detail} art={poster} underStandIn={underStandIn} onDrawn={onPosterDrawn} />
            </PosterZoomTarget>
          }
        />
      </View>
      {activeTab && (
        <>
          <WorkTabBar
            tabs={tabs}
            activeTab={activeTab}
            shownTab={shownTab}
            counts={{
              episodes: sections.main.length || undefined,
              shorts: sections.shorts.length || countPlaceholder(videosRead),
              community: communityTabCount(commentCount, locale) ?? countPlaceholder(comments),
            }}
            top={tabsTop}
            onTab={setRequestedTab}
          />
          {/* The minimum height keeps the tab bar pinned when a short list replaces a longer one. */}
          <View style={[styles.panel, scroll && { minHeight: scroll.visibleHeight - WORK_TAB_BAR_HEIGHT }]}>
            {shownTab && panels[shownTab]}
          </View>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  hero: { ...appColumn, paddingBottom: theme.space[28] },
  panel: { ...appColumn, paddingTop: theme.space[24], paddingHorizontal: web.gutter },
})
