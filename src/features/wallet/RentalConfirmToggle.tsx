import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KCard } from '@/design/kit/KCard'
import { BulletItem } from '@/design/pieces/BulletItem'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { settingRowStyles } from '@/design/rows/settingRowStyles'
import { theme, web } from '@/design/theme'
import { useKeepWatching } from '@/features/rentals/useKeepWatching'
import { skipConfirmConditions } from '@/rules/rentals/skipConfirm'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'

/** What the viewer agrees to by turning on "Keep watching". */
export function SkipConfirmConditions() {
  const { locale } = useVorda()
  return (
    <View style={styles.conditions}>
      {skipConfirmConditions(locale).map(condition => (
        <BulletItem key={condition} style={styles.condition}>
          {condition}
        </BulletItem>
      ))}
    </View>
  )
}

interface ActionRowProps {
  label: string
  detail?: string
  onPress: () => void
  disabled?: boolean
  testID?: string
}

export const ActionRow = ({ label, detail, onPress, disabled = false, testID }: ActionRowProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [
      settingRowStyles.frame,
      styles.row,
      pressed && styles.pressed,
      disabled && styles.disabled,
    ]}
  >
    <View style={styles.words}>
      <Text style={styles.label}>{label}</Text>
      {!!detail && <Text style={styles.detail}>{detail}</Text>}
    </View>
    <Icon name="chevron" size={18} color={web.text3} />
  </Pressable>
)

interface RentalConfirmToggleProps {
  /** True when another settings row follows. The card then keeps some distance from the row. */
  rowBelow?: boolean
}

/** The switch for "Keep watching", which rents episodes without asking for confirmation. */
export function RentalConfirmToggle({ rowBelow = false }: RentalConfirmToggleProps) {
  const { viewer, locale } = useVorda()
  const say = useWords(WALLET_TEXTS)
  const { loaded, loading, on, asking, busy, error, ...keepWatching } = useKeepWatching()
  if (!viewer || (!loaded && !loading)) return null
  if (!on && !asking) {
    return (
      <ActionRow
        testID="rental-confirm-toggle"
        label={message(locale, 'rental.keepWatching')}
        // A blank line keeps the row's height until the setting has loaded.
        detail={loaded ? message(locale, 'skipConfirm.offStatus') : '\u00a0'}
        disabled={busy || !loaded}
        onPress={keepWatching.open}
      />
    )
  }
  return (
    <KCard outline layout={rowBelow && styles.aboveRow}>
      <View style={styles.card}>
        <Copy>{message(locale, on ? 'skipConfirm.onLead' : 'skipConfirm.offLead')}</Copy>
        {!on && (
          <>
            <Text accessibilityRole="header" style={styles.label}>
              {say('keepWatchingAsk')}
            </Text>
            <SkipConfirmConditions />
          </>
        )}
        {error && <ErrorText>{error}</ErrorText>}
        {on ? (
          <Button
            variant="secondary"
            testID="rental-confirm-toggle"
            disabled={busy}
            onPress={keepWatching.turnOff}
          >
            {message(locale, 'skipConfirm.askEach')}
          </Button>
        ) : (
          <>
            <Button testID="rental-confirm-turn-on" busy={busy} onPress={keepWatching.turnOn}>
              {message(locale, 'skipConfirm.turnOn')}
            </Button>
            <Button
              variant="secondary"
              testID="rental-confirm-not-now"
              disabled={busy}
              onPress={keepWatching.decline}
            >
              {message(locale, 'common.notNow')}
            </Button>
          </>
        )}
      </View>
    </KCard>
  )
}

const styles = StyleSheet.create({
  aboveRow: { marginBottom: theme.space[20] },
  conditions: { gap: theme.space[6] },
  condition: { ...appText.body, color: web.text2 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    gap: theme.space[12],
    paddingVertical: theme.space[10],
  },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.5 },
  words: { flex: 1, gap: theme.space[2] },
  label: { ...appText.titleSm, color: web.text1 },
  detail: { ...appText.label, color: web.text2 },
  card: { gap: theme.space[12] },
})
