import { StyleSheet, View } from 'react-native'
import type { CatalogWorkCard } from '@/contract/catalog'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { theme, web } from '@/design/theme'
import { useMeasuredWidth } from '@/design/useMeasuredWidth'
import { posterGridCell } from '@/rules/design/posterGridCell'
import { PosterCard } from '../../PosterCard'
import { GridBlock } from './GridBlock'
import { useGridColumns } from './useGridColumns'

const WORKS_PER_BLOCK = 18

const blocksOf = (works: readonly CatalogWorkCard[]) =>
  works.flatMap((_, index) =>
    index % WORKS_PER_BLOCK === 0 ? [works.slice(index, index + WORKS_PER_BLOCK)] : [],
  )

interface GridProps {
  works: readonly CatalogWorkCard[]
  /**
   * Returns the text under a work's title. For an empty string, the card shows the channel and the number of
   * episodes.
   */
  meta?: (work: CatalogWorkCard) => string
  /** The message for an empty grid. */
  empty: string
}

export function Grid({ works, meta, empty }: GridProps) {
  const { width, onLayout } = useMeasuredWidth()
  const cellWidth = posterGridCell(width, useGridColumns(), web.gap, web.gutter)
  if (works.length === 0) {
    return (
      <View style={styles.empty}>
        <EmptyShowcase art="series" title={empty} />
      </View>
    )
  }
  return (
    <View onLayout={onLayout} style={styles.grid}>
      {blocksOf(works).map(block => (
        <GridBlock key={block[0]?.id} style={styles.block}>
          {block.map(work => (
            <PosterCard
              key={work.id}
              work={work}
              width={cellWidth}
              // For an empty text, the card shows the channel and the number of episodes.
              meta={meta?.(work) ?? ''}
              level
            />
          ))}
        </GridBlock>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { gap: theme.space[20], paddingHorizontal: web.gutter },
  block: { flexDirection: 'row', flexWrap: 'wrap', columnGap: web.gap, rowGap: theme.space[20] },
  empty: { paddingHorizontal: web.gutter },
})
