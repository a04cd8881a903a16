import { router } from 'expo-router'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { theme, web } from '@/design/theme'
import { clipWords } from '@/rules/shorts/clipWords'

interface ClipEndPageProps {
  height: number
  /** True when there are no shorts at all. */
  empty: boolean
  onRestart: () => void
}

export function ClipEndPage({ height, empty, onRestart }: ClipEndPageProps) {
  const { locale } = useVorda()
  const say = useWords(clipWords)
  return (
    <View style={[styles.end, { height }]}>
      <Icon name="clips" size={40} color={web.text2} />
      <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {say(empty ? 'none' : 'caughtUp')}
      </Text>
      <KButton variant="primary" onPress={() => router.navigate('/')}>
        {message(locale, 'common.browseStories')}
      </KButton>
      {!empty && <KButton onPress={onRestart}>{say('fromStart')}</KButton>}
    </View>
  )
}

const styles = StyleSheet.create({
  end: { alignItems: 'center', justifyContent: 'center', gap: theme.space[16], padding: web.gutter },
  title: { ...appText.headline, color: web.text1, textAlign: 'center' },
})
