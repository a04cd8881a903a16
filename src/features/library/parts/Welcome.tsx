import { router } from 'expo-router'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { theme, web } from '@/design/theme'
import { libraryWords } from '@/rules/library/libraryWords'
import { phrase } from '@/rules/phrase'

/** Replaces all sections of the library when all of them are empty. */
export function Welcome() {
  const { locale } = useVorda()
  return (
    <KCard outline pad="l" layout={styles.card}>
      <View aria-hidden style={styles.fan}>
        <View style={[styles.sheet, styles.left]} />
        <View style={[styles.sheet, styles.right]} />
        <View style={[styles.sheet, styles.front]}>
          <Icon name="library" size={28} color={web.text1} />
        </View>
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {phrase(libraryWords.allEmpty, locale)}
      </Text>
      <Text style={styles.text}>{phrase(libraryWords.allEmptyHint, locale)}</Text>
      <View style={styles.actions}>
        <KButton
          variant="primary"
          accessibilityRole="link"
          layout={styles.action}
          onPress={() => router.navigate('/(consumer)')}
        >
          {message(locale, 'library.exploreStories')}
        </KButton>
        <KLinkButton href="/channels" layout={styles.action}>
          {message(locale, 'channel.exploreChannels')}
        </KLinkButton>
      </View>
    </KCard>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: web.gutter, alignItems: 'center' },
  fan: { width: 200, height: 132, alignItems: 'center', justifyContent: 'center' },
  sheet: {
    position: 'absolute',
    width: 76,
    height: 108,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.glassStrong,
    backgroundColor: web.surface2,
  },
  left: { opacity: 0.7, transform: [{ translateX: -49 }, { rotate: '-12deg' }] },
  right: { opacity: 0.7, transform: [{ translateX: 49 }, { rotate: '12deg' }] },
  front: { backgroundColor: web.surface3 },
  title: { ...appText.headline, color: web.text1, textAlign: 'center', marginTop: theme.space[16] },
  text: { ...appText.label, color: web.text2, textAlign: 'center', marginTop: theme.space[8] },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: theme.space[10],
    alignSelf: 'stretch',
    marginTop: theme.space[20],
  },
  /** Stretches the buttons to the full width of the card, whether they share a line or not. */
  action: { flexGrow: 1 },
})
