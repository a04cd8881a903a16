import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { theme, web } from '@/design/theme'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'

/** Invites the viewer to rent episodes without a confirmation each time. */
export function KeepWatchingRow({ onPress, testID }: { onPress: () => void; testID: string }) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  return (
    <Pressable
      testID={testID}
      accessibilityRole="checkbox"
      // Always unchecked, because a press replaces the row with the terms of "Keep watching".
      {...ariaState({ checked: false })}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.badge}>
        <Icon name="play" size={18} color={web.brandText} />
      </View>
      <View style={styles.words}>
        <Text style={styles.title}>{message(locale, 'rental.keepWatching')}</Text>
        <Text style={styles.detail}>{say('nextOnTap')}</Text>
      </View>
      <View style={styles.box} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[14],
    padding: theme.space[14],
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.line,
    backgroundColor: web.surface2,
  },
  pressed: { opacity: 0.8 },
  badge: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.brandSurface,
  },
  words: { flex: 1, gap: theme.space[4] },
  title: { ...appText.titleSm, color: web.text1 },
  detail: { ...appText.label, color: web.text2 },
  box: { width: 24, height: 24, borderRadius: theme.radius.sm, borderWidth: 2, borderColor: web.text3 },
})
