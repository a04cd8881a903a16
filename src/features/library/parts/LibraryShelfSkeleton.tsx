import { StyleSheet, View } from 'react-native'
import { appRadius, appSpace, appText } from '@/design/appStyles'
import { Bone } from '@/design/skeleton/Bone'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { indexRange } from '@/design/skeleton/indexRange'
import { theme, web } from '@/design/theme'
import { ShelfHead } from '@/features/catalog/ShelfHead'
import { CARD } from '@/features/catalog/useCardSizes'

const TWO_LINES = appText.labelMedium.lineHeight + theme.space[2] + appText.caption.lineHeight

const CARDS = {
  channels: { w: 64, h: 64, r: 32, textHeight: appText.caption.lineHeight },
  episodes: { w: CARD.episode, h: (CARD.episode * 9) / 16, r: appRadius.media, textHeight: TWO_LINES },
  posters: { w: CARD.poster, h: CARD.poster * 1.5, r: appRadius.media, textHeight: TWO_LINES },
}

interface LibraryShelfSkeletonProps {
  title: string
  cards: keyof typeof CARDS
}

/** Shows a section's heading and a placeholder for its cards. */
export function LibraryShelfSkeleton({ title, cards }: LibraryShelfSkeletonProps) {
  const { textHeight, ...art } = CARDS[cards]
  return (
    <View>
      {/* Reserves a line for the number of items, which every section except the episodes shows below its
          heading. */}
      <ShelfHead title={title} sub={cards === 'episodes' ? undefined : '\u00a0'} />
      <SkeletonWhen when>
        <View style={styles.row}>
          {indexRange(4).map(index => (
            <View key={index} style={{ height: art.h + appSpace.caption + textHeight }}>
              <Bone {...art} />
              <Bone w="70%" h={12} style={styles.words} />
            </View>
          ))}
        </View>
      </SkeletonWhen>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', overflow: 'hidden', gap: CARD.gap, paddingHorizontal: web.gutter },
  words: { marginTop: appSpace.caption },
})
