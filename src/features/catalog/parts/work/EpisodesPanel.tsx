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
  filter: EpisodeListFilter
  sort: ListSort
}

interface EpisodesPanelProps extends Omit<EpisodeListProps, 'filter' | 'sort'> {
  options: EpisodeListOptions
  onOptions: (options: EpisodeListOptions) => void
}

function useScrolled(): boolean {
  const scroll = use(WorkScrollContext)
  const isScrolled = () => scroll !== null && scroll.offset() > 0
  return useSyncExternalStore(scroll?.subscribe ?? subscribeToNothing, isScrolled, isScrolled)
}

/**
 * The episodes tab of a work. The list appears when all its requests are done, after 1.5 seconds at the
 * latest, or as soon as the viewer scrolls.
 */
export function EpisodesPanel({
  detail,
  sections,
  reads,
  posts,
  postsLoading,
  backdrop,
  options,
  onOptions,
}: EpisodesPanelProps) {
  const { main, specialCount, allCount } = sections
  const counts = { all: allCount, main: main.length, special: specialCount, post: posts.length }
  const filter = effectiveEpisodeFilter(options.filter, counts)
  const requests = reads ? [reads.videos, reads.specials, { loading: postsLoading }] : []
  const requestsSettled = useDeferredValue(useRequestsSettled(requests, detail.work.id), false)
  const isScrolled = useScrolled()

  function renderList() {
    if (!requestsSettled && !isScrolled) return <PanelSkeleton />
    if (filter === 'post') return <WorkPostRows posts={inSortOrder(posts, options.sort)} detail={detail} />
    return (
      <EpisodeList
        detail={detail}
        sections={sections}
        reads={reads}
        posts={posts}
        postsLoading={postsLoading}
        backdrop={backdrop}
        filter={filter}
        sort={options.sort}
      />
    )
  }
  return (
    <View style={styles.panel}>
      {reads && (main.length > 0 || specialCount > 0 || posts.length > 0) && (
        <EpisodeChips
          chip={filter}
          sort={options.sort}
          counts={counts}
          onChip={newFilter => onOptions({ filter: newFilter, sort: 'asc' })}
          onSort={sort => onOptions({ ...options, sort })}
        />
      )}
      {renderList()}
    </View>
  )
}

const styles = StyleSheet.create({ panel: { gap: theme.space[16] } })
