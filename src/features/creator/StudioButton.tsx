import { Children, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import type { LayoutProps } from '@/design/kit/control'
import { isTextNode } from '@/design/kit/wrapStrings'
import { goTo } from '@/design/navigation/goTo'
import { controlId } from '@/rules/controlId'
import { studioStyles } from './studioStyles'

interface ButtonProps extends LayoutProps {
  children?: ReactNode
  onPress: () => void
  disabled?: boolean
  testID?: string
  accessibilityLabel?: string
  variant?: keyof typeof VARIANT_STYLES
  /** Makes the button only as wide as its label. */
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
  const variantStyles = VARIANT_STYLES[variant]
  const defaultTestID = typeof children === 'string' ? `button-${controlId(children)}` : undefined
  return (
    <Pressable
      testID={testID ?? defaultTestID}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        studioStyles.button,
        variantStyles.box,
        compact && studioStyles.compact,
        disabled ? styles.disabled : pressed && styles.pressed,
        layout,
      ]}
    >
      {Children.map(children, child =>
        isTextNode(child) ? (
          <Text style={[studioStyles.buttonText, variantStyles.text]}>{child}</Text>
        ) : (
          child
        ),
      )}
    </Pressable>
  )
}

export const SupportLink = ({ children, testID }: { children?: ReactNode; testID?: string }) => (
  <StudioButton compact testID={testID} onPress={() => goTo('/support')}>
    {children}
  </StudioButton>
)

const VARIANT_STYLES = {
  primary: { box: studioStyles.primary, text: studioStyles.primaryText },
  secondary: { box: studioStyles.secondary, text: null },
  quiet: { box: studioStyles.quiet, text: studioStyles.quietText },
  danger: { box: studioStyles.quiet, text: studioStyles.dangerText },
} as const

const styles = StyleSheet.create({ disabled: { opacity: 0.4 }, pressed: { opacity: 0.7 } })
