import type { ComponentProps } from 'react'
import type { AccessibilityState, Pressable, StyleProp, ViewStyle } from 'react-native'
import { appSize } from '../appStyles'
import { vordaTheme } from '../vordaTheme'

/** Props that every component of the kit takes. */
export interface LayoutProps {
  /** Margins, alignment and position, applied last to the outermost box. */
  layout?: StyleProp<ViewStyle>
}

/** Props of a control: `layout`, and everything that the control passes on to its `Pressable`. */
export type ControlProps = Omit<ComponentProps<typeof Pressable>, 'style' | 'children' | 'disabled'> &
  LayoutProps

export interface DisabledProps {
  disabled?: boolean
}

/**
 * Style of a disabled control. If the control has a background, also set `needsOffscreenAlphaCompositing`, or
 * Android blends its text with that background.
 */
export const disabledStyle = vordaTheme.component.actionButton.base.disabled.root

/**
 * The ARIA attribute that says that a control is selected. Tabs, toggle buttons and list items need different
 * ones.
 */
type Selected = 'aria-selected' | 'aria-pressed' | 'aria-current'

/** Returns a control's state as props. `name` is the ARIA attribute that browsers need for `selected`. */
export const ariaState = (
  { busy, checked, disabled, expanded, selected }: AccessibilityState,
  name: Selected = 'aria-pressed',
) => ({
  'aria-busy': busy,
  'aria-checked': checked,
  'aria-disabled': disabled,
  'aria-expanded': expanded,
  accessibilityState: { selected },
  ...({ [name]: selected } as Partial<Record<Selected, boolean>>),
})

/**
 * For the prop `disabled` of a `Pressable`. Returns undefined instead of false, because false would override
 * the `disabled` in the caller's `accessibilityState`.
 */
export const trueOrUndefined = (disabled?: boolean) => disabled || undefined

/** Returns the `hitSlop` that extends a side of this length to the minimum touch target. */
export const hitSlopFor = (side: number): number => Math.max(0, (appSize.target - side) / 2)

/** Returns the `hitSlop` of a control that is wide enough to touch, but not high enough. */
export const verticalHitSlop = (height: number) => ({ top: hitSlopFor(height), bottom: hitSlopFor(height) })
