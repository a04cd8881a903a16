import { Image, StyleSheet, Text, View, type ImageRequireSource } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { designTokens } from '../designTokens'
import { points, theme } from '../theme'
import { Wordmark } from './Wordmark'

const symbol: ImageRequireSource = require('../../../assets/vorda-symbol-soft-cut.png')

/** The name of the service as a picture, or its sign beside the word for the home page. */
export function Brand({ home = false }: { home?: boolean }) {
  const { locale } = useVorda()
  if (!home) {
    return (
      <View accessible accessibilityRole="image" accessibilityLabel="VORDA">
        <Wordmark width={85.80168} />
      </View>
    )
  }
  const word = message(locale, 'common.home')
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={`VORDA ${word}`} style={styles.row}>
      <Image source={symbol} style={styles.symbol} />
      <Text style={styles.word}>{word}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  symbol: { width: 24.96, height: 24, resizeMode: 'contain' },
  word: {
    color: theme.text,
    fontSize: points(designTokens.typography['brand-home'].fontSize),
    fontWeight: '700',
  },
})
