import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer } from '@/contract/commerce'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KButton } from '@/design/kit/KButton'
import { KSwitch } from '@/design/kit/KSwitch'
import { ErrorText } from '@/design/pieces/ErrorText'
import { theme, web } from '@/design/theme'
import { purchaseCta, purchaseAccessibilityLabel } from '@/rules/rentals/purchaseWords'
import type { KeepWatchingChoice } from './useKeepWatchingChoice'

/** Height of `RentControls` without an error message. */
export const RENT_CONTROLS_HEIGHT = 144

interface RentControlsProps {
  offer: AvailableCoinOffer
  /** Null while the balance loads. */
  balance: number | null
  keepWatching: KeepWatchingChoice
  /** True while coins are being spent or the balance reloads. */
  busy: boolean
  onRent: () => void
}

/** The "Keep watching" switch, the button that rents the episode, and the balance. */
export function RentControls({ offer, balance, keepWatching, busy, onRent }: RentControlsProps) {
  const { locale } = useVorda()
  return (
    <View style={styles.controls}>
      <KSwitch
        row
        testID="sheet-keep-watching"
        label={message(locale, 'rental.keepWatching')}
        checked={keepWatching.on}
        disabled={!keepWatching.loaded || busy || keepWatching.busy}
        onChange={on => (on ? keepWatching.open() : keepWatching.turnOff())}
        layout={styles.switch}
      />
      <KButton
        size="l"
        variant="brand"
        testID="sheet-rent"
        loading={busy}
        accessibilityLabel={purchaseAccessibilityLabel(locale, offer.accessMode, offer.coins)}
        onPress={keepWatching.mustAsk ? keepWatching.open : onRent}
      >
        <CoinGlyph size={16} color={web.onBrand} />
        {purchaseCta(locale, offer.accessMode, offer.coins)}
      </KButton>
      {/* While the balance is unknown, a space keeps the height of its line. */}
      <Text testID="sheet-balance" style={styles.balance}>
        {balance === null
          ? ' '
          : message(locale, 'coins.balanceLine', { balance: formatNumber(balance, locale) })}
      </Text>
      {keepWatching.error && <ErrorText style={styles.error}>{keepWatching.error}</ErrorText>}
    </View>
  )
}

const styles = StyleSheet.create({
  controls: { gap: theme.space[12] },
  /** Removes the padding of `KSwitch`, so that the label lines up with the button below. */
  switch: { paddingHorizontal: 0 },
  balance: { ...appText.label, color: web.text2, textAlign: 'center' },
  error: { textAlign: 'center' },
})
