import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { Spinner } from '@/design/kit/Spinner'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { clipWords } from '@/rules/shorts/clipWords'

/** Shown until the first short has loaded: a spinner, or the error with a retry button. */
export function FeedLoadMessage({ error, retry }: { error: string | null; retry: () => void }) {
  const { locale } = useVorda()
  const say = useWords(clipWords)
  return (
    <View style={styles.centred}>
      {error ? (
        <>
          <LiveText style={styles.text}>{error}</LiveText>
          <KButton onPress={retry}>{message(locale, 'common.retry')}</KButton>
        </>
      ) : (
        <View accessible accessibilityRole="progressbar" accessibilityLabel={say('loading')}>
          <Spinner diameter={32} color={web.text1} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  centred: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[16],
    padding: web.gutter,
  },
  text: { ...appText.label, color: web.text1, textAlign: 'center' },
})
