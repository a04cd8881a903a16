import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { theme, web } from '@/design/theme'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import { skipConfirmConditions } from '@/rules/rentals/skipConfirm'
import type { KeepWatchingChoice } from './useKeepWatchingChoice'

const MARK = 18

/** Asks whether to turn on "Keep watching", which rents later episodes without confirmation. */
export function KeepWatchingConsent({ keepWatching }: { keepWatching: KeepWatchingChoice }) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  const { fontScale } = useWindowDimensions()
  // Centers the check mark on the first line of text at any font scale.
  const marginTop = Math.max(0, (appText.body.lineHeight * fontScale - MARK) / 2)
  return (
    <>
      <DialogTitle style={styles.title}>{message(locale, 'ownership.turnOnKeepWatching12')}</DialogTitle>
      <Copy muted>{say('checkFour')}</Copy>
      {skipConfirmConditions(locale).map(condition => (
        <View key={condition} style={styles.condition}>
          <View style={{ marginTop }}>
            <Icon name="check" size={MARK} color={web.brandText} />
          </View>
          <Text style={styles.words}>{condition}</Text>
        </View>
      ))}
      {keepWatching.error && <ErrorText testID="sheet-consent-failed">{keepWatching.error}</ErrorText>}
      <KButton
        size="l"
        variant="brand"
        testID="sheet-consent-rent"
        loading={keepWatching.busy}
        onPress={keepWatching.turnOn}
      >
        {message(locale, 'skipConfirm.turnOn')}
      </KButton>
      <KButton
        size="l"
        variant="tonal"
        testID="sheet-consent-later"
        disabled={keepWatching.busy}
        onPress={keepWatching.decline}
      >
        {message(locale, 'common.notNow')}
      </KButton>
    </>
  )
}

const styles = StyleSheet.create({
  title: { ...appText.headline, color: web.text1 },
  condition: { flexDirection: 'row', gap: theme.space[10] },
  words: { ...appText.body, flex: 1, color: web.text1 },
})
