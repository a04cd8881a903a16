import { Pressable, StyleSheet, View } from 'react-native'
import { appButton } from '@/design/appStyles'
import { ariaState } from '@/design/kit/control'
import { kit } from '@/design/theme'
import { FittedText } from '@/platform/fittedText'
import type { SocialProvider } from '@/copy/authError'
import { authPalette } from './authPalette'
import { ProviderIcon } from './ProviderIcon'

interface ProviderButtonProps {
  provider: SocialProvider
  label: string
  /** Read aloud after the label. */
  value?: string
  disabled: boolean
  /** True while the sign-in with this provider runs. */
  connecting: boolean
  onPress: () => void
}

export const ProviderButton = ({
  provider,
  label,
  value,
  disabled,
  connecting,
  onPress,
}: ProviderButtonProps) => (
  <Pressable
    accessibilityRole="button"
    // Without a label, Android would read only the value and not the text inside the button.
    accessibilityLabel={label}
    accessibilityValue={value ? { text: value } : undefined}
    {...ariaState({ disabled, busy: connecting })}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.box, pressed && styles.pressed, disabled && styles.disabled]}
  >
    <View style={[styles.side, styles.mark]}>
      <ProviderIcon provider={provider} />
    </View>
    <FittedText style={styles.label}>{label}</FittedText>
    <View style={styles.side} />
  </Pressable>
)

const ICON = 24

const styles = StyleSheet.create({
  box: {
    ...appButton.l.box,
    paddingHorizontal: kit.btn.l.paddingX - kit.btn.l.gap,
    backgroundColor: authPalette.provider,
    borderColor: authPalette.providerLine,
  },
  pressed: { backgroundColor: authPalette.providerLine },
  disabled: { opacity: 0.5 },
  /**
   * The spaces on both sides of the label are equally wide, so the label is centred. The right one is empty
   * and shrinks when the label is long.
   */
  side: { flex: 1 },
  mark: { minWidth: ICON },
  label: { ...appButton.l.text, flexShrink: 1, textAlign: 'center', color: authPalette.providerText },
})
