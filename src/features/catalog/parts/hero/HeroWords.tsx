import { StyleSheet, Text, View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import type { WorkCard } from '@/contract/workCards'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { ringWords } from '@/rules/catalog/heroRing'
import { keywordLabel } from '@/rules/keywords/keywords'

/** Two spaces, of which a browser would fold plain ones into one. */
const GAP = '\u00a0 '

interface HeroWordsProps {
  work: Pick<WorkCard, 'title' | 'tags'>
  /** The longest title of the ring, whose lines are kept free for all, so that the page below stands still. */
  longest: string
  position: SharedValue<number>
}

/** Names the work in the middle. Screen readers hear it from the ring. */
export function HeroWords({ work: { title, tags }, longest, position }: HeroWordsProps) {
  const { locale } = useVorda()
  const shown = useAnimatedStyle(() => ({ opacity: ringWords(position.get()) }))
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
        <Text numberOfLines={1} style={styles.keywords}>
          {tags
            .slice(0, 3)
            .map(tag => `#${keywordLabel(tag, locale)}`)
            .join(GAP)}
        </Text>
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
  keywords: { ...appText.label, color: web.text2 },
})
