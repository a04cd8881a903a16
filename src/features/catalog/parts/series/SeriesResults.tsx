import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { LoadState } from '@/design/pieces/LoadState'
import { PosterGridSkeleton } from '@/design/skeleton/PosterGridSkeleton'
import { web } from '@/design/theme'
import { seriesEpisodeLine } from '@/rules/catalog/seriesBrowser'
import { Grid } from './Grid'
import { useGridColumns } from './useGridColumns'
import type { useFilteredSeries } from './useFilteredSeries'

interface SeriesResultsProps {
  series: ReturnType<typeof useFilteredSeries>
  /** The message when no series match. */
  emptyText: string
}

/** The grid of the series found, with the progress or failure of its requests. */
export function SeriesResults({ series, emptyText }: SeriesResultsProps) {
  const { locale } = useVorda()
  const columns = useGridColumns()
  const { read, hidden, works, showsPrevious, next } = series
  const hasLoaded = read.data !== null && !read.error
  return (
    <>
      {(read.loading || read.error) && (
        // Mounted while invisible, so that the skeleton's delay is over when the previous works disappear.
        <View style={[read.error && styles.notice, showsPrevious && styles.unseen]}>
          <LoadState
            state={read}
            // Works that only reload stay visible below a spinner.
            skeleton={
              works.length > 0 && !showsPrevious ? undefined : (
                <PosterGridSkeleton count={3 * columns} columns={columns} />
              )
            }
          />
        </View>
      )}
      {!hidden && (works.length > 0 || hasLoaded) && (
        <Grid works={works} meta={work => seriesEpisodeLine(work, locale)} empty={emptyText} />
      )}
      {(next.loading || next.error) && (
        <View style={next.error && styles.notice}>
          <LoadState state={next} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  notice: { paddingHorizontal: web.gutter },
  unseen: { display: 'none' },
})
