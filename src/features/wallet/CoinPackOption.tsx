import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { ariaState, disabledStyle } from '@/design/kit/control'
import { KBadge } from '@/design/kit/KBadge'
import { Spinner } from '@/design/kit/Spinner'
import { Bone } from '@/design/skeleton/Bone'
import { theme, web } from '@/design/theme'
import { CoinAmount } from './CoinAmount'

interface CoinPackOptionProps {
  testID: string
  coins: number
  bonus?: number
  /** Says how many episodes the coins pay for. */
  episodes?: string | null
  /** Formatted by the store; null until it has loaded. */
  price: string | null
  recommended?: boolean
  badgeLabel?: string
  note?: string | null
  disabled?: boolean
  /** True from the press until the payment has ended. */
  busy?: boolean
  /** True inside a sheet, whose background is lighter. */
  inSheet?: boolean
  onPress: () => void
}

/** A coin pack that the viewer buys with one press. The big number includes the bonus coins. */
export function CoinPackOption({
  testID,
  coins,
  bonus = 0,
  episodes,
  price,
  recommended = false,
  badgeLabel,
  note = null,
  disabled = false,
  busy = false,
  inSheet = false,
  onPress,
}: CoinPackOptionProps) {
  const { locale } = useVorda()
  const number = (n: number) => formatNumber(n, locale)
  const total = number(coins + bonus)
  const badge = recommended ? (badgeLabel ?? message(locale, 'coinPack.recommended')) : null
  const basePlusBonus =
    bonus > 0
      ? message(locale, 'coinPack.basePlusBonus', { base: number(coins), bonus: number(bonus) })
      : null
  const labelParts = [
    badge,
    message(locale, 'coinPack.coins', { coins: total }),
    basePlusBonus,
    episodes,
    note,
    price,
  ]

  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={labelParts.filter(Boolean).join(', ')}
      {...ariaState({ disabled, busy })}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        inSheet && styles.raised,
        pressed && styles.pressed,
        disabled && !busy && disabledStyle,
      ]}
    >
      <View style={styles.words}>
        <View style={styles.head}>
          <CoinAmount value={total} size={16} textStyle={appText.titleSm} />
          {badge && (
            <KBadge tone="brand" testID={`${testID}-recommended`}>
              {badge}
            </KBadge>
          )}
        </View>
        {basePlusBonus && (
          <Text testID={`${testID}-bonus`} style={styles.bonus}>
            {basePlusBonus}
          </Text>
        )}
        {(episodes || note) && (
          <Text style={styles.detail}>
            {episodes}
            {episodes && note ? ' · ' : ''}
            <Text style={recommended && styles.bonus}>{note}</Text>
          </Text>
        )}
      </View>
      {busy ? (
        <Spinner diameter={theme.space[20]} color={web.text1} />
      ) : price ? (
        <Text numberOfLines={1} style={styles.price}>
          {price}
        </Text>
      ) : (
        <Bone w={64} h={16} />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 64,
    gap: theme.space[12],
    paddingHorizontal: theme.space[16],
    paddingVertical: theme.space[12],
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.line,
    backgroundColor: web.surface1,
  },
  raised: { backgroundColor: web.surface3 },
  pressed: { opacity: 0.8 },
  words: { flex: 1, gap: theme.space[4] },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[8] },
  bonus: { ...appText.captionBold, color: web.brandText },
  detail: { ...appText.caption, color: web.text2 },
  price: { ...appText.titleSm, color: web.text1 },
})
