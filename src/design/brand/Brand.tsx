import { StyleSheet, Text, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { designTokens } from '../designTokens'
import { parsePoints, theme } from '../theme'
import { BRAND_V_PATH } from './brandPath'
import { Wordmark } from './Wordmark'
import { WORDMARK } from './wordmarkPaths'

/** The VORDA wordmark. With `home`, the letter V beside the word "Home". */
export function Brand({ home = false }: { home?: boolean }) {
  const { locale } = useVorda()
  if (!home) {
    const height = 24
    return (
      <View accessible accessibilityRole="image" accessibilityLabel="VORDA">
        <Wordmark width={(height * WORDMARK.width) / WORDMARK.height} />
      </View>
    )
  }
  const homeLabel = message(locale, 'common.home')
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={`VORDA ${homeLabel}`} style={styles.row}>
      <Svg width={24.96} height={24} viewBox="0 0 104 100">
        <Path d={BRAND_V_PATH} fill={theme.text} />
      </Svg>
      <Text style={styles.word}>{homeLabel}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  word: {
    color: theme.text,
    fontSize: parsePoints(designTokens.typography['brand-home'].fontSize),
    fontWeight: '700',
  },
})
