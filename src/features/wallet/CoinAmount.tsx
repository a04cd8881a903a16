import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { theme, web } from '@/design/theme'

interface CoinAmountProps {
  /** The formatted number. */
  value: string
  /** Size of the coin icon. */
  size: number
  textStyle?: StyleProp<TextStyle>
}

export const CoinAmount = ({ value, size, textStyle }: CoinAmountProps) => (
  <View style={styles.row}>
    <CoinGlyph size={size} />
    <Text style={[styles.value, textStyle]}>{value}</Text>
  </View>
)

/**
 * Vertical shift that aligns a coin icon with the text beside it. Always 0, because the layout already
 * centers the icon.
 */
export const coinNudge: (beside?: unknown) => number = () => 0

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  value: { color: web.text1, includeFontPadding: false },
})
