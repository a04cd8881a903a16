import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import type { WorkCard } from '@/contract/workCards'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { carouselTextOpacity } from '@/rules/catalog/heroCarousel'
import { keywordLabel } from '@/rules/keywords/keywords'

interface HeroCaptionProps {
  work: Pick<WorkCard, 'title' | 'tags'>
  /** The longest title. Its height is reserved for every title, so that the page below doesn't move. */
  longestTitle: string
  position: SharedValue<number>
}

/** Title and keywords of the work in the middle. Screen readers get them from the carousel's label. */
export function HeroCaption({ work: { title, tags }, longestTitle, position }: HeroCaptionProps) {
  const { locale } = useVorda()
  const { fontScale } = useWindowDimensions()
  const fadeStyle = useAnimatedStyle(() => ({ opacity: carouselTextOpacity(position.get()) }))
  return (
    <Animated.View aria-hidden style={[styles.words, fadeStyle]}>
      <View style={styles.titles}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {/* Invisible. Reserves the height of the longest title. */}
        {longestTitle !== title && (
          <Text numberOfLines={2} style={[styles.title, styles.unseen]}>
            {longestTitle}
          </Text>
        )}
      </View>
      {tags.length > 0 && (
        <View style={[styles.keywords, { height: appText.label.lineHeight * fontScale }]}>
          {tags.slice(0, 3).map(tag => (
            <Text key={tag} numberOfLines={1} style={styles.keyword}>
              {`#${keywordLabel(tag, locale)}`}
            </Text>
          ))}
        </View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  /** Uses the page's full width, as three keywords are often long. */
  words: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginHorizontal: web.gutter - theme.space[24],
    gap: theme.space[4],
    pointerEvents: 'none',
  },
  titles: { flexDirection: 'row', alignItems: 'flex-end', alignSelf: 'stretch' },
  /** The negative margin lays the visible title over the invisible longest one. */
  title: {
    ...appText.display,
    width: '100%',
    marginRight: '-100%',
    color: web.text1,
    textAlign: 'center',
  },
  unseen: { opacity: 0 },
  /** One line high, so that keywords that don't fit wrap out of sight. */
  keywords: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: theme.space[8],
    overflow: 'hidden',
  },
  keyword: { ...appText.label, maxWidth: '100%', color: web.text2 },
})
