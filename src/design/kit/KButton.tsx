import { Children, isValidElement, useEffect, useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useLargeText } from '../useLargeText'
import { vordaTheme } from '../vordaTheme'
import {
  BUTTON_SIZES,
  BUTTON_VARIANTS,
  MAX_LABEL_LINES,
  useButtonPadding,
  type ButtonSize,
  type ButtonVariant,
} from './buttonLook'
import { ariaState, trueOrUndefined, disabledStyle, type DisabledProps, type ControlProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'
import { Spinner } from './Spinner'
import { inlineText, wrapStrings, textContent } from './wrapStrings'

const { delayMs } = vordaTheme.component.actionButton.base.loading.progressCircle

export interface KButtonProps extends ControlProps, DisabledProps {
  size?: ButtonSize
  variant?: ButtonVariant
  /** True while loading. The button then ignores presses at once, and shows a spinner a little later. */
  loading?: boolean
  children?: ReactNode
}

export function KButton({
  size = KIT_DEFAULTS.KButton.size,
  variant = KIT_DEFAULTS.KButton.variant,
  loading = KIT_DEFAULTS.KButton.loading,
  disabled,
  onPress,
  accessibilityState = { disabled, busy: loading },
  layout,
  children,
  ...rest
}: KButtonProps) {
  const measures = BUTTON_SIZES[size]
  const look = BUTTON_VARIANTS[variant]
  const padding = useButtonPadding(size)
  const textStyle = [measures.text, look.text]
  const parts = Children.toArray(children)
  const hasIcon = parts.length > 1 && parts.some(isValidElement)
  // True for a button with an icon when text is large. The icon is then part of the label, which may take two
  // lines.
  const isIconInLabel = useLargeText() && hasIcon
  const content = isIconInLabel
    ? inlineText(children, textStyle, MAX_LABEL_LINES)
    : wrapStrings(children, [textStyle, hasIcon && styles.besideIcon], MAX_LABEL_LINES)
  return (
    <Pressable
      accessibilityRole="button"
      // Without an explicit label, Android announces only a control's state or value, not its text.
      accessibilityLabel={textContent(children) || undefined}
      hitSlop={measures.hitSlop}
      {...ariaState(accessibilityState)}
      {...rest}
      disabled={trueOrUndefined(disabled || accessibilityState.disabled)}
      onPress={event => {
        if (!loading) onPress?.(event)
      }}
      // Otherwise, Android blends the text of a disabled button with its background.
      needsOffscreenAlphaCompositing={disabled}
      style={[measures.box, padding, look.box, disabled && disabledStyle, layout]}
    >
      {loading ? (
        <LoadingContent gap={measures.box.gap} diameter={measures.spinner} color={look.text.color}>
          {content}
        </LoadingContent>
      ) : (
        content
      )}
    </Pressable>
  )
}

interface LoadingContentProps {
  gap: number
  diameter: number
  color: string
  children: ReactNode
}

/**
 * Replaces the label with a spinner if loading takes longer than `delayMs`. The hidden label keeps its place,
 * so that the button keeps its width.
 */
function LoadingContent({ gap, diameter, color, children }: LoadingContentProps) {
  const [showsSpinner, setShowsSpinner] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setShowsSpinner(true), delayMs)
    return () => clearTimeout(timer)
  }, [])
  return (
    <>
      <View style={[styles.content, { gap }, showsSpinner && styles.hidden]}>{children}</View>
      {showsSpinner && (
        <View style={styles.spinner}>
          <Spinner diameter={diameter} color={color} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  hidden: { opacity: 0 },
  /** Makes both lines of a long label start beside the icon, instead of centring each line. */
  besideIcon: { textAlign: 'auto' },
  spinner: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
