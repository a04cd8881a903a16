import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { theme, web } from '@/design/theme'

interface CoinAmountProps {
  /** A number in words or digits. */
  value: string
  /** Of the glyph. */
  size: number
  textStyle?: StyleProp<TextStyle>
}

/** A number of coins behind the sign of one. */
export const CoinAmount = ({ value, size, textStyle }: CoinAmountProps) => (
  <View style={styles.row}>
    <CoinGlyph size={size} />
    <Text style={[styles.value, textStyle]}>{value}</Text>
  </View>
)

/** How far the sign has to move to stand in the middle of its line: not at all, whatever it is beside. */
export const coinNudge: (beside?: unknown) => number = () => 0

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  value: { color: web.text1, includeFontPadding: false },
})
