import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'
import { thanksCoins } from '@/rules/thanks/thanksText'

const MIN_HEIGHT = 20

interface ThanksBadgeProps {
  coins: number
  style?: StyleProp<ViewStyle>
}

/** The badge of a comment that came with a Thanks. It shows the amount of coins. */
export function ThanksBadge({ coins, style }: ThanksBadgeProps) {
  const { locale } = useVorda()
  const amount = thanksCoins(coins, locale)
  // "Thanks" is the same word in every language of the app.
  const label = `Thanks · ${amount}`
  return (
    <View accessible accessibilityLabel={label} style={[styles.badge, style]}>
      <Icon name="heart" size={12} color={web.onBrand} filled />
      <Text numberOfLines={1} style={styles.amount}>
        {amount}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexShrink: 0,
    minHeight: MIN_HEIGHT,
    gap: theme.space[4],
    paddingHorizontal: theme.space[8],
    borderRadius: appRadius.pill,
    backgroundColor: web.brand,
  },
  amount: { ...appText.captionBold, color: web.onBrand, fontVariant: ['tabular-nums'] },
})
