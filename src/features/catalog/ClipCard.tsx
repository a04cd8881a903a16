import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { ClipFeedItem } from '@/contract/catalog'
import { metaLine } from '@/copy/format'
import { appText } from '@/design/appStyles'
import { KThumb } from '@/design/kit/KThumb'
import { theme, web } from '@/design/theme'
import { cardThumbnail } from '@/rules/catalog/cardThumbnail'
import { clipTarget } from '@/rules/catalog/cardTarget'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { Scrim } from '@/frame/Scrim'
import { PosterZoomSource } from './PosterZoomSource'
import { useCardZoom } from './useCardZoom'
import { CARD } from './useCardSizes'

/** The fields of a short that its card needs. */
export type ClipCardItem = Pick<
  ClipFeedItem,
  'id' | 'title' | 'thumbnailUrl' | 'blurredThumbnailUrl' | 'ageLocked'
> & { work: Pick<ClipFeedItem['work'], 'slug' | 'title'> & Parameters<typeof workArtwork>[0] }

/** The card of a short. A press opens the shorts feed at this short. */
export function ClipCard({ clip }: { clip: ClipCardItem }) {
  const { title, work } = clip
  const picture = cardThumbnail(clip, workArtwork(work))
  const { id, art, open } = useCardZoom(clipTarget(clip), picture)
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={metaLine([title, work.title])}
      onPress={open}
      style={styles.card}
    >
      <PosterZoomSource id={id}>
        <View ref={art} collapsable={false}>
          <KThumb ratio="short" image={picture} fallback={title} layout={styles.thumb}>
            {/* Without a picture, `KThumb` already shows the title. */}
            {!!picture && (
              <>
                <Scrim />
                <Text numberOfLines={2} style={styles.title}>
                  {title}
                </Text>
              </>
            )}
          </KThumb>
        </View>
      </PosterZoomSource>
    </Pressable>
  )
}

const INSET = theme.space[8]

const styles = StyleSheet.create({
  card: { width: CARD.clip },
  thumb: { width: CARD.clip },
  title: {
    ...appText.labelMedium,
    position: 'absolute',
    left: INSET,
    right: INSET,
    bottom: INSET,
    color: web.text1,
    textShadowColor: web.scrim,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 6,
  },
})
