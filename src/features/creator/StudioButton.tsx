import { Children, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { appSize, appText } from '@/design/appStyles'
import type { Placed } from '@/design/kit/control'
import { isWord } from '@/design/kit/labelled'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { controlId } from '@/rules/controlId'

interface ButtonProps extends Placed {
  children?: ReactNode
  onPress: () => void
  disabled?: boolean
  testID?: string
  accessibilityLabel?: string
  variant?: keyof typeof LOOKS
  /** Only as wide as its label. */
  compact?: boolean
}

export function StudioButton({
  children,
  onPress,
  disabled = false,
  testID,
  accessibilityLabel,
  variant = 'secondary',
  compact = false,
  layout,
}: ButtonProps) {
  const look = LOOKS[variant]
  const ownId = typeof children === 'string' ? `button-${controlId(children)}` : undefined
  return (
    <Pressable
      testID={testID ?? ownId}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        look.box,
        compact && styles.compact,
        (disabled || pressed) && (disabled ? styles.disabled : styles.pressed),
        layout,
      ]}
    >
      {Children.map(children, child =>
        isWord(child) ? <Text style={[styles.label, look.text]}>{child}</Text> : child,
      )}
    </Pressable>
  )
}

/** Leads to the people who help creators. */
export const SupportLink = ({ children, testID }: { children?: ReactNode; testID?: string }) => (
  <StudioButton compact testID={testID} onPress={() => goTo('/support')}>
    {children}
  </StudioButton>
)

/** Its label begins where other texts do. */
const quiet = {
  alignSelf: 'flex-start',
  paddingHorizontal: theme.space[4],
  marginHorizontal: -theme.space[4],
} as const

const LOOKS = {
  primary: { box: { backgroundColor: theme.accent }, text: { color: web.onBrand } },
  secondary: { box: { backgroundColor: web.glassStrong }, text: { color: web.text1 } },
  quiet: { box: quiet, text: { color: web.text2, textAlign: 'left' } },
  danger: { box: quiet, text: { color: web.brandText, textAlign: 'left' } },
} as const

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[6],
    maxWidth: '100%',
    minHeight: appSize.target,
    paddingVertical: theme.space[8],
    paddingHorizontal: theme.space[16],
    borderRadius: appSize.target / 2,
  },
  compact: { alignSelf: 'flex-start' },
  disabled: { opacity: 0.4 },
  pressed: { opacity: 0.7 },
  /** Long labels, such as what is wrong in a form, take several lines. */
  label: { ...appText.label, fontWeight: '700', flexShrink: 1, textAlign: 'center' },
})
