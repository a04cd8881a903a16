import { use, useDeferredValue, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { theme } from '@/design/theme'
import { WorkPostRows } from '@/features/channels/WorkPostRows'
import {
  effectiveEpisodeFilter,
  inSortOrder,
  type EpisodeListFilter,
  type ListSort,
} from '@/rules/catalog/episodeListFilter'
import { subscribeToNothing } from '@/rules/createStore'
import { EpisodeChips } from './EpisodeChips'
import { EpisodeList, type EpisodeListProps } from './EpisodeList'
import { PanelSkeleton } from './WorkSkeleton'
import { WorkScrollContext } from './workScroll'

export interface EpisodeListOptions {
  chosen: EpisodeListFilter
  sort: ListSort
}

interface EpisodesPanelProps extends Omit<EpisodeListProps, 'choice' | 'sort'> {
  view: EpisodeListOptions
  onView: (view: EpisodeListOptions) => void
}

function useScrolled(): boolean {
  const scroll = use(WorkScrollContext)
  const isScrolled = () => scroll !== null && scroll.offset() > 0
  return useSyncExternalStore(scroll?.subscribe ?? subscribeToNothing, isScrolled, isScrolled)
}

/**
 * The episodes tab of a work. The list appears when all its data has loaded, or earlier if the viewer
 * scrolls.
 */
export function EpisodesPanel({
  detail,
  sections,
  reads,
  posts,
  postsLoading,
  backdrop,
  view,
  onView,
}: EpisodesPanelProps) {
  const { main, specialCount, allCount } = sections
  const counts = { all: allCount, main: main.length, special: specialCount, post: posts.length }
  const choice = effectiveEpisodeFilter(view.chosen, counts)
  const awaited = reads ? [reads.videos, reads.specials, { loading: postsLoading }] : []
  const answered = useDeferredValue(useRequestsSettled(awaited, detail.work.id), false)
  const scrolled = useScrolled()

  function list() {
    if (!answered && !scrolled) return <PanelSkeleton />
    if (choice === 'post') return <WorkPostRows posts={inSortOrder(posts, view.sort)} detail={detail} />
    return (
      <EpisodeList
        detail={detail}
        sections={sections}
        reads={reads}
        posts={posts}
        postsLoading={postsLoading}
        backdrop={backdrop}
        choice={choice}
        sort={view.sort}
      />
    )
  }
  return (
    <View style={styles.panel}>
      {reads && (main.length > 0 || specialCount > 0 || posts.length > 0) && (
        <EpisodeChips
          chip={choice}
          sort={view.sort}
          counts={counts}
          onChip={chosen => onView({ chosen, sort: 'asc' })}
          onSort={sort => onView({ ...view, sort })}
        />
      )}
      {list()}
    </View>
  )
}

const styles = StyleSheet.create({ panel: { gap: theme.space[16] } })
