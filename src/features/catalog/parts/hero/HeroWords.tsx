import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import type { WorkCard } from '@/contract/workCards'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { carouselTextOpacity } from '@/rules/catalog/heroCarousel'
import { keywordLabel } from '@/rules/keywords/keywords'

interface HeroWordsProps {
  work: Pick<WorkCard, 'title' | 'tags'>
  /** The longest title of the ring, whose lines are kept free for all, so that the page below stands still. */
  longest: string
  position: SharedValue<number>
}

/** Names the work in the middle. Screen readers hear it from the ring. */
export function HeroWords({ work: { title, tags }, longest, position }: HeroWordsProps) {
  const { locale } = useVorda()
  const { fontScale } = useWindowDimensions()
  const shown = useAnimatedStyle(() => ({ opacity: carouselTextOpacity(position.get()) }))
  return (
    <Animated.View aria-hidden style={[styles.words, shown]}>
      <View style={styles.titles}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {longest !== title && (
          <Text numberOfLines={2} style={[styles.title, styles.unseen]}>
            {longest}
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
  /** As wide as the page allows, as three keywords are often long. */
  words: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginHorizontal: web.gutter - theme.space[24],
    gap: theme.space[4],
    pointerEvents: 'none',
  },
  titles: { flexDirection: 'row', alignItems: 'flex-end', alignSelf: 'stretch' },
  /** Both begin at the same edge and lie over each other. */
  title: {
    ...appText.display,
    width: '100%',
    marginRight: '-100%',
    color: web.text1,
    textAlign: 'center',
  },
  unseen: { opacity: 0 },
  /** One line of those that fit as a whole. */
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
